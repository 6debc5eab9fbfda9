import { withLoading } from '@/common/navigation/loading'
import { passes } from '@/common/utils/form'
import { showCommonDialog } from '@/common/widget/MyDialog'
import { computed, reactive, ref } from 'vue'
import type { DiscountUserInfo } from '../model/DiscountUserInfo'
import { billOf, isUsable, type Rules } from './arithmetic'
import { termsOf } from './terms'
import type { Coupons } from './useCoupons'

/** Fen; none when a price cannot be read. */
type Total = () => number | undefined

interface Options extends Rules {
  /** The total by which coupons count as usable, where that is not the form's own. */
  sortedBy?: Total
  /** Only a coupon that the listing still offers is usable. */
  onlyOffered?: boolean
  /** A direct reduction is applied by itself, unless this is false. */
  recommends?: boolean
  /** A usable coupon that the sheet shows, but does not let be chosen. */
  isGreyed?: (coupon: DiscountUserInfo) => boolean
  /** The sheet gives the amounts as the service wrote them. */
  asWritten?: boolean
}

export type CouponChoice = ReturnType<typeof useCouponChoice>

/** The coupon of a booking form, and what the form comes to with it. It follows the lists as they arrive. */
export function useCouponChoice(coupons: Coupons, total: Total, options: Options = {}) {
  const { sortedBy = total, onlyOffered, isGreyed, asWritten } = options

  function fits(coupon: DiscountUserInfo) {
    const fen = sortedBy()
    const isOffered = coupons.offers.value?.some(({ Id }) => Id === coupon.DiscountId)
    return fen !== undefined && isUsable(coupon, fen) && (isOffered || !onlyOffered)
  }

  const held = computed(() => coupons.held.value ?? [])
  const usable = computed(() => held.value.filter(fits))
  const unusable = computed(() => held.value.filter((coupon) => !fits(coupon)))
  const recommended = computed(() =>
    options.recommends === false ? undefined : usable.value.find((coupon) => termsOf(coupon)?.kind === 'direct'),
  )

  /** None until the user has chosen; empty for "no coupon". */
  const chosenId = ref<string>()
  const selected = computed(() =>
    chosenId.value === undefined ? recommended.value : held.value.find(({ Id }) => Id === chosenId.value),
  )

  const bill = computed(() => {
    const fen = total()
    return fen === undefined ? undefined : billOf(fen, selected.value, options)
  })

  /** Answers whether an order may go: nobody pays in full before it is known that no coupon saves anything. */
  async function settle() {
    if (coupons.state === 'done' || bill.value?.saves || chosenId.value === '' || !total()) return true
    if (coupons.state !== 'loading') await withLoading('获取数据中...', coupons.reload)
    if (coupons.state === 'failed') return showCommonDialog('优惠券获取失败，是否原价下单?')
    return passes(
      // What has come is seen before it is spent.
      [!bill.value?.saves, '已选优惠券，请核对金额'],
      [coupons.state !== 'loading', '获取数据中...'],
    )
  }

  let sentId = ''

  /** What the order names as `user_discount_id`: a coupon that takes nothing off is not spent. */
  function idForOrder() {
    // One coupon is chosen for the user, not the next and the next with every payment that is given up.
    chosenId.value ??= selected.value?.Id
    return (sentId = (bill.value?.saves && selected.value?.Id) || '')
  }

  /** When a checkout has ended. An order that got no reply may have the coupon too: the service is asked in any case. */
  const afterOrder = (order: unknown) => coupons.spend(order ? sentId : '')

  return reactive({
    coupons,
    isGreyed,
    asWritten,
    usable,
    unusable,
    recommended,
    chosenId,
    selected,
    bill,
    settle,
    idForOrder,
    afterOrder,
  })
}
