import { record, texts, type RecordOf } from '@/common/model/record'

/** A merchant's post. `praise` is "1" when the user has praised it. */
export const InformationMessageInfo = record({
  ...texts('ps_pc_Id', 'ps_pt_Id', 'ps_pt_Title', 'ps_pt_Number', 'ps_pt_Picture', 'ps_pt_AuthorId'),
  ...texts('ps_pt_HeadPortrait', 'ps_pt_AuthorName', 'ps_pt_AuditTime', 'ps_pt_Content', 'ps_pt_Source', 'AgentId'),
  ...texts('AgentName', 'ps_pt_AuditSituation', 'ps_pt_Remarks', 'ps_pt_TopSet', 'ps_ct_Id', 'praise'),
  ...texts('CommentQuantity', 'PraisePoints'),
})
export type InformationMessageInfo = RecordOf<typeof InformationMessageInfo>

/** A category of a merchant's posts. */
export const InformationMessageTypeInfo = record(texts('Row', 'ps_ct_Id', 'ps_ct_UserId', 'ps_ct_Name', 'ps_ct_Date'))
