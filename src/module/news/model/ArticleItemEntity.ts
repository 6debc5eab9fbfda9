/*
 * Describes how an article is read from JSON, once as an entry of a list and once in full. Each
 * name stands for both the reader and the type derived from it, so a field added to the reader
 * appears in the type as well.
 */
import { record, texts, type RecordOf } from '@/common/model/record'

/**
 * `isTop` holds for the JSON value true alone; 1 or "true" reads as false.
 */
export const ArticleItemEntity = record({
  ...texts('ps_pc_Id', 'ps_pt_Title', 'ps_pt_AuthorName', 'ps_pt_HeadPortrait', 'ps_pt_Number', 'ps_pt_Picture'),
  ...texts('ps_pt_AuditTime', 'CommentQuantity', 'PraisePoints'),
  isTop: { read: (json) => json === true },
})
export type ArticleItemEntity = RecordOf<typeof ArticleItemEntity>

export const ArticleDetailEntity = record({
  ...texts('ps_pc_Id', 'ps_pt_AuditSituation', 'ps_pt_AuditTime', 'ps_pt_AuthorId', 'ps_pt_AuthorName'),
  ...texts('ps_pt_Content', 'ps_pt_HeadPortrait', 'ps_pt_Id', 'ps_pt_Number', 'ps_pt_Picture', 'ps_pt_Remarks'),
  ...texts('ps_pt_Source', 'ps_pt_Title', 'ps_pt_TopSet', 'praise', 'CommentQuantity', 'PraisePoints'),
})
export type ArticleDetailEntity = RecordOf<typeof ArticleDetailEntity>
