/*
 * Reads the one field of this reply, a count kept as text.
 */
import { record, text } from '@/common/model/record'

export const MemberNumber = record({ safe_traf_count: text })
