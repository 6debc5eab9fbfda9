import { CityBean } from '@/common/model/CityBean'
import { list, record, text, texts, type RecordOf } from '@/common/model/record'

/** A city without an id has no home, and one without a name cannot be shown. */
const usableCity = {
  ...CityBean,
  read(json: unknown) {
    const city = CityBean.read(json)
    return city?.sm_af_AreaName && city.sm_af_AreaID !== undefined ? city : undefined
  },
}

/** The hot cities and all cities by letter. Read from the whole reply, not from its `data`. */
export const CityOrHot = record({
  ...texts('resultcode', 'resultcontent', 'Number'),
  HotCity: list(usableCity),
  data: list(record({ Name: text, Children: list(usableCity) })),
})
export type CityOrHot = RecordOf<typeof CityOrHot>
