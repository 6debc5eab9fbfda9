import type { SysType } from '@/common/constant/businessTypes'
import { noneWithoutReply } from '@/common/http/NoReply'
import { withLoading } from '@/common/navigation/loading'
import { toast } from '@/common/utils/toast'
import type { ApplyCommercialInfo } from '../model/ApplyCommercialInfo'
import type { UserInfoSjd } from '../model/UserInfoSjd'
import { ApplyOrganize, getApplyHistory } from './goHttp'

/** Accounts of which an application got no reply. The doubt outlasts the form. */
const inDoubt = new WeakSet<UserInfoSjd>()

/** Applies for an organisation. In doubt, the newest applications must first show that this one has not arrived. */
export async function applyOnce(name: string, phone: string, kind: SysType, account: UserInfoSjd) {
  const isThisOne = ({ Name, DataType, AuditStatus }: ApplyCommercialInfo) =>
    Name?.trim() === name.trim() && DataType === kind && AuditStatus !== '2'

  if (inDoubt.has(account)) {
    const filed = await withLoading('', () => getApplyHistory(1, account)).catch(noneWithoutReply)
    if (!filed) return void toast('请求失败')
    if (filed.some(isThisOne)) {
      toast('申请已提交')
      return true
    }
  }
  return ApplyOrganize(name, phone, kind, account).catch((error: unknown) => {
    inDoubt.add(account)
    throw error
  })
}
