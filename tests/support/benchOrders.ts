import { takeOrders } from '../../sandbox/kit/orders'

// The orders of BookingBench. Journeys share their worker's sandbox, where a form has one maker.
takeOrders(
  (form) => form.SysType === 'bench',
  ({ price }) => ({ oi_SellMoney: price }),
)
