/*
 * Declares a city whose two area numbers are cut to integers beside plain texts.
 */
import { integer, record, text, type RecordOf } from './record'

export const CityBean = record({
  ownerID: text,
  sm_af_AreaID: integer,
  sm_af_FirstLetter: text,
  sm_af_AreaName: text,
  sm_af_AreaPid: integer,
  sm_af_ProviceName: text,
})
export type CityBean = RecordOf<typeof CityBean>
