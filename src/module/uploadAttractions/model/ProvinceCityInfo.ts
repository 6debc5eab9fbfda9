/*
 * Defines the record of a region, with every field made by texts.
 */
import { record, texts } from '@/common/model/record'

export const ProvinceCityInfo = record(
  texts('ID', 'Code', 'Address', 'City', 'County', 'Pid', 'Name', 'Note', 'Remark', 'CreateTime', 'IsDelete'),
)
