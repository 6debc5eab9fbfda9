import type { Business } from '../model/Business'
import type { IdName } from '../model/IdName'

// Two tables of codes that look alike and are not: a hotel is business 2 but system 4, and business 4 is a scenic area.
// Maps, because an object would put keys that look like numbers in another order.

export type BusinessKey = '1' | '2' | '3' | '4' | '8' | '32' | '1000' | '1024' | '2000'

/** The home's businesses by key. */
export const mapModel = new Map<BusinessKey, Business>([
  ['1', { index: 1, name: '餐饮', selected: true }],
  ['2', { index: 2, name: '酒店', selected: true }],
  ['3', { index: 3, name: '旅行社', selected: true }],
  ['4', { index: 4, name: '景区', selected: true }],
  ['8', { index: 8, name: '连锁收银', selected: true }],
  ['2000', { index: 2, name: '民宿', selected: false }],
  ['1000', { index: 1, name: '商超', selected: false }],
  ['32', { index: 32, name: '车站', selected: true }],
  ['1024', { index: 1024, name: '社区', selected: true }],
])

/** A code of the merchant service. The mark exists only for the compiler, so that no other text passes for one. */
export type SysType = string & { readonly ofMerchantService: true }

const SYSTEMS_BY_BIT =
  '景区 车站 酒店 Sass系统 预约 停车场 签到 社区 餐饮 电子车牌 微商城 跟团游 项目管理 学校 OA系统 CRM管理 食堂 连锁收银 医院 场馆 酒店服务公司 物业'

/** The merchant systems by their bit value. */
export const mapSysType = new Map([
  ['-1', '所有'],
  ['0', '集团'],
  ...SYSTEMS_BY_BIT.split(' ').map((name, bit) => [String(2 ** bit), name] as const),
]) as Map<SysType, string>

/** The systems that a merchant may apply for. */
export const getSysType2List = () =>
  (['1', '2', '4', '32', '256', '2048', '131072', '2097152'] as SysType[]).map(
    (Id) => ({ Id, Name: mapSysType.get(Id)! }) satisfies IdName,
  )
