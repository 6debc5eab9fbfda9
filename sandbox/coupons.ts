/*
 * Lets users take coupons that listings offer and works out what one saves on an order. An offer
 * holds one kind of terms; taking it copies them into a coupon of the user's own. `applyCoupon`
 * only prices an order: the coupon is marked as used when the order is paid and made usable again
 * when it is released. Terms are in yuan, amounts of orders and savings in fen.
 */
import { sellOnce } from './kit/merchant'
import { onPaid, onRelease } from './kit/orders'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { dateTime } from './kit/time'
import { READY, userOf, type User } from './kit/users'

// Terms are yuan.
export const fullReduction = (OverMoney: number, MinusMoney: number, MostMinusMoney: number) => ({
  DiscountType: 1,
  DiscountTypeName: '满减券',
  ReduceCardData: { OverMoney, MinusMoney, MostMinusMoney },
})
/**
 * `FeeMoney` is the share still to pay: 0.9 takes a tenth off.
 */
const discountRate = (SmallestCost: number, FeeMoney: number) => ({
  DiscountType: 2,
  DiscountTypeName: '折扣券',
  SaleCardData: { SmallestCost, FeeMoney },
})
export const directReduction = (MinusMoney: number) => ({
  DiscountType: 4,
  DiscountTypeName: '立减券',
  MoneyCardData: { MinusMoney },
})

export const anOffer = (listingId: number, Name: string, terms: Body): Body => ({
  Id: newId(),
  TradeId: String(listingId),
  Name,
  IsOpen: 1,
  FromTime: dateTime(-30),
  ToTime: dateTime(90),
  ...terms,
})

/** What the listings offer. */
export const offers = state(() => [
  anOffer(1001, '云海满减券', fullReduction(50, 5, 20)),
  anOffer(1001, '云海九折券', discountRate(50, 0.9)),
  anOffer(1001, '新客立减券', directReduction(10)),
  anOffer(1001, '套票满减券', fullReduction(120, 15, 60)),
  anOffer(1002, '免费游园券', directReduction(100)),
  anOffer(1003, '竹海八折券', discountRate(30, 0.8)),
  anOffer(1003, '竹海立减券', directReduction(5)),
  anOffer(2001, '连住满减券', fullReduction(500, 40, 120)),
  anOffer(2001, '江城九折券', discountRate(300, 0.9)),
  anOffer(2003, '温泉体验券', directReduction(120)),
  anOffer(2010, '竹里立减券', directReduction(20)),
  anOffer(3001, '河鲜满减券', fullReduction(100, 10, 30)),
  anOffer(3001, '渔家九折券', discountRate(50, 0.9)),
  anOffer(3001, '尝鲜立减券', directReduction(5)),
  anOffer(3003, '火锅满减券', fullReduction(30, 5, 8)),
])

/**
 * The coupon gets an `Id` of its own and remembers the offer's as `DiscountId`, by which a second
 * taking is noticed. `TradeId` and the terms are carried over unchanged.
 */
function aCoupon({ Id, Name, FromTime, ToTime, ...offer }: Body, UserId = READY.id): Body {
  const names = { Id: newId(), DiscountId: Id, DiscountName: Name, UserId }
  return { ...offer, ...names, fromTime: FromTime, toTime: ToTime, CreateTime: dateTime(), IsUse: '0' }
}

/**
 * `UseMoney` is in fen, so '1550' stands for 15.50 yuan; giving it also marks the coupon as used.
 */
const takenEarlier = (days: number, offer: Body, UseMoney?: string) => ({
  ...aCoupon(offer),
  CreateTime: dateTime(-days),
  ...(UseMoney && { IsUse: '1', UseMoney }),
})

/** What the users have taken, the newest first. */
export const heldCoupons = state((): Body[] => [
  takenEarlier(2.2, anOffer(1005, '观瀑满减券', fullReduction(100, 10, 30))),
  takenEarlier(6.7, anOffer(1005, '亲子八折券', discountRate(60, 0.8))),
  takenEarlier(12.4, anOffer(1005, '周末立减券', directReduction(8))),
  takenEarlier(19.1, anOffer(1005, '金秋九折券', discountRate(50, 0.9)), '1550'),
  takenEarlier(27.6, anOffer(1005, '新客立减券', directReduction(10)), '1000'),
])

export function giveCoupon(offer: Body, UserId?: string): Body {
  const coupon = aCoupon(offer, UserId)
  heldCoupons.unshift(coupon)
  return coupon
}

