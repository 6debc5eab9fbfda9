/*
 * Defines the shape of merchant accounts and applications, and fills accounts with a single
 * merchant under the ready user's phone. Its past applications cover all three audit states:
 * pending, failed and passed.
 */
import { newId, state } from '../kit/state'
import { dateTime } from '../kit/time'
import { READY } from '../kit/users'

export const AUDITOR = '平台运营 何静'

export const anApplication = (UserName: string, Name: string, DataType: number, daysAgo = 0) => ({
  Id: newId(),
  Name,
  DataType,
  UserName,
  CreateTime: dateTime(-daysAgo),
  AuditStatus: 0,
  ManagerName: null as string | null,
  FailureReason: null as string | null,
})
export type Application = ReturnType<typeof anApplication>

/** Its organisations are the applications that have passed, the newest first. */
export const anAccount = (UserName: string) => ({ Id: newId(), UserName, applications: [] as Application[] })

const TOWNS = '江阳 龙马潭 纳溪 泸县 合江 叙永 古蔺 方山 尧坝 福宝 太平 黄荆 张坝 云峰'.split(' ')
const REASONS = ['联系电话多次无人接听，请核对后重新申请', '商户名称与营业执照不一致']

function pastApplications(): Application[] {
  // Steps 0, 3, 6, 9 and 12 stay pending and the others have failed; step 1 is dated 1 + 3.1 = 4.1
  // days back.
  const branches = TOWNS.map((town, step) => ({
    ...anApplication(READY.phone, `小满茶舍（${town}店）`, step % 2 ? 131072 : 256, 1 + step * 3.1),
    ...(step % 3 ? { AuditStatus: 2, ManagerName: AUDITOR, FailureReason: REASONS[step % 2]! } : {}),
  }))
  // The last branch is 41.3 days old, so 60.2 and 90.1 keep the list newest first.
  const passed = [anApplication(READY.phone, '小满山居', 4, 60.2), anApplication(READY.phone, '小满茶舍', 256, 90.1)]
  return [...branches, ...passed.map((it) => ({ ...it, AuditStatus: 1, ManagerName: AUDITOR }))]
}

/** The ready user's number is a merchant's too. */
export const accounts = state(() => [{ ...anAccount(READY.phone), applications: pastApplications() }])
