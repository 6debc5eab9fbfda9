import { userId } from '@/common/http/fields'
import type { OrderDetailList, OrderInfo, TourPersonList } from '@/common/model/OrderInfo'
import { withLoading } from '@/common/navigation/loading'
import { openDialog } from '@/common/navigation/stack'
import { HEALTH_STATES } from '../model/health'
import { getHealthConfig, getHealthValCode } from './healthHttp'

const HealthCodeDialog = () => import('../widget/HealthCodeDialog.vue')

/** Shows the health code of a line's person, or else of a companion, where the merchant offers the check. */
export async function showHealthCodeDialog(order: OrderInfo, line?: OrderDetailList, companion?: TourPersonList) {
  // The card names nobody: after a tap on a second person in between, the first one's colour would pass for theirs.
  const state = await withLoading('', () => getHealthCode(order, line, companion))
  if (state) void openDialog(HealthCodeDialog, { order, state })
}

async function getHealthCode(order: OrderInfo, line?: OrderDetailList, companion?: TourPersonList) {
  const firstLine = order.OrderDetailList?.[0]
  if (!firstLine) return undefined
  const centre = (await getHealthConfig(order.oi_AgentInfoID))?.CenterMac
  if (!centre) return undefined

  const person = line ?? (companion ? { ...companion, UserId: userId() } : firstLine)
  const answer = await getHealthValCode(centre, person, order.tradeInfo)
  return HEALTH_STATES.find(({ color }) => color === answer?.color)
}
