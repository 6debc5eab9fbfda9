import { noteChange } from '@/common/http/changes'
import { isDeleted, lookUpOrder } from '@/common/http/GoHttpUtils'
import { orNone } from '@/common/http/outcome'
import type { OrderInfo } from '@/common/model/OrderInfo'
import { withLoading } from '@/common/navigation/loading'
import { HotelDetailsPage, ScenicDetailsPage } from '@/common/navigation/screens'
import { push } from '@/common/navigation/stack'
import { PayPage } from '@/common/page'
import { toast } from '@/common/utils/toast'
import { showCommonDialog } from '@/common/widget/MyDialog'
import type { Action, Offer } from '../model/businesses'
import { OrderType } from '../model/codes'
import { deleteOrder, OrderRefund, SureProduct } from './goHttp'

const CommentPage = () => import('../page/CommentPage.vue')

/** `true` when it is done; none when the user or the service has declined. */
export type Change = Promise<boolean | undefined>

const effects: Record<Action, (order: OrderInfo) => Change> = {
  pay: payAtPresentAmount,
  cancel: (order) => deleteUnchanged(order, '订单状态已变更，无法取消'),
  refund: OrderRefund,
  confirmReceipt: SureProduct,
  review: (orderInfo) => push(CommentPage, { orderInfo }),
  delete: (order) => deleteUnchanged(order, '订单状态已变更，无法删除'),
  bookAgain: ({ oi_OrderTypeID, oi_AgentInfoID: id = '' }) =>
    oi_OrderTypeID === OrderType.hotel ? push(HotelDetailsPage, { id }) : push(ScenicDetailsPage, { id }),
}

/** Asks the offer's question and does what it offers. */
export async function perform({ action, question }: Offer, order: OrderInfo): Change {
  if (question && !(await showCommonDialog(question))) return undefined
  return effects[action](order)
}

/** WeChat collects what the order costs now, however long ago it was listed. */
async function payAtPresentAmount(listed: OrderInfo): Change {
  const found = await withLoading('', () => orNone(lookUpOrder(listed.oi_ID)))
  const now = found?.find(({ oi_OrderID }) => oi_OrderID === listed.oi_OrderID)
  return found && push(PayPage, { order: now ?? listed })
}

/** The service would as readily delete an unpaid order that has been paid meanwhile. */
const deleteUnchanged = (order: OrderInfo, changed: string) =>
  withLoading('正在删除...', async () => {
    const found = await orNone(lookUpOrder(order.oi_ID))
    if (!found) return undefined
    const now = found.find((it) => !isDeleted(it))
    if (now?.oi_OrderStatus === order.oi_OrderStatus) return deleteOrder(order)
    noteChange('orders')
    return void toast(now ? changed : '订单不存在')
  })
