import { list, plainText, record, texts } from '@/common/model/record'

const PersonLimitData = record({
  ...texts('DayCanSellCount', 'ToDayCount'),
  DetailList: list(record({ id: plainText })),
})

/** How many visitors a spot takes on a day. */
export const TicketsInfo = record({ personLimitData: PersonLimitData })
