/*
 * Puts the requests for a merchant's sign-up to the `saas` service. Logging in or registering
 * yields an account with a token. Wrapped by `ofMerchant`, that account is the login for listing
 * organisations and for applying for a new one. The channel requests instead take a login that the
 * caller has already switched to the organisation.
 */
import type { SysType } from '@/common/constant/businessTypes'
import { Constant } from '@/common/constant/Constant'
import { getList, getObject, getText, type BaseHttpRep } from '@/common/http/BaseHttpRep'
import type { Body } from '@/common/http/HttpUtil'
import { lookForNew } from '@/common/http/lookUp'
import { NoReply } from '@/common/http/NoReply'
import { request } from '@/common/http/request'
import type { FurtherLogin } from '@/common/http/sharedLogin'
import { checkIn, CODE_MAY_COME, write } from '@/common/http/write'
import type { Model } from '@/common/model/record'
import { FlowEnded } from '@/common/navigation/flow'
import { generateMd5 } from '@/common/utils/generateMd5'
import { toast } from '@/common/utils/toast'
import { MerchantListItem } from '@/module/home'
import { ApplyCommercialInfo } from '../model/ApplyCommercialInfo'
import { OpenDitchInfo } from '../model/OpenDitchInfo'
import { UserInfoSjd } from '../model/UserInfoSjd'

export const PAGE_SIZE = 15

// The app user's token goes into none of these requests.
const service = 'saas'

const send = (path: string, body: Body, more: { login?: FurtherLogin; unknown?: string }) =>
  write({ service, path, body, toast: 'always', ...more })

const listForMerchant = <T>(model: Model<T>, path: string, body: Body, login: FurtherLogin) =>
  request({ service, path, body, login, read: getList(model) })

/** It was by SMS code, so only the user can repeat it. */
export const ofMerchant = (account: UserInfoSjd): FurtherLogin => ({
  get: async () => account,
  // Never yields a new login: the throw ends the flow, so the steps after the failed request don't
  // run with a dead token.
  async renew() {
    toast('登录已失效，请重新登录')
    throw new FlowEnded()
  },
})

function readAccount(reply: BaseHttpRep) {
  const account = getObject(UserInfoSjd)(reply)
  // Later requests log in with this account, so one without a token counts as no reply, and
  // callers of `Login` and `Registered` can rely on `Token`.
  if (!account.Token) throw new NoReply()
  return account
}

const enter = (path: string, body: Body, unknown?: string) =>
  write({ service, path, body, delay: 500, unknown, read: readAccount })

export const SendRegisterCode = (Telephone: string) =>
  send('Api/SendRegisterCode', { Telephone }, { unknown: CODE_MAY_COME })

/**
 * False means more than an unknown name: it also stands for a missing app user, for whom nothing
 * is sent, and for an answer other than "1". A caller can't tell these apart.
 */
export async function ExistsUserName(UserName: string) {
  if (!Constant.userInfo) {
    toast('获取用户信息失败，请登陆！')
    return false
  }
  const path = 'Api/ExistsUserName'
  return (await request({ service, path, body: { UserName }, loading: '', toast: 'never', read: getText })) === '1'
}

export const Login = (UserName: string, YanZhengCode: string) =>
  enter('Api/LoginUser', { UserName, YanZhengCode }, '请求失败')

export const Registered = (UserName: string, password: string, RepeatPassWord: string, YanZhengCode: string) =>
  enter('Api/Registered', {
    UserName,
    NickName: UserName,
    PassWord: generateMd5(password),
    RepeatPassWord,
    RegType: 0,
    ShopName: '',
    YanZhengCode,
  })

export const GetManagerRelOrganize = (account: UserInfoSjd) =>
  listForMerchant(MerchantListItem, 'Api/GetManagerRelOrganize', { IsCreate: '1' }, ofMerchant(account))

export const ApplyOrganize = (
  { name, phone, kind }: { name: string; phone: string; kind: SysType },
  account: UserInfoSjd,
  before?: ApplyCommercialInfo[],
) =>
  write({
    service,
    path: 'Api/ApplyOrganize',
    body: { Name: name, SysType: kind, GroupId: '', ModuleIdArry: [], Description: '', Telephone: phone },
    login: ofMerchant(account),
    toast: 'always',
    unknown: checkIn('我的申请'),
    // Settles an application whose outcome is unclear by searching the newest page of the history
    // for this name. `before` holds the applications known earlier, compared by `Id`, so that an
    // old one of the same name isn't taken for this one.
    fate: () =>
      lookForNew(() => getApplyHistory(1, account), {
        before,
        key: 'Id',
        isIt: ({ Name }) => Name === name,
      }),
  })

/**
 * Pages count from 1: with 15 to a page, page 2 starts at the 16th application.
 */
export const getApplyHistory = (PageIndex: number, account: UserInfoSjd) =>
  listForMerchant(
    ApplyCommercialInfo,
    'ApplyHistory/GetPageData',
    { PageIndex, PageSize: PAGE_SIZE },
    ofMerchant(account),
  )

/** A refusal leaves what is known as it is. */
export const GetAllDistributor = async (organ: FurtherLogin, known: OpenDitchInfo[] = []) =>
  (await listForMerchant(OpenDitchInfo, 'Api/GetAllDistributor', {}, organ)) ?? known

/**
 * The body names the channel alone. Which organisation applies follows from `organ`, so a login
 * for another organisation would apply in that one's name.
 */
export const ApplyDistributor = (ManagerId: string, organ: FurtherLogin) =>
  send('Api/ApplyDistributor', { ManagerId }, { login: organ })
