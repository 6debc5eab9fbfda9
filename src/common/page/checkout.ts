import { PayPage } from '.'
import { lookUpPayment } from '../http/GoHttpUtils'
import { NoReply } from '../http/NoReply'
import { toOrderPay } from '../http/OrderPay'
import { orNone } from '../http/outcome'
import type { OrderInfo } from '../model/OrderInfo'
import { withLoading } from '../navigation/loading'
import { OrderPage } from '../navigation/screens'
import { push } from '../navigation/stack'
import { toast } from '../utils/toast'
import { showCommonDialog } from '../widget/MyDialog'

interface Checkout {
  /** The form's `createOrder`. */
  create(): Promise<OrderInfo>
  /** By the form's total, or by the order's. An amount that is not known is never free. */
  isFree: boolean | ((order: OrderInfo) => boolean)
  /** Empty keys that this business's service wants with the settling of a free order. */
  freeKeys?: string[]
  paidTitle?: string
  freeTitle?: string
  /** Paid or settled; runs before the order list is offered. */
  onPaid?(): void
  /** Runs however it ends, with the order if one is known to be made, paid or not. */
  onEnd?(order: OrderInfo | undefined): void
}

/** How every booking form ends: the order is created, then settled or paid, and the order list is offered. */
export async function checkout({ create, isFree, freeKeys = [], onPaid, onEnd, ...titles }: Checkout) {
  const { paidTitle = '预约成功', freeTitle = paidTitle } = titles
  let order: OrderInfo | undefined
  try {
    order = await create()
    const free = typeof isFree === 'function' ? isFree(order) : isFree
    const paid = free ? toOrderPay(order, freeKeys) : push(PayPage, { order })
    if (await orNone(paid)) {
      onPaid?.()
      if (await showCommonDialog('是否立即查看订单!', { hint: free ? freeTitle : paidTitle })) await push(OrderPage)
    } else if ((await pointAt('订单已生成')) && (await isPaidMeanwhile(order))) {
      onPaid?.()
      toast(paidTitle)
    }
  } catch (error) {
    await pointAtPossibleOrder(error)
  } finally {
    onEnd?.(order)
  }
}

const isPaidMeanwhile = (order: OrderInfo) => withLoading('', async () => (await lookUpPayment(order)) === 'happened')

/** For the `catch` of an order's creation. */
export async function pointAtPossibleOrder(error: unknown) {
  if (!(error instanceof NoReply)) throw error
  await pointAt('订单可能已生成')
}

/**
 * Who taps on unaware makes a second order, and a dearer one: the first holds the coupon. So this must be read. Answers
 * whether the user has been to the order list, where they may have paid.
 */
async function pointAt(order: string) {
  const buttons = { CancelText: '知道了', ConfirmText: '查看订单' }
  const looks = await showCommonDialog(`${order}，请先在“我的订单”中查看`, buttons)
  if (looks) await push(OrderPage)
  return looks
}
