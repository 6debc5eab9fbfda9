/*
 * Describes a group by the IDs of its tickets and turns those into the tickets themselves. An ID
 * without a ticket adds nothing, and a group without `TickArry` gives an empty list.
 */
import { list, plainText, record, text, type RecordOf } from '@/common/model/record'
import type { TmTourSiteTicketTypeMX } from './TmTourSiteTicketTypeMX'

export const TickTypeGroupInfo = record({ Id: plainText, Name: text, TickType: plainText, TickArry: list(text) })
export type TickTypeGroupInfo = RecordOf<typeof TickTypeGroupInfo>

/** The tickets that a group names, in the group's order. */
export const tickTypes = ({ TickArry = [] }: TickTypeGroupInfo, tickets: TmTourSiteTicketTypeMX[]) =>
  TickArry.flatMap((id) => tickets.find(({ Id }) => Id === id) ?? [])
