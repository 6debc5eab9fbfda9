import { Constant } from '@/common/constant/Constant'
import { outcomeOf } from '@/common/http/outcome'
import { showLoading } from '@/common/navigation/loading'
import { useKnown, type Known } from '@/common/widget/details/useKnown'
import { useLoad, type Load } from '@/common/widget/list/useLoad'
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

  const both = [offers, held]
  const some = (state: Load<unknown>['state']) => both.some((load) => load.state === state)

  const holdsNone = () => held.state === 'done' && held.value !== SAID_TO_BE_NONE && !held.value?.length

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
    offered: computed(() => offers.value ?? []),
    /** Unknown until they have come. */
    hasOffers: computed(() => offers.value && offers.value.length > 0),
    held: computed(() => held.value ?? []),
    state: computed(() => (some('loading') ? 'loading' : some('failed') ? 'failed' : 'done')),
    /** Whether a coupon may yet turn up for the user. */
    mayBringOne: computed(
      () => !holdsNone() && both.some(({ state, value }) => state !== 'done' || value === SAID_TO_BE_NONE),
    ),
    /** Whether the user is said to hold none, which an order believes when it has asked once more. */
    isNoneSaid: computed(() => held.state === 'done' && held.value === SAID_TO_BE_NONE),
    /** Asks again, but not for what is on its way. */
    reload: () => Promise.all(both.filter(({ state }) => state !== 'loading').map((load) => load.reload())),
    isHeld,
    take,
    spend,
  })
}
