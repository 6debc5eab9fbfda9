import type { OrderInfo } from '@/common/model/OrderInfo'
import { openWidget } from '@/common/navigation/shortcuts'

/** The restaurant, hotel or scenic spot of an order, whose type is also the key of its business. */
export const openListing = (order: OrderInfo) => openWidget(order.oi_OrderTypeID, order.oi_AgentInfoID)
