/*
 * Declares an area by three keys, its id kept as text.
 */
import { record, texts, type RecordOf } from './record'

export const CountryInfo = record(texts('sm_af_AreaID', 'sm_af_AreaName', 'sm_af_FirstLetter'))
export type CountryInfo = RecordOf<typeof CountryInfo>
