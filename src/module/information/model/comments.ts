/*
 * Models a comment on a post and a reply to a comment, with all their fields read as texts.
 */
import { record, texts, type RecordOf } from '@/common/model/record'

export const CommentInfo = record({
  ...texts('Row', 'ps_c_Id', 'ps_c_UserId', 'ps_c_UserHeadPortrait', 'ps_c_UserName', 'ps_pc_Id', 'ps_c_Content'),
  ...texts('ps_c_Time'),
})
export type CommentInfo = RecordOf<typeof CommentInfo>

/**
 * Carries two links: ps_c_Id for the comment it answers and ps_pc_Id for the post.
 */
export const ReplyInfo = record({
  ...texts('Row', 'ps_r_Id', 'ps_c_Id', 'ps_r_UserId', 'ps_r_UserHeadPortrait', 'ps_r_UserName', 'ps_r_Content'),
  ...texts('ps_pc_Id'),
})
export type ReplyInfo = RecordOf<typeof ReplyInfo>
