import { lookAtOrder } from '@/common/http/GoHttpUtils'
import type { OrderDetailList, OrderInfo } from '@/common/model/OrderInfo'

/** Whether a change has reached one ticket or room, by its line as it is now. */
export const lookAtLine = (order: OrderInfo, { Id }: OrderDetailList, shows: (line: OrderDetailList) => boolean) =>
  lookAtOrder(order, ({ OrderDetailList: lines = [] }) => lines.some((line) => line.Id === Id && shows(line)))