route('main/DiscountInfo/Select', ({ body }) =>
  paged(
    offers.filter(({ TradeId }) => TradeId === body.TradeId),
    body,
  ),
)

route('main/DiscountInfo/SearchUserDiscount', ({ body }) => {
  const { sm_ui_ID } = userOf(body).profile
  if (body.userId !== sm_ui_ID) refuse('无权查看该用户的优惠券')
  // Without a `tradeId` the coupons of all listings match.
  const isAsked = ({ UserId, IsUse, TradeId }: Body) =>
    UserId === sm_ui_ID && IsUse === body.isUse && (!body.tradeId || TradeId === body.tradeId)
  return paged(heldCoupons.filter(isAsked), body)
})

route('main/DiscountInfo/UserGetDiscount', ({ body }) => {
  const { sm_ui_ID } = userOf(body).profile
  const offer = offers.find(({ Id }) => Id === body.DiscountId) ?? refuse('优惠券不存在')
  // A used coupon still counts, so an offer can be taken once per user, not once per order.
  if (heldCoupons.some(({ UserId, DiscountId }) => UserId === sm_ui_ID && DiscountId === offer.Id))
    refuse('该优惠券每人限领一张')
  giveCoupon(offer, sm_ui_ID)
  return ok(null, '领取成功')
})

type Rules = { rateIgnoresMinimum?: boolean }

function fenOff(
  { ReduceCardData: full, SaleCardData: rate, MoneyCardData: direct }: Body,
  total: number,
  rules: Rules,
) {
  // Rounds because a product such as 0.29 * 100 falls just short of 29.
  const fen = (yuan: number) => Math.round(yuan * 100)
  // Counts how often the threshold fits: at 5 off per 50 and at most 20, an order of 120 yuan
  // saves 2 * 5 = 10, one of 49 nothing, and from 200 on it stays at 20.
  if (full) return Math.min(Math.floor(total / fen(full.OverMoney)) * fen(full.MinusMoney), fen(full.MostMinusMoney))
  // At 0.9 from 50 yuan, 6000 fen cost 5400 and save 600, while 4900 save nothing unless
  // `rateIgnoresMinimum` is set.
  if (rate)
    return total < fen(rate.SmallestCost) && !rules.rateIgnoresMinimum ? 0 : total - Math.round(total * rate.FeeMoney)
  return fen(direct.MinusMoney)
}

/** The amounts of an order of `total` fen. The coupon that the form names is used up when the order is paid. */
export function applyCoupon(
  { user_discount_id: id }: Body,
  user: User,
  listingId: unknown,
  total: number,
  rules: Rules = {},
) {
  if (!id) return { oi_SellMoney: String(total) }
  const coupon = heldCoupons.find(({ Id, UserId }) => Id === id && UserId === user.profile.sm_ui_ID)
  // Another user's coupon and one of another listing get the same answer as an unknown id.
  if (!coupon || coupon.TradeId !== String(listingId)) refuse('优惠券不存在')
  if (coupon.IsUse === '1') refuse('优惠券已使用')
  // Never more than the order costs: 100 yuan off an order of 80 saves 8000 fen and leaves '0' to
  // pay. A saving of 0 is refused, so the coupon is not wasted.
  const off = Math.min(fenOff(coupon, total, rules), total) || refuse('未达到优惠券的使用条件')
  // A copy for the order, already shown as used, while the coupon in `heldCoupons` stays unused
  // for now.
  const DiscountData = { ...coupon, Name: coupon.DiscountName, IsUse: '1', UseMoney: String(off), UseTime: dateTime() }
  return { oi_SellMoney: String(total - off), discount_id: id, DiscountData }
}

// Pairs orders that name the same coupon. The first test keeps two orders without any from
// counting as such a pair.
sellOnce((paid, other) => paid.discount_id && paid.discount_id === other.discount_id)

onPaid.push(({ discount_id, DiscountData }) => {
  const coupon = heldCoupons.find(({ Id }) => Id === discount_id)
  if (coupon) Object.assign(coupon, { IsUse: '1', UseMoney: DiscountData?.UseMoney, UseTime: dateTime() })
})

// Undoes what payment did; an order without a coupon finds none and changes nothing.
onRelease.push(({ discount_id }) => {
  const coupon = heldCoupons.find(({ Id }) => Id === discount_id)
  if (coupon) Object.assign(coupon, { IsUse: '0', UseMoney: undefined, UseTime: undefined })
})
