/*
 * Keeps each user's frequent travellers with their certificates, and lets the user list, add,
 * change and delete them. All users share the one `travellers` list, and the routes reach it
 * through `travellersOf`, which narrows it to the asker's own entries. Insert and update both pass
 * through `save`, which checks the data before it writes anything. Dates are stored bare, and
 * `served` adds the midnight time and the readable names on the way out.
 */
import { ok, refuse, route, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { dateTime } from './kit/time'
import { checkOperator, READY, userOf } from './kit/users'
import { countries } from './region/countries'

const CERT_TYPES: Record<string, string> = {
  0: '身份证',
  1: '军官证',
  5: '港澳居民来往内地通行证',
  6: '台胞证',
  9: '护照',
}

const aCertificate = (CertType: string, CertNo: string, ExpireDate = '') => ({ CertType, CertNo, ExpireDate })

const BLANK = { ui_uc_CertNo: '', ui_uc_Remark: '', EnFirstName: '', EnSecondName: '', Nation: '', IsSelf: '0' }

/** A traveller of the ready account. */
const aTraveller = (ui_uc_ID: string, ui_uc_Name: string, more: Body = {}): Body => ({
  ...BLANK,
  ui_uc_ID,
  ui_uc_UserInfoID: READY.id,
  ui_uc_Name,
  ui_uc_Phone: '13900139000',
  ui_uc_CreateTime: dateTime(),
  Sex: '1',
  BornDate: '1990-01-01',
  CertList: [],
  ...more,
})

export const travellers = state(() => [
  aTraveller('7001', '林小满', {
    ui_uc_Phone: READY.phone,
    Sex: '0',
    BornDate: '1993-05-21',
    Nation: String(countries[0]!.id),
    IsSelf: '1',
    CertList: [aCertificate('0', '510502199305210828', '2041-06-18')],
  }),
  aTraveller('7002', '陈知行', {
    EnFirstName: 'CHEN',
    EnSecondName: 'ZHIXING',
    BornDate: '1991-11-08',
    CertList: [aCertificate('9', 'EB7654321', '2033-02-14'), aCertificate('0', '510104199111083518')],
  }),
  aTraveller('7003', '苏晚晴', {
    ui_uc_Phone: '18608301122',
    Sex: '0',
    BornDate: '1988-09-30',
    CertList: [aCertificate('5', 'H60123456', '2031-09-29')],
  }),
])

/**
 * An empty date stays empty, so a certificate without an expiry date is not served as ' 00:00:00'.
 */
const midnight = (day: string) => day && `${day} 00:00:00`

/**
 * Builds new objects for the reply, so the stored traveller and certificates keep their bare
 * dates. `Row` counts from 1, and a nation that matches no country is served as a null name.
 */
const served = (traveller: Body, index: number) => ({
  Row: index + 1,
  ...traveller,
  BornDate: midnight(traveller.BornDate),
  NationName: countries.find(({ id }) => String(id) === traveller.Nation)?.name ?? null,
  CertList: traveller.CertList.map((it: Body) => ({
    ...it,
    CertTypeName: CERT_TYPES[it.CertType],
    ExpireDate: midnight(it.ExpireDate),
  })),
})

const travellersOf = (body: Body) => {
  const { sm_ui_ID } = userOf(body).profile
  return travellers.filter(({ ui_uc_UserInfoID }) => ui_uc_UserInfoID === sm_ui_ID)
}

/**
 * Searches the asker's own travellers, so the id of another user's entry is refused just like one
 * that does not exist.
 */
const named = (body: Body) =>
  travellersOf(body).find(({ ui_uc_ID }) => ui_uc_ID === body.data?.ui_uc_ID) ?? refuse('该常用联系人不存在')

/**
 * Checks everything first and writes last: `refuse` throws, so a rejected form leaves `traveller`
 * and the others as they were. Fields absent from `data` keep their previous values, since
 * `Object.assign` copies just what was sent.
 */
function save(body: Body, traveller: Body) {
  const { data = {} } = body
  // Leaves out the entry being edited, so an update may keep its own certificate number without
  // being taken for a duplicate.
  const others = travellersOf(body).filter((other) => other !== traveller)
  if (!data.ui_uc_Name?.trim()) refuse('姓名不能为空')
  if (!/^1\d{10}$/.test(data.ui_uc_Phone)) refuse('手机号码不正确')
  if (!/^\d{4}-\d\d-\d\d$/.test(data.BornDate)) refuse('出生日期不正确')
  if (!data.CertList?.length) refuse('请至少填写一个证件')
  for (const { CertType, CertNo } of data.CertList) {
    if (!CERT_TYPES[CertType] || !CertNo?.trim()) refuse('证件信息不正确')
    // Duplicates are sought among the same user's other travellers; two users may each list the
    // same certificate.
    if (others.some(({ CertList }) => CertList.some((it: Body) => it.CertNo === CertNo))) refuse('该证件号码已存在')
  }
  // At most one traveller per user is marked as the user: marking a new one clears the mark on the
  // rest. It waits until the checks have passed, so a refused form cannot clear the old mark.
  if (data.IsSelf === '1') for (const other of others) other.IsSelf = '0'
  return Object.assign(traveller, data)
}

route('main/Enum/GetUserCardTypeEnumList', () =>
  ok(Object.entries(CERT_TYPES).map(([Id, Name]) => ({ Id: Number(Id), Name }))),
)

route('main/UsualConnect/Select', ({ body }) => {
  checkOperator(body)
  if (body.ui_uc_UserInfoID !== userOf(body).profile.sm_ui_ID) refuse('只能查询本人的常用联系人')
  return ok(travellersOf(body).map(served))
})

route('main/UsualConnect/Insert', ({ body }) => {
  // `save` runs before `push`, so a refused form adds nothing to the list.
  travellers.push(save(body, aTraveller(newId(), '', { ui_uc_UserInfoID: userOf(body).profile.sm_ui_ID })))
  return ok(null, '添加成功')
})

route('main/UsualConnect/Update', ({ body }) => {
  save(body, named(body))
  return ok(null, '修改成功')
})

route('main/UsualConnect/Delete', ({ body }) => {
  // `named` refuses when nothing matches, so `indexOf` cannot give -1 here, which would make
  // `splice` remove the last traveller.
  travellers.splice(travellers.indexOf(named(body)), 1)
  return ok(null, '删除成功')
})
