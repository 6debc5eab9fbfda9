import { list, record, texts, type RecordOf } from './record'

const area = texts('sm_af_AreaID', 'sm_af_AreaName', 'sm_af_AreaPid', 'sm_af_FirstLetter')
const City = record({ ...area, children: list(record(area)) })

/** A province with its cities and their counties. Some cities have none. */
export const ProvinceCityCountyInfo = record({ ...area, children: list(City) })
export type ProvinceCityCountyInfo = RecordOf<typeof ProvinceCityCountyInfo>
