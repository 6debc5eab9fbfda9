/*
 * Holds the table of what each type of order may offer and say. An `Offer` joins a button's action
 * and wording with `when`, the rule from `states` that decides for a given order, so being listed
 * only makes a button possible. A `Business` lists offers separately for the card and the details
 * and adds a banner for each stage that has one. The offers are shared objects: changing one
 * changes it for every business that lists it.
 */
import type { OrderInfo } from '@/common/model/OrderInfo'
import { OrderType } from './codes'
import { isLapsed, isOpenMeal, isPaid, isReceived, isRefundable, isReviewable, isUnpaid, isUnpaidOpen } from './states'

/**
 * Names what is to be done, apart from its wording: `pay` and `payGoods` differ in label and rule
 * but share the action 'pay'.
 */
export type Action = 'pay' | 'cancel' | 'refund' | 'bookAgain' | 'confirmReceipt' | 'review' | 'delete'

export interface Offer {
  action: Action
  label: string
  /** Asked before anything is done. */
  question?: string
  when(order: OrderInfo): boolean
}

/**
 * The keys of the banners. A business may leave stages out, and then no line is shown: a used
 * property order has none.
 */
export type Stage = 'unpaid' | 'lapsed' | 'awaiting' | 'confirmed' | 'inUse' | 'used' | 'reviewed'

interface Business {
  name: string
  /** What its card in the list may offer, and what its details may, in the order of the buttons. */
  card: Offer[]
  /**
   * May differ from the card: a travel agency's order offers its refund here only.
   */
  details: Offer[]
  /** The line under the state of its details. */
  banners?: Partial<Record<Stage, string>>
}

/**
 * An unpaid order that the merchant has turned down is no longer open, so state 0/2/0 offers
 * neither this nor `cancel`.
 */
const pay: Offer = { action: 'pay', label: '立即支付', question: '是否立即支付该订单!', when: isUnpaidOpen }
const cancel: Offer = { action: 'cancel', label: '取消订单', question: '是否取消该订单!', when: isUnpaidOpen }
const refund: Offer = { action: 'refund', label: '退款', question: '是否确认退款!', when: isRefundable }
/**
 * Carries no `question`, and neither does `review`: nothing is asked before they start.
 */
const bookAgain: Offer = { action: 'bookAgain', label: '继续预定', when: isLapsed }
const review: Offer = { action: 'review', label: '点评', when: isReviewable }
/**
 * Its rule holds for any order, so it appears in every state wherever it is listed, which is in
 * the details of travel agency and shopping orders.
 */
const remove: Offer = { action: 'delete', label: '删除', question: '是否删除该订单!', when: () => true }

/**
 * The copy keeps action, label and rule; what follows the spread replaces the original, here the
 * question alone.
 */
const refundOnCard: Offer = { ...refund, question: '是否退款该订单!' }
/**
 * Meals follow a rule of their own: a confirmed one with `isBook` 0 can still be refunded, where
 * `isRefundable` would refuse.
 */
const refundMeal: Offer = { ...refund, question: '是否对该订单申请退款!', when: isOpenMeal }
/**
 * Uses the wider `isUnpaid`, so the details of a shopping order in state 0/2/0 still offer payment
 * while its card does not.
 */
const payGoods: Offer = { action: 'pay', label: '支付', question: '是否支付该订单!', when: isUnpaid }
const confirmReceipt: Offer = {
  action: 'confirmReceipt',
  label: '确认收货',
  question: '是否确认收货!',
  // Once `oi_GetGoodType` is 1 the goods count as received and the button goes away.
  when: (order) => isPaid(order) && !isReceived(order),
}

/**
 * Leaves out `confirmed`, `inUse` and `used`, whose wording depends on the business. Whoever
 * spreads this must write its own lines after the spread, or these would win.
 */
const usualBanners = {
  unpaid: '请您在15分钟内完成支付, 过时订单将自动取消',
  lapsed: '请您的订单已失效, 您可以重新预定',
  awaiting: '商户正在确认订单, 请稍等',
  reviewed: '已点评, 感谢您的评价',
}
/**
 * Unlike the usual line for `unpaid`, this one does not announce that a late order is cancelled
 * automatically.
 */
const ticketBanners = { ...usualBanners, unpaid: '请您在15分钟内完成支付', lapsed: '您的订单已失效, 您可以重新预定' }

/**
 * The fallback for types outside the map, and the base of the parking entry. It must stand before
 * the map, which spreads it while being built.
 */
export const otherBusiness: Business = { name: '', card: [pay, cancel, review], details: [] }

/** What every order screen shows and allows, by type, in the order of the type filter. */
export const businesses = new Map<string, Business>([
  [OrderType.catering, { name: '餐饮', card: [pay, cancel, review], details: [pay, refundMeal] }],
  [
    OrderType.hotel,
    {
      name: '酒店',
      card: [pay, cancel, refundOnCard, review],
      details: [pay, cancel, refund, bookAgain],
      banners: {
        ...usualBanners,
        confirmed: '订单预订成功, 祝你渡过愉快的夜晚！',
        inUse: '给您零距离的享受, 祝你渡过愉快的夜晚!',
        used: '感谢您的入住, 赶快评价一下酒店吧',
      },
    },
  ],
  [
    OrderType.travelAgency,
    {
      name: '旅行社',
      card: [pay, cancel, review],
      details: [pay, cancel, refund, review, remove],
      banners: {
        ...usualBanners,
        confirmed: '商户已经确认订单, 您可以去游玩了',
        used: '感谢您的选购, 赶快评价一下这次旅行吧',
      },
    },
  ],
  [
    OrderType.scenicArea,
    {
      name: '景区',
      card: [pay, cancel, refundOnCard, review],
      details: [pay, cancel, refund, bookAgain],
      banners: {
        ...ticketBanners,
        awaiting: '景区正在确认订单, 请稍等',
        confirmed: '订单预订成功, 祝你出游愉快！',
        inUse: '给您零距离的享受, 祝你渡过愉快的夜晚!',
        used: '感谢您的选购, 赶快评价一下景区吧',
      },
    },
  ],
  [
    OrderType.station,
    {
      name: '车站',
      card: [pay, cancel, review],
      details: [pay, cancel],
      banners: {
        ...ticketBanners,
        confirmed: '商户已经确认订单, 祝你出游愉快！',
        inUse: '给您零距离的享受, 祝你愉快!',
        used: '感谢您的选购, 赶快评价一下吧',
      },
    },
  ],
  [OrderType.shopping, { name: '购物', card: [pay, cancel, review], details: [payGoods, confirmReceipt, remove] }],
  [
    OrderType.property,
    {
      name: '物业',
      card: [pay, cancel, review],
      details: [pay, cancel, refund, review],
      banners: { ...usualBanners, confirmed: '商户已经确认订单' },
    },
  ],
  [OrderType.parking, { ...otherBusiness, name: '停车场' }],
])
