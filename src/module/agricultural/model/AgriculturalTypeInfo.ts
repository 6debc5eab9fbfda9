/*
 * Describes a shop type whose seven fields are all texts.
 */
import { record, texts } from '@/common/model/record'

export const AgriculturalTypeInfo = record(texts('Id', 'OrganId', 'Name', 'TypeCode', 'IsHiddlePOS', 'PId', 'LogoUrl'))
