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
import { dayOfUse, titleOf } from '../model/rules'
import { isLapsed, isOwed } from '../model/states'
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
  const hint = titleOf(order.oi_OrderName, dayOfUse(order))
  const warning = action === 'delete' && isOwed(order) ? '已付款项不会退还，' : ''
  if (question && !(await showCommonDialog(warning + question, { hint }))) return undefined
  return effects[action](order)
}

/** WeChat collects what the order costs now, however long ago it was listed. */
async function payAtPresentAmount(listed: OrderInfo): Change {
  const order = await withLoading('', () => lookUpUnchanged(listed, '订单状态已变更，无法支付'))
  return order && push(PayPage, { order })
}

/** The service would as readily delete an unpaid order that has been paid meanwhile. */
const deleteUnchanged = (order: OrderInfo, changed: string) =>
  withLoading('正在删除...', async () => (await lookUpUnchanged(order, changed)) && deleteOrder(order))

/** The order as it is now. None, and the user reads why, once another phone or the merchant has changed its state. */
async function lookUpUnchanged(listed: OrderInfo, changed: string) {
  const found = await orNone(lookUpOrder(listed.oi_ID))
  if (!found) return undefined
  const now = found.find((it) => it.oi_OrderID === listed.oi_OrderID && !isDeleted(it))
  // The merchant may turn down what has not been paid.
  if (now && now.oi_OrderStatus === listed.oi_OrderStatus && isLapsed(now) === isLapsed(listed)) return now
  noteChange('orders')
  return void toast(now ? changed : '订单不存在')
}
