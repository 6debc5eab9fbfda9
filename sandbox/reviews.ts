/*
 * Lists what can be scored for a type of order and stores a review of an own, completed order. The
 * ids offered for scoring are worked out again on submission, so a score for another type of order
 * is refused. A stored review marks its order, which prevents a second one.
 */
import { uploaded } from './files'
import { ownOrder } from './kit/orders'
import { ok, refuse, route, type Body } from './kit/route'
import { state } from './kit/state'
import { dateTime } from './kit/time'
import { userOf } from './kit/users'

/** What is scored, by type of order. */
const ASPECTS: Record<string, string[]> = {
  1: ['口味', '环境', '服务'],
  2: ['位置', '设施', '服务', '卫生'],
  3: ['行程安排', '导游服务', '餐饮住宿'],
  4: ['景色', '趣味', '性价比'],
  8: ['商品质量', '物流速度', '服务态度'],
  32: ['准点', '车况', '服务'],
  2048: ['进出便捷', '收费合理'],
  4096: ['服务态度', '办事效率'],
}

export const reviews = state(() => [] as Body[])

/**
 * The id is the type times 10 plus the position, so type 32 gives 320 to 322. An unknown type
 * gives an empty list.
 */
const aspectsOf = (ts_ct_System: string) =>
  (ASPECTS[ts_ct_System] ?? []).map((ts_ct_Name, index) => ({
    ts_ct_ID: Number(ts_ct_System) * 10 + index,
    ts_ct_System,
    ts_ct_Name,
    ts_cs_Score: null,
  }))

route('main/CommentType/Select', ({ body }) => {
  userOf(body)
  return ok(aspectsOf(body.ts_ct_System))
})

route('main/Comment/Insert', ({ body }) => {
  const { commentScoreJson: scores, data = {} } = body
  const order = ownOrder(body, ({ oi_ID }) => oi_ID === data.ts_ct_GoodID)
  if (order.oi_OrderStatus !== '1' || order.oi_useState !== '2') refuse('订单完成后才能点评')
  if (order.oi_commentState !== '0') refuse('该订单已点评')
  if (!Array.isArray(scores) || typeof data.ts_ct_Image !== 'string') refuse('点评内容有误')

  const known = aspectsOf(order.oi_OrderTypeID).map(({ ts_ct_ID }) => String(ts_ct_ID))
  // Scores are strings holding whole numbers from 0 to 5: '4' and '4.0' pass, '4.5' does not.
  for (const { ts_cs_ScoreTypeID, ts_cs_Score } of scores)
    if (!known.includes(ts_cs_ScoreTypeID) || !/^[0-5](\.0)?$/.test(ts_cs_Score)) refuse('评分有误')

  // Splitting empty text would give one empty address, hence the check.
  const pictures = data.ts_ct_Image ? data.ts_ct_Image.split(',').map(uploaded) : []
  reviews.unshift({ orderId: order.oi_ID, content: data.ts_ct_Content, pictures, scores, time: dateTime() })
  order.oi_commentState = '1'
  return ok(null, '点评成功')
})
