import { Constant } from '@/common/constant/Constant'
import { outcomeOf } from '@/common/http/outcome'
import { useLoad, useNewest, type Load } from '@/common/widget/list/useLoad'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import type { DiscountInfo } from '../model/DiscountInfo'
import type { DiscountUserInfo } from '../model/DiscountUserInfo'
import { getDiscountList, SearchUserDiscount, UserGetDiscount } from './goHttp'

export type Coupons = ReturnType<typeof useCoupons>

/** What a listing offers and what of it the user holds. Its details screen hands this very object to the booking form. */
export function useCoupons(listingId: string) {
  const offers = useLoad(() => getDiscountList(listingId), { perishable: true })
  const held = shallowRef<DiscountUserInfo[]>([])
  const heldState = ref<Load<unknown>['state']>('loading')
  const run = useNewest(() => reloadHeld())

  const reloadHeld = (showLoading = false) => {
    heldState.value = 'loading'
    return run(
      async () => (Constant.userInfo ? SearchUserDiscount(listingId, showLoading) : []),
      (loaded) => {
        held.value = loaded ?? held.value
        heldState.value = loaded ? 'done' : 'failed'
      },
    )
  }

  watch(
    () => Constant.userInfo?.smUiID,
    () => {
      held.value = []
      void reloadHeld()
    },
    { immediate: true },
  )

  const isHeld = ({ Id }: DiscountInfo) => held.value.some(({ DiscountId }) => DiscountId === Id)

  /** Taken, but not stamped before the held coupons have come: a second tap in between would be refused. */
  const justTaken = new Set<DiscountInfo>()

  async function take(offer: DiscountInfo) {
    if (justTaken.has(offer)) return
    // A refusal may mean that it is held already.
    await outcomeOf(UserGetDiscount(listingId, offer))
    justTaken.add(offer)
    await reloadHeld(true)
    justTaken.delete(offer)
  }

  /** After an order, with its coupon if it had one. The service is asked too: a cancelled order frees its coupon. */
  function spend(id: string) {
    held.value = held.value.filter(({ Id }) => Id !== id)
    void reloadHeld()
  }

  const loading = computed(() => offers.state === 'loading' || heldState.value === 'loading')
  const failed = computed(() => offers.state === 'failed' || heldState.value === 'failed')

  function retry() {
    if (offers.state === 'failed') void offers.reload()
    if (heldState.value === 'failed') void reloadHeld(true)
  }

  const reload = () => Promise.all([reloadHeld(), offers.reload()])

  return reactive({
    offered: computed(() => offers.value ?? []),
    held,
    loading,
    failed,
    retry,
    reload,
    isHeld,
    take,
    spend,
  })
}
