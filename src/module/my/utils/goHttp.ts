/*
 * Builds the requests about a user's own account, from logging in to cancelling it. The login goes
 * through `request`, which reads the answer into a `UserInfo`; the others go through `write`,
 * several with an `unknown` text for when nobody can tell whether the change was made. Tokens and
 * ids are fetched inside each function, so a request carries those of the moment it is called.
 */
import { Constant } from '@/common/constant/Constant'
import { getObject } from '@/common/http/BaseHttpRep'
import { token, tokens, userId } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { CODE_MAY_COME, write } from '@/common/http/write'
import type { IdCardInfo } from '@/common/model/certificates'
import { UserInfo } from '@/common/model/UserInfo'

/** A login that only tries whether the number has an account keeps its refusal to itself. */
export const LoginNote = (phone: string, validateNo: string, showRefusal: boolean) =>
  request({
    path: 'UserInfo/Login',
    body: { phone, validateNo, do_type: '1' },
    loading: '',
    // The flag is turned round: true means the refusal has been dealt with, so `showRefusal` false
    // gives silence.
    onRefused: () => !showRefusal,
    read: getObject(UserInfo),
  })

/**
 * A request that ends without a clear answer may still have sent the code; `CODE_MAY_COME` is
 * passed for that case.
 */
export const SendMessage = (phone: string) =>
  write({
    path: 'UserInfo/SendMessage',
    body: { phone, sendType: '2', fromType: '1' },
    loading: '',
    toast: 'always',
    unknown: CODE_MAY_COME,
  })

/**
 * Only the phone and its code come from the caller; the other fields are fixed.
 */
export const RegByCode = (phone: string, validateNo: string) =>
  write({
    path: 'UserInfo/RegByCode',
    body: { phone, validateNo, password: '', openId: '', unionId: '', extensionID: '' },
    loading: '',
    unknown: '请求失败，请重新提交',
  })

/** A second try would only hear that the code, or the old password, is wrong. */
const MAY_BE_CHANGED = '请求失败，新密码可能已生效'

/**
 * Takes no token: the phone and the code sent to it stand in for a login, so a user who is logged
 * out can call it.
 */
export const ForgetPassword = (phone: string, validateNo: string, password: string) =>
  write({
    path: 'UserInfo/ForgetPassword',
    body: { phone, validateNo, password },
    loading: '',
    toast: 'always',
    unknown: MAY_BE_CHANGED,
  })

/** Both entries as MD5 digests; the service compares them. */
export const SetPayPassword = (pwd_one: string, pwd_two: string, onRefused: () => boolean) =>
  write({
    path: 'UserInfo/SetPayPassword',
    body: { pwd_one, pwd_two, token: token() },
    loading: '',
    toast: 'always',
    onRefused,
    unknown: MAY_BE_CHANGED,
  })

/**
 * Spread into the writes that need a logged-in user. `as const` keeps `toast` the literal 'always'
 * instead of widening it to any string.
 */
const userSubmit = { needsUser: true, loading: '提交中...', toast: 'always' } as const

/**
 * Without a `Constant.userInfo` the code falls back to an empty text, so building the body does
 * not throw.
 */
export const UpdatePassword = (oldPassword: string, newPassword: string) =>
  write({
    path: 'UserInfo/UpdatePassword',
    body: { token: token(), userCode: Constant.userInfo?.smUiUserCode ?? '', oldPassword, newPassword },
    ...userSubmit,
    unknown: MAY_BE_CHANGED,
  })

/**
 * All three profile fields are sent every time, so a caller who changes one must pass the current
 * values of the other two.
 */
export const UpdateUser = (sm_ui_HeadImage: string, sm_ui_Name: string, sm_ui_Sex: '0' | '1') =>
  write({
    path: 'UserInfo/Update',
    body: { token: token(), data: { sm_ui_ID: userId(), sm_ui_HeadImage, sm_ui_Name, sm_ui_Sex } },
    ...userSubmit,
  })

/** `pictures` are the addresses of the front and the back. */
export const UploadCertFeature = (front: IdCardInfo, back: IdCardInfo, pictures: string[]) =>
  write({
    path: 'UseFaceStore/UploadCertFeature',
    body: {
      token: token(),
      cert_id: front.number,
      name: front.name,
      sex: front.sex,
      nation: front.nation,
      born_date: front.birthDate,
      address: front.address,
      head_image: '',
      organ_name: back.authority,
      // A card that is valid for ever says "长期" in the date's place.
      is_forever: /^.{4}-..-..$/.test(back.expiryDate) ? 0 : 1,
      cert_image_front: pictures[0],
      cert_image_back: pictures[1],
      get_date: back.issueDate,
      expire_date: back.expiryDate,
    },
    loading: '提交中...',
    toast: 'always',
  })

/**
 * A failure without an answer is no proof that the account still exists, and the `unknown` text
 * tells the user so.
 */
export const ApplyAccountCancellation = () =>
  write({ path: 'ApplyCancelInfo/Insert', body: tokens(), unknown: '请求失败，但账号可能已注销' })

/**
 * The one request here that names a `service`; the others go wherever `request` and `write` send
 * them by default.
 */
export const CustomerFeedBack = (content: string) =>
  write({
    service: 'sos',
    path: 'CustomerFeedBack/Insert',
    body: { token: token(), sysID: '61', appTypeID: '1', data: { sos_cfb_UserID: userId(), sos_cfb_Content: content } },
    ...userSubmit,
  })
