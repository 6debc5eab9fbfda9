import { getOrderList } from '@/common/http/GoHttpUtils'
import type { OrderInfo } from '@/common/model/OrderInfo'
import { onBack } from '@/common/navigation/screen'
import { useNewest } from '@/common/widget/list/useLoad'
import { computed, reactive, shallowRef } from 'vue'
import type { Offer } from '../model/businesses'
import { offersOf } from '../model/rules'
import type { Outcome } from './attempt'
import { perform } from './perform'

export type OrderDetails = ReturnType<typeof useOrderDetails>['details']

/** What every details screen does. It closes with `true` whenever the list under it has to look again. */
export function useOrderDetails(listed: OrderInfo, emit: (event: 'close', changed: boolean) => void) {
  const order = shallowRef(listed)
  const offers = computed(() => offersOf(order.value, 'details'))
  const run = useNewest()
  let listIsOutdated = false

  const act = (offer: Offer) => follow(perform(offer, order.value))

  /** Also for what acts on one line: `follow(continueReside(room))`. */
  async function follow(change: Promise<Outcome>) {
    const outcome = await change
    if (outcome === 'done') emit('close', true)
    if (outcome === 'failed') await refresh()
  }

  function refresh() {
    listIsOutdated = true
    return run(
      () => getOrderList(listed.oi_ID),
      (found) => {
        if (found?.[0]) order.value = found[0]
        else if (found) emit('close', true)
      },
    )
  }

  onBack(() => emit('close', listIsOutdated))

  const details = reactive({
    /** Deleting stands apart, in the title bar. */
    deletion: computed(() => offers.value.find(({ action }) => action === 'delete')),
    buttons: computed(() => offers.value.filter(({ action }) => action !== 'delete')),
    act,
    follow,
    refresh,
  })
  return { order, details }
}
