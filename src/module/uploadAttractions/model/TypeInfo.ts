import { integer, list, record, text } from '@/common/model/record'

const Children = record({ value: integer, label: text })

/** A type of attraction, with its subtypes. */
export const TypeInfo = record({ value: integer, label: text, children: list(Children) })
