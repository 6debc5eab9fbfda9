import { Constant } from '@/common/constant/Constant'
import { outcomeOf } from '@/common/http/outcome'
import { showLoading } from '@/common/navigation/loading'
import { useKnown, type Known } from '@/common/widget/details/useKnown'
import { useLoad } from '@/common/widget/list/useLoad'
import { computed, reactive } from 'vue'
import type { DiscountInfo } from '../model/DiscountInfo'
import { getDiscountList, SearchUserDiscount, UserGetDiscount } from './goHttp'

export type Coupons = ReturnType<typeof useCoupons>

/** A refusal. Mostly there are none, but an order asks once more before its user pays in full. */
const SAID_TO_BE_NONE: never[] = []

/** What a listing offers and what of it the user holds. Its details screen hands this very object to the booking form. */
export function useCoupons(listingId: string) {
  const offers: Known<DiscountInfo[]> = useKnown(
    `coupons/${listingId}`,
    // A refusal does not say that they have gone: a form would drop its coupon.
    async () => (await getDiscountList(listingId)) ?? offers.value ?? SAID_TO_BE_NONE,
  )
  const held = useLoad(async () => (Constant.userInfo ? SearchUserDiscount(listingId) : []), {
    refused: SAID_TO_BE_NONE,
    query: () => Constant.userInfo?.smUiID,
    perishable: true,
  })

  const isHeld = ({ Id }: DiscountInfo) => Boolean(held.value?.some(({ DiscountId }) => DiscountId === Id))

  /** Taken, but not stamped before the held coupons have come: a second tap in between would be refused. */
  const justTaken = new Set<DiscountInfo>()

  async function take(offer: DiscountInfo) {
    if (justTaken.has(offer)) return
    // A refusal may mean that it is held already.
    await outcomeOf(UserGetDiscount(listingId, offer))
    justTaken.add(offer)
    await held.reload().finally(showLoading('正在获取数据...', 500))
    justTaken.delete(offer)
  }

  /** After an order, with its coupon if it had one. The service is asked too: a cancelled order frees its coupon. */
  function spend(id: string) {
    held.value = held.value?.filter(({ Id }) => Id !== id)
    void held.reload()
  }

  return reactive({
    offers,
    held,
    /** Whether it is known what the user may use. Who holds none needs no offers. */
    state: computed(() => {
      const { state, value } = held.state === 'done' && held.value?.length ? offers : held
      return state === 'done' && value === SAID_TO_BE_NONE ? 'refused' : state
    }),
    /** Asks again, but not for what is on its way. */
    reload: () => Promise.all([offers, held].map((load) => load.state === 'loading' || load.reload())),
    isHeld,
    take,
    spend,
  })
}
