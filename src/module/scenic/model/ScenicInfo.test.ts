/*
 * Checks how scenic data is read and sent back: which of two ticket lists wins, the exact JSON of
 * a ticket, and which tickets a group picks.
 */
import { expect, test } from 'vitest'
import { ScenicInfo } from './ScenicInfo'
import { tickTypes } from './TickTypeGroupInfo'
import { TmTourSiteTicketTypeMX } from './TmTourSiteTicketTypeMX'

// An empty first list still wins over a filled second one, since only null or a missing list is
// replaced; with neither list the result stays undefined.
test.each([
  [{ tm_TourSite_TicketTypeMX: [{ Id: 1 }], TickTypeList: [{ Id: 2 }] }, ['1']],
  [{ tm_TourSite_TicketTypeMX: [], TickTypeList: [{ Id: 2 }] }, []],
  [{ tm_TourSite_TicketTypeMX: null, TickTypeList: [{ Id: 2 }] }, ['2']],
  [{}, undefined],
])('the tickets of %j are %j', (json, ids) => {
  expect(ScenicInfo.fromJson(json).tm_TourSite_TicketTypeMX?.map(({ Id }) => Id)).toEqual(ids)
})

test('a ticket goes back to the service with its eleven keys in order', () => {
  const ticket = TmTourSiteTicketTypeMX.fromJson({ SalesPrice: 2050, Id: 7, Stock: 3 })
  // `Stock` is not among the keys and drops out, 2050 becomes "2050", and a missing value goes out
  // as the text "null", except for `Name`, which is a real null.
  expect(JSON.stringify(TmTourSiteTicketTypeMX.toJson(ticket))).toBe(
    '{"Id":"7","Name":null,"CardType":"null","OrderId":"null","DataType":"null","PrintModelId":"null",' +
      '"SalesPrice":"2050","DayUseCount":"null","CanUseDay":"null","ChildrenNumber":"null","BookingDays":"null"}',
  )
})

test('a group has the tickets that it names and that exist, in its own order', () => {
  const tickets = TmTourSiteTicketTypeMX.fromJsonList([{ Id: 1 }, { Id: 2 }, { Id: 3 }])
  // No ticket has the ID '9', so it is skipped, and '3' stays ahead of '1'.
  const group = { Id: '1', TickType: '1', TickArry: ['3', '9', '1'] }
  expect(tickTypes(group, tickets).map(({ Id }) => Id)).toEqual(['3', '1'])
})
