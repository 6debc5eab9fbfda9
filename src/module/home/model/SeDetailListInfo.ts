import { record, texts } from '@/common/model/record'

/** A business of an area. */
export const SeDetailListInfo = record(
  texts('Id', 'Name', 'SysType', 'ProviceId', 'CityId', 'CountyId', 'CityName', 'Price', 'ImageUrl'),
)
