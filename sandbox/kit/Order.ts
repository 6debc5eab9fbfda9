type Texts<Key extends string> = Record<Key, string>

type Person = Partial<Texts<'Name' | 'Telephone' | 'CertNo' | 'UserId'>>

/** One ticket, seat, room or fee of an order. `Price` is fen. */
export type Line = Person &
  Texts<'Id' | 'TypeName' | 'TypeCount' | 'Price' | 'GetState' | 'UseState'> &
  Partial<Texts<'TypeId' | 'GoodStyleId' | 'UseDate' | 'UseDateTo' | 'HourRuleId' | 'RoomId' | 'GetTime'>> &
  Partial<Texts<'TickType' | 'TickTypeName' | 'TickGetNo'>> &
  Partial<Texts<'LineName' | 'DepatureTime' | 'FromSiteName' | 'ReachSiteName'>>

/** An order of any business, as the services write it: every value is a text, and amounts are fen. */
export type Order = Texts<'oi_ID' | 'oi_OrderID' | 'oi_UserInfoID' | 'oi_OrderName' | 'oi_OrderTypeID'> &
  Texts<'oi_OrderStatus' | 'oi_OutStatus' | 'oi_useState' | 'oi_IsDelete' | 'oi_commentState'> &
  Texts<'oi_Number' | 'oi_SellMoney' | 'sum_price' | 'oi_UseTime' | 'oi_CreateTime'> &
  Partial<Texts<'oi_AgentInfoID' | 'StoreFrontId' | 'out_order_id' | 'isBook' | 'oi_GetGoodType' | 'deposit'>> &
  Partial<Texts<'name' | 'telephone' | 'buyer_card_type' | 'buyer_card_no' | 'discount_id'>> &
  Partial<Texts<'pay_time' | 'PayWayName' | 'evidence_code' | 'CheckCode' | 'oi_FailedReason'>> &
  Partial<Texts<'UserChose' | 'reachTime' | 'pre_reach_date' | 'pre_leave_date'>> &
  Partial<Texts<'FromAddress' | 'RecieveAddress' | 'PostCode' | 'AddressId' | 'ExpressNo'>> & {
    OrderDetailList: Line[]
    TourPersonList?: Person[]
    tradeInfo?: Record<string, string | undefined>
    DiscountData?: { UseMoney?: string }
  }

/** What a business says of a new order; the rest is the same for all. */
export type Draft = Partial<Order>
