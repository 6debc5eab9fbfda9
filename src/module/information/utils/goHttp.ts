/*
 * Reads a merchant's posts, their categories, comments and replies, and sends comments, replies
 * and praise. Reads go through select, which adds the token and answers a list; writes go through
 * insert, which needs a signed-in user. When it is unclear whether a comment or reply arrived, its
 * fate fetches the first page again and looks for it there.
 */
import { Constant } from '@/common/constant/Constant'
import { getList } from '@/common/http/BaseHttpRep'
import { operator, token, userId } from '@/common/http/fields'
import { lookForNew, type Fate } from '@/common/http/lookUp'
import { request } from '@/common/http/request'
import { write } from '@/common/http/write'
import type { Model } from '@/common/model/record'
import type { Json } from '@/common/utils/json'
import { CommentInfo, ReplyInfo } from '../model/comments'
import { InformationMessageInfo, InformationMessageTypeInfo } from '../model/posts'

export const PAGE_SIZE = 10

/**
 * The body is spread after the token, so a token inside the body would replace the shared one.
 */
const select = <T>(model: Model<T>, path: string, body: Json) =>
  request({ path, body: { token: token(), ...body }, read: getList(model) })

export const getInformationMessage = (page: number, tradeId: string, tradeType: string) =>
  select(InformationMessageInfo, 'PublishingContent/GetTradePublish', {
    sysType: '0',
    tradeType,
    tradeId,
    rows: PAGE_SIZE,
    page,
  })

/**
 * There is no paging here: up to 100 categories are asked for at once.
 */
export const getInformationMessageType = (tradeId: string) =>
  select(InformationMessageTypeInfo, 'CustomType/Select', {
    ps_ct_UserId: tradeId,
    ps_ct_Id: '',
    ps_ct_Name: '',
    ps_ct_Date: '',
    rows: '100',
    page: '1',
  })

/**
 * Asks for a single post by its id, yet the answer is still a list, so the caller has to take its
 * first entry.
 */
export const SelectContentTos = (ps_pc_Id: string) =>
  select(InformationMessageInfo, 'PublishingContent/SelectContentTos', {
    UserId: userId(),
    ps_pc_Id,
    rows: '1',
    page: '1',
  })

const ANY_COMMENT = { ps_c_Id: '', ps_c_UserId: '', ps_c_UserHeadPortrait: '', ps_c_UserName: '', ps_c_Content: '' }

/**
 * InsertCommentTo also uses page 1 of this to look for the comment it has just sent.
 */
export const getCommentTo = (page: number, ps_pc_Id: string) =>
  select(CommentInfo, 'CommentTo/Select', { ...ANY_COMMENT, ps_pc_Id, rows: PAGE_SIZE, page })

/** Guests are shown no replies. */
export const SelectReply = async (
  page: number,
  { ps_c_Id, ps_pc_Id }: CommentInfo,
): Promise<ReplyInfo[] | undefined> =>
  Constant.userInfo ? select(ReplyInfo, 'Reply/Select', { ps_c_Id, ps_pc_Id, rows: PAGE_SIZE, page }) : []

/**
 * Without a fate, as for praise, nothing is looked up afterwards.
 */
const insert = (path: string, data: Json, fate?: () => Promise<Fate>) =>
  write({
    path,
    body: { ...operator(), token: token(), data },
    needsUser: true,
    loading: '正在提交数据...',
    toast: 'always',
    fate,
  })

/**
 * Sent along with a comment or reply and compared again when it is looked for, so both places have
 * to use the same form of the name.
 */
const userName = () => Constant.userInfo?.smUiName ?? ''

export const InsertCommentTo = (text: string, ps_pc_Id: string, before?: CommentInfo[]) =>
  insert(
    'CommentTo/Insert',
    {
      ps_c_UserId: userId(),
      ps_c_UserName: userName(),
      ps_c_Content: text,
      ps_c_UserHeadPortrait: '',
      ps_pc_Id,
    },
    () =>
      lookForNew(() => getCommentTo(1, ps_pc_Id), {
        before,
        key: 'ps_c_Id',
        // Name and text alone would also fit an earlier comment with the same words. The list from
        // before and the key ps_c_Id tell the two apart: if "好" was there with id 7, only another
        // id is new.
        isIt: (comment) => comment.ps_c_UserName === userName() && comment.ps_c_Content === text,
      }),
  )

/**
 * Takes both ids from the comment, so the reply hangs on that comment and on its post. The lookup
 * goes through SelectReply, which finds nothing for a guest; insert asks for a user first.
 */
export const InsertReply = (text: string, comment: CommentInfo, before?: ReplyInfo[]) =>
  insert(
    'Reply/Insert',
    {
      ps_r_UserId: userId(),
      ps_r_UserName: userName(),
      ps_r_Content: text,
      ps_r_UserHeadPortrait: '',
      ps_c_Id: comment.ps_c_Id,
      ps_pc_Id: comment.ps_pc_Id,
    },
    () =>
      lookForNew(() => SelectReply(1, comment), {
        before,
        key: 'ps_r_Id',
        isIt: (reply) => reply.ps_r_UserName === userName() && reply.ps_r_Content === text,
      }),
  )

/**
 * ps_tp_PraiseTyep says what ps_tp_PraiseId refers to: 0 for a post, 1 for a comment. ps_pc_Id is
 * the post in both cases, so praising comment 5 of post 9 sends 5, 1 and 9.
 */
const ToPraise = (ps_tp_PraiseId: string | undefined, ps_tp_PraiseTyep: 0 | 1, ps_pc_Id: string | undefined) =>
  insert('ToPraise/Insert', { ps_tp_UserID: userId(), ps_tp_PraiseId, ps_tp_PraiseTyep, ps_tp_Remarks: '', ps_pc_Id })

export const praisePost = (postId: string) => ToPraise(postId, 0, postId)

export const praiseComment = ({ ps_c_Id, ps_pc_Id }: CommentInfo) => ToPraise(ps_c_Id, 1, ps_pc_Id)
