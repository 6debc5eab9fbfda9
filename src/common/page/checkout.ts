import { createOrder, toOrderPay } from '../http/GoHttpUtils'
import type { Json } from '../utils/json'
import type { OrderInfo } from '../model/OrderInfo'
import { OrderPage } from '../navigation/screens'
import { push } from '../navigation/stack'
import { showCommonDialog } from '../widget/MyDialog'
import { PayPage } from '.'

/**
 * Takes a new order to its payment and answers whether it was paid. Call it as soon as the order
 * is there, with no wait in between: then the form takes no second tap, and makes no second order.
 */
export async function settle(order: OrderInfo, isFree: boolean, settleFree = toOrderPay): Promise<boolean> {
  return (await (isFree ? settleFree(order) : push(PayPage, { order }))) === true
}

/** Orders what a booking form holds and has it paid. `amount` is the form's total in fen; none when it is not known. */
export async function toUnifiedOrder(form: Json, amount: number | undefined) {
  const order = await createOrder(form)
  if (order && (await settle(order, amount === 0))) await paySucceed()
}

export async function paySucceed(hint = '操作成功') {
  if (await showCommonDialog('是否立即查看订单!', { hint })) await push(OrderPage)
}
