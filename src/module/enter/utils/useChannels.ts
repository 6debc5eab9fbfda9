import { ChangeOrganize } from '@/common/http/ChangeOrganize'
import { orNone, outcomeOf } from '@/common/http/outcome'
import { whileOpen } from '@/common/navigation/flow'
import { withLoading } from '@/common/navigation/loading'
import { toast } from '@/common/utils/toast'
import { useLoad, type Load } from '@/common/widget/list/useLoad'
import { reactive } from 'vue'
import type { OpenDitchInfo } from '../model/OpenDitchInfo'
import type { UserInfoSjd } from '../model/UserInfoSjd'
import { ApplyDistributor, GetAllDistributor } from './goHttp'

/** Where an organisation stands with the sales channels. Its token stays in here. */
export function useChannels(account: UserInfoSjd, organId: string | undefined) {
  let organToken = ''
  const justApplied = reactive(new Set<string>())

  const applications: Load<OpenDitchInfo[]> = useLoad(async () => {
    if (!organToken) {
      const token = await orNone(ChangeOrganize(account.Token, organId, 500), 'quietly')
      if (!token) return void toast('切换商户失败')
      organToken = token
    }
    return GetAllDistributor(organToken, applications.value)
  })

  /** None for a channel without an application. */
  function stateOf(channelId: string) {
    if (!applications.value && applications.state === 'loading') return '获取数据中...'
    const first = applications.value?.find(({ ManagerId }) => ManagerId === channelId)
    if (first?.Status === '1') return '已开通'
    return first || justApplied.has(channelId) ? '审核中...' : undefined
  }

  /** Tells of a failure, which the channels don't show. A failed change of organisation has told of itself. */
  async function refresh() {
    await applications.reload()
    if (applications.state === 'failed' && organToken) toast('请求失败')
  }

  async function apply(channelId: string) {
    // Without a fresh list a channel may only look as if it had no application.
    if (applications.state !== 'done') await whileOpen(withLoading('', refresh))
    if (applications.state !== 'done' || stateOf(channelId)) return

    const outcome = await outcomeOf(ApplyDistributor(channelId, organToken))
    if (outcome === 'done') justApplied.add(channelId)
    if (outcome !== 'refused') await applications.reload()
  }

  return { stateOf, apply, refresh }
}
