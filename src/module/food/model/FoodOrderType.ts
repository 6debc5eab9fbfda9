import { list, listOrEmpty, plainText, record, text, texts, type RecordOf } from '@/common/model/record'

const Table = record(texts('Id', 'TableNumber', 'SeatNumber'))

/** `Number` counts its free places. */
const Area = record({ ...texts('Id', 'Name', 'Number'), Images: listOrEmpty(text), dataArray: listOrEmpty(Table) })

const Floor = record({ ...texts('Id', 'Name'), dataArray: listOrEmpty(Area) })

const TimeLevel = record({ ...texts('Id', 'StartTime', 'EndTime', 'TypeName'), dataArray: listOrEmpty(Floor) })
export type TimeLevel = RecordOf<typeof TimeLevel>

/** `u` is the date, in whatever form the service writes it. */
const NewDataTimeList = record({ u: text, dataArray: listOrEmpty(TimeLevel) })
export type BookableDate = RecordOf<typeof NewDataTimeList>

/** What can be booked: dates, their meal times, and the floors, areas and tables that are free then. */
export const FoodOrderType = record({
  // The texts match the dates by their place, so a missing one keeps its own.
  choseDateList: list(plainText),
  newDataTimeList: listOrEmpty(NewDataTimeList),
})

/** Every table of a meal time, with its whole name. */
export const tablesOf = (level?: TimeLevel) =>
  (level?.dataArray ?? []).flatMap((floor) =>
    floor.dataArray.flatMap((area) =>
      area.dataArray.map(({ Id, TableNumber }) => ({ Id, name: [floor.Name, area.Name, TableNumber].join('-') })),
    ),
  )
