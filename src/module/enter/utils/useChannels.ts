import { ChangeOrganize } from '@/common/http/ChangeOrganize'
import { orNone, outcomeOf } from '@/common/http/outcome'
import { sharedLogin } from '@/common/http/sharedLogin'
import { whileOpen } from '@/common/navigation/flow'
import { withLoading } from '@/common/navigation/loading'
import { hasToasted, toast } from '@/common/utils/toast'
import { useLoad, type Load } from '@/common/widget/list/useLoad'
import { reactive } from 'vue'
import type { OpenDitchInfo } from '../model/OpenDitchInfo'
import type { UserInfoSjd } from '../model/UserInfoSjd'
import { ApplyDistributor, GetAllDistributor, ofMerchant } from './goHttp'

/** Where an organisation stands with the sales channels. Its login stays in here. */
export function useChannels(account: UserInfoSjd, organId: string | undefined) {
  const login = sharedLogin(async () => {
    const Token = await ChangeOrganize(ofMerchant(account), organId)
    return Token ? { Token } : undefined
  })
  const justApplied = reactive(new Set<string>())

  const applications: Load<OpenDitchInfo[]> = useLoad(async () => {
    if (!(await orNone(login.get(), 'quietly'))) return void toast('切换商户失败')
    return GetAllDistributor(login, applications.value)
  })

  /** None for a channel without an application. */
  function stateOf(channelId: string) {
    if (!applications.value && applications.state === 'loading') return '获取数据中...'
    const first = applications.value?.find(({ ManagerId }) => ManagerId === channelId)
    if (first?.Status === '1') return '已开通'
    return first || justApplied.has(channelId) ? '审核中...' : undefined
  }

  /** Tells of a failure, which the channels don't show. */
  async function refresh() {
    const hasTold = await hasToasted(applications.reload)
    if (applications.state === 'failed' && !hasTold) toast('请求失败')
  }

  async function apply(channelId: string) {
    // Without a fresh list a channel may only look as if it had no application.
    if (applications.state !== 'done') await whileOpen(withLoading('', refresh))
    if (applications.state !== 'done' || stateOf(channelId)) return

    const outcome = await outcomeOf(ApplyDistributor(channelId, login))
    if (outcome === 'done') justApplied.add(channelId)
    if (outcome !== 'refused') await applications.reload()
  }

  return { stateOf, apply, refresh }
}
