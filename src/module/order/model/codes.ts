/** `oi_OrderTypeID` */
export const OrderType = {
  catering: '1',
  hotel: '2',
  travelAgency: '3',
  scenicArea: '4',
  shopping: '8',
  station: '32',
  parking: '2048',
  property: '4096',
} as const

/** `oi_OrderStatus` */
export const PayState = { unpaid: '0', paid: '1', lapsed: '2', voided: '3', refunded: '8' } as const

/** `oi_OutStatus` */
export const MerchantState = { awaiting: '0', confirmed: '1', turnedDown: '2' } as const

/** `oi_useState` of an order, `UseState` of a room */
export const UseState = { unused: '0', inUse: '1', used: '2' } as const

/** `GetState` of a line. A room is `taken` from check-in on. */
export const LineState = { normal: '0', taken: '1', checked: '2', voided: '3', refunded: '4' } as const
