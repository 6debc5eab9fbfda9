import { withLoading } from '@/common/navigation/loading'
import { passes } from '@/common/utils/form'
import { isRead } from '@/common/widget/list/isRead'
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
    const isOffered = coupons.offered.some(({ Id }) => Id === coupon.DiscountId)
    return fen !== undefined && isUsable(coupon, fen) && (isOffered || !onlyOffered)
  }

  const usable = computed(() => coupons.held.filter(fits))
  const unusable = computed(() => coupons.held.filter((coupon) => !fits(coupon)))
  const recommended = computed(() =>
    options.recommends === false ? undefined : usable.value.find((coupon) => termsOf(coupon)?.kind === 'direct'),
  )

  /** None until the user has chosen; empty for "no coupon". */
  const chosenId = ref<string>()
  const selected = computed(() =>
    chosenId.value === undefined ? recommended.value : coupons.held.find(({ Id }) => Id === chosenId.value),
  )

  const bill = computed(() => {
    const fen = total()
    return fen === undefined ? undefined : billOf(fen, selected.value, options)
  })

  /**
   * Whether one that has not come yet may save something. Only then a form waits for `settle`: any wait before the order
   * would let the taps of the same moment make a second one.
   */
  const isPending = computed(
    () => coupons.mayBringOne && chosenId.value !== '' && !bill.value?.saves && Boolean(total()),
  )

  /** Answers whether an order may go all the same. If the coupons fail again, the user may do without. */
  async function settle() {
    if (coupons.state === 'loading' && !coupons.isNoneSaid) return isRead(coupons)
    await withLoading('获取数据中...', coupons.reload)
    if (coupons.isNoneSaid) return true
    if (coupons.state === 'failed') return showCommonDialog('优惠券获取失败，是否原价下单?')
    // What has come is seen before it is spent.
    return passes([!bill.value?.saves, '已选优惠券，请核对金额']) && isRead(coupons)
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
    isPending,
    settle,
    idForOrder,
    afterOrder,
  })
}
