import { noteChange, onChange } from '@/common/http/changes'
import { isDeleted, lookUpOrder } from '@/common/http/GoHttpUtils'
import { orNone, outcomeOf } from '@/common/http/outcome'
import type { OrderInfo } from '@/common/model/OrderInfo'
import { useScreen } from '@/common/navigation/screen'
import { useNewest } from '@/common/widget/list/useLoad'
import { computed, onScopeDispose, reactive, shallowRef } from 'vue'
import type { Offer } from '../model/businesses'
import { offersOf } from '../model/rules'
import { isUnpaid } from '../model/states'
import { perform, type Change } from './perform'

export type OrderDetails = ReturnType<typeof useOrderDetails>['details']

/** What every details screen does. It closes with `true` once the user has changed the order. */
export function useOrderDetails(listed: OrderInfo, emit: (event: 'close', changed?: true) => void) {
  const order = shallowRef(listed)
  const offers = computed(() => offersOf(order.value, 'details'))
  const run = useNewest(refresh)
  const { isOnTop } = useScreen()
  // Cancelled elsewhere, an order may not be found any more. What is paid for stays: its code may be in use at the gate.
  // So does what has a question open, whose answer is looked up by itself.
  onChange('orders', () => refresh(lookUp, () => isUnpaid(order.value) && isOnTop.value && emit('close')))
  // What the merchant has done meanwhile is news to the list too.
  onScopeDispose(() => order.value === listed || noteChange('orders'))

  const act = (offer: Offer, seen = order.value) => follow(perform(offer, seen))

  /** Also for what acts on one line: `follow(continueReside(room))`. */
  async function follow(change: Change) {
    if ((await outcomeOf(change)) === 'done') emit('close', true)
  }

  const lookUp = () => lookUpOrder(listed.oi_ID)

  function refresh(look = lookUp, onMissing = () => {}) {
    return run(look, (found) => {
      const now = found?.find(({ oi_OrderID }) => oi_OrderID === listed.oi_OrderID)
      if (!now) return found && onMissing()
      order.value = now
      if (isDeleted(now)) emit('close')
    })
  }

  /** Tells when no reply comes. */
  const pull = () => refresh(() => orNone(lookUp()))

  const details = reactive({
    order,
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
