/*
 * Describes two records that each name their tour by id: the notes on booking and the ways to get
 * there, with directions by car and by bus.
 */
import { plainTexts, record, texts } from '@/common/model/record'

/** What to know before booking; the texts are HTML. */
export const TmBookKnow = record({
  ...plainTexts('tm_bk_ID', 'tm_bk_TourID'),
  ...texts('tm_bk_OpenTime', 'tm_bk_SpecialPolicy', 'tm_bk_Remind', 'tm_bk_HappyNotice', 'tm_bk_TicketSay'),
  ...texts('tm_bk_ReturnRule', 'tm_bk_SpecialMessage'),
})

export const TmTransportMessage = record({
  ...plainTexts('tm_tm_ID', 'tm_tm_TourID'),
  ...texts('tm_tm_Drive', 'tm_tm_Bus', 'tm_tm_Address', 'tm_tm_IsDelete'),
})
