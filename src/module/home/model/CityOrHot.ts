import { CityBean } from '@/common/model/CityBean'
import { list, record, text, texts, type RecordOf } from '@/common/model/record'

/** The hot cities and all cities by letter. Read from the whole reply, not from its `data`. */
export const CityOrHot = record({
  ...texts('resultcode', 'resultcontent', 'Number'),
  HotCity: list(CityBean),
  data: list(record({ Name: text, Children: list(CityBean) })),
})
export type CityOrHot = RecordOf<typeof CityOrHot>
