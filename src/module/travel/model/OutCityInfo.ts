import { listOrEmpty, plainText, record, text, type RecordOf } from '@/common/model/record'

/** One city from which a tour departs. */
const GroupCityList = record({ ts_cc_Code: plainText, ts_cc_Name: text })
export type GroupCityList = RecordOf<typeof GroupCityList>

const Group = record({ GroupCityList: listOrEmpty(GroupCityList) })

/** The service groups the cities by their initials: A to G, H to N, O to T, U to Z. */
export const OutCityInfo = record({ ag: Group, nh: Group, ot: Group, uz: Group })

export const citiesOf = ({ ag, nh, ot, uz }: RecordOf<typeof OutCityInfo> = {}) =>
  [ag, nh, ot, uz].flatMap((group) => group?.GroupCityList ?? [])
