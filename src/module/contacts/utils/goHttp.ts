/*
 * Lists, adds, updates and deletes the user's saved travellers, and loads the list of certificate
 * types. The three writes share the options in submit. Adding and updating both send the form
 * through dataOf, which maps it to the service's field names.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { operator, token, tokens, userId } from '@/common/http/fields'
import { lookUp } from '@/common/http/lookUp'
import { request } from '@/common/http/request'
import { CHECK_THE_LIST, write } from '@/common/http/write'
import { IdName } from '@/common/model/IdName'
import { TheVisitorsInfo } from '../model/TheVisitorsInfo'
import type { TravellerForm } from '../model/TravellerForm'

/** `quietly` is for a booking form that loads them ahead: no message. */
export const getTheVisitorsList = ({ quietly = false } = {}) =>
  request({
    path: 'UsualConnect/Select',
    body: { ...operator(), token: token(), ui_uc_UserInfoID: userId() },
    needsUser: true,
    toast: quietly ? 'never' : 'refusal',
    read: getList(TheVisitorsInfo),
  })

export const GetUserCardTypeEnumList = () =>
  request({ path: 'Enum/GetUserCardTypeEnumList', body: tokens(), toast: 'never', read: getList(IdName) })

/**
 * Without "as const" the toast value would widen to string when spread into a call.
 */
const submit = { needsUser: true, loading: '正在提交数据...', toast: 'always' } as const

export const AddTheVisitors = (form: TravellerForm) =>
  write({
    path: 'UsualConnect/Insert',
    body: { data: dataOf(form), token: token() },
    ...submit,
    unknown: CHECK_THE_LIST,
    // Loads the list afresh and looks for a traveller that matches the form, since a new one has
    // no known ID to search by.
    fate: () => lookUp(getTheVisitorsList, (saved) => saved.some((traveller) => isSaved(form, traveller))),
  })

/**
 * The ID comes from the saved traveller and all else from the form, so the whole form is sent, not
 * just what changed.
 */
export const UpdateTheVisitors = ({ ui_uc_ID }: TheVisitorsInfo, form: TravellerForm) =>
  write({ path: 'UsualConnect/Update', body: { data: { ui_uc_ID, ...dataOf(form) }, token: token() }, ...submit })

export const DeleteTheVisitors = ({ ui_uc_ID }: TheVisitorsInfo) =>
  write({ path: 'UsualConnect/Delete', body: { token: token(), data: { ui_uc_ID } }, ...submit })

/**
 * Certificates are compared by number alone. Extra saved ones do not matter, but a traveller saved
 * without a list never matches, as a form has at least one row.
 */
const isSaved = ({ name, phone, certificates }: TravellerForm, saved: TheVisitorsInfo) =>
  saved.ui_uc_Name === name &&
  saved.ui_uc_Phone === phone &&
  certificates.every(({ certNo }) => saved.certList?.some((it) => it.certNo === certNo))

/**
 * Numbers travel in CertList while ui_uc_CertNo is sent empty. The nation's name and the rows'
 * keys stay behind.
 */
const dataOf = (form: TravellerForm) => ({
  ui_uc_Name: form.name,
  ui_uc_Phone: form.phone,
  ui_uc_CertNo: '',
  ui_uc_Remark: '',
  EnFirstName: form.surname,
  EnSecondName: form.givenName,
  Sex: form.isMale ? '1' : '0',
  BornDate: form.birthDate,
  Nation: form.nationId,
  IsSelf: form.isSelf ? '1' : '0',
  CertList: form.certificates.map((it) => ({ CertType: it.certType, CertNo: it.certNo, ExpireDate: it.expireDate })),
})
