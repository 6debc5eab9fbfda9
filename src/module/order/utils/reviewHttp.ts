/*
 * Gets the score types for a kind of order and sends the finished review back under them. The
 * entries that `getCommentType` reads are also what `addComment` takes as its scores, so a score
 * travels with the ID of its type.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { token } from '@/common/http/fields'
import { lookAtOrder } from '@/common/http/GoHttpUtils'
import { request } from '@/common/http/request'
import { write } from '@/common/http/write'
import type { OrderInfo } from '@/common/model/OrderInfo'
import { present } from '@/common/utils/text'
import { CommentTypeInfo } from '../model/CommentTypeInfo'
import { isReviewed } from '../model/states'

/** What a review of this type of order scores. */
export const getCommentType = (orderType?: string) =>
  request({
    path: 'CommentType/Select',
    body: { token: token(), ts_ct_System: orderType, ts_ct_ID: '', ts_ct_Name: '' },
    needsUser: true,
    read: getList(CommentTypeInfo),
  })

/**
 * A score that `present` does not find goes out as '0', so each type passed in keeps its entry.
 * Pictures 'a' and 'b' are sent as the one text 'a,b'.
 */
export const addComment = (scores: CommentTypeInfo[], pictures: string[], content: string, order: OrderInfo) =>
  write({
    path: 'Comment/Insert',
    body: {
      commentScoreJson: scores.map(({ ts_ct_ID, ts_ct_Name, ts_cs_Score }) => ({
        ts_cs_ScoreTypeID: ts_ct_ID,
        ts_ct_Name,
        ts_cs_Score: present(ts_cs_Score) ?? '0',
      })),
      data: { ts_ct_GoodID: order.oi_ID, ts_ct_Content: content, ts_ct_Image: pictures.join(',') },
      token: token(),
    },
    needsUser: true,
    loading: '正在提交...',
    toast: 'always',
    changes: 'orders',
    // Whether the review got through is read from the order itself, by asking if it now counts as
    // reviewed.
    fate: () => lookAtOrder(order, isReviewed),
  })
