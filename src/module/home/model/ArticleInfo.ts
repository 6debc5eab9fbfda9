/*
 * Describes an article, with each field read as text, the audit time included.
 */
import { record, texts, type RecordOf } from '@/common/model/record'

export const ArticleInfo = record(
  texts('Id', 'Title', 'Picture', 'AuthorId', 'AuthorName', 'AuditTime', 'AgentId', 'AgentName', 'Content'),
)
export type ArticleInfo = RecordOf<typeof ArticleInfo>
