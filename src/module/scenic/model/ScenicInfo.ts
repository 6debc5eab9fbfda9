import { list, plainText, record, texts, type RecordOf } from '@/common/model/record'
import { InnerSite, TravelGoodList } from './attachments'
import { TmBookKnow, TmTransportMessage } from './notices'
import { SPOT_KEYS } from './ScenicItemEntity'
import { TickTypeGroupInfo } from './TickTypeGroupInfo'
import { TmTourSiteTicketTypeMX } from './TmTourSiteTicketTypeMX'

/** A scenic spot. The details, the tickets and their groups all come in this shape, each with its own keys. */
export const ScenicInfo = record(
  {
    ...SPOT_KEYS,
    ...texts('VRUrl', 'tm_tt_Name', 'tm_ts_ContryName', 'SortNo', 'ChoseBookTime', 'WritePersonInfo', 'WriteCertNo'),
    tm_ts_SuggestPrice: plainText,
    distance: plainText,
    IsRenling: plainText,
    tm_BookKnow: TmBookKnow,
    tm_TransportMessage: TmTransportMessage,
    TickTypeGroupList: list(TickTypeGroupInfo),
    tm_TourSite_TicketTypeMX: list(TmTourSiteTicketTypeMX),
    TickTypeList: list(TmTourSiteTicketTypeMX),
    tm_ts_Detailedintroductions: list(record(texts('Id'))),
    innerSite: list(InnerSite),
    TravelGoodList: list(TravelGoodList),
  },
  // The service sends the tickets under either name.
  (scenic) => {
    scenic.tm_TourSite_TicketTypeMX ??= scenic.TickTypeList
    scenic.TickTypeList = undefined
  },
)
export type ScenicInfo = RecordOf<typeof ScenicInfo>
