import { isDeleted, lookUpOrder } from '@/common/http/GoHttpUtils'
import { orNone } from '@/common/http/outcome'
import type { OrderInfo } from '@/common/model/OrderInfo'
import { onBack } from '@/common/navigation/screen'
import { useNewest } from '@/common/widget/list/useLoad'
import { computed, reactive, shallowRef } from 'vue'
import type { Offer } from '../model/businesses'
import { offersOf } from '../model/rules'
import { perform, type Change } from './perform'

export type OrderDetails = ReturnType<typeof useOrderDetails>['details']

/** The row number is the reply's, not the order's. */
const contentOf = (order: OrderInfo) => JSON.stringify({ ...order, Row: undefined })

/**
 * What every details screen does. It closes with `true` when the order is no longer as it was listed,
 * with `false` when it may be, unseen, and else without an answer.
 */
export function useOrderDetails(listed: OrderInfo, emit: (event: 'close', changed?: boolean) => void) {
  const order = shallowRef(listed)
  const offers = computed(() => offersOf(order.value, 'details'))
  const run = useNewest(refresh)
  let isInDoubt = false

  const act = (offer: Offer) => follow(perform(offer, order.value))

  /** Also for what acts on one line: `follow(continueReside(room))`. */
  async function follow(change: Change) {
    const answer = await orNone(change)
    if (answer === true) emit('close', true)
    if (!answer) await refresh()
  }

  const lookUp = () => lookUpOrder(listed.oi_ID)

  function refresh(look = lookUp) {
    isInDoubt = true
    return run(look, (found) => {
      const now = found?.[0]
      if (!now) return
      if (isDeleted(now)) return emit('close', true)
      order.value = now
      isInDoubt = false
    })
  }

  /** Tells when no reply comes. */
  const pull = () => refresh(() => orNone(lookUp()))

  onBack(() => emit('close', contentOf(order.value) !== contentOf(listed) || (isInDoubt ? false : undefined)))

  const details = reactive({
    /** Deleting stands apart, in the title bar. */
    deletion: computed(() => offers.value.find(({ action }) => action === 'delete')),
    buttons: computed(() => offers.value.filter(({ action }) => action !== 'delete')),
    act,
    follow,
    refresh,
    pull,
  })
  return { order, details }
}
