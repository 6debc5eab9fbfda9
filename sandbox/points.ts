/*
 * Keeps a ledger of points and answers the calls that read it or stake points for an award. A
 * balance is not stored: it is the sum of a user's entries, in which stakes are negative. The
 * award calls find stakes by entry type and by the month of their time, so a new entry changes the
 * balance, the history and the award state together.
 */
import { inTurn, past } from './earnings/past'
import { askerOf, own } from './earnings/pots'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { dateTime } from './kit/time'
import { checkOperator, userOf } from './kit/users'

const STAKE = 100
const RULES = ['每消费1元得1积分；', '成功推广1位好友得50积分；', `每次献奖扣除${STAKE}积分，按月排位发奖。`]
const [SPENDING, REFERRING, REVIEWING, AWARD] = ['消费积分', '推广积分', '点评积分', '献奖扣除']
/**
 * Ids are the positions counted from 1, as strings. Reordering the names changes what a requested
 * type id selects.
 */
const TYPES = [SPENDING, REFERRING, REVIEWING, AWARD].map((name, index) => ({
  sm_ust_ID: String(index + 1),
  sm_ust_Name: name,
}))

/**
 * Shortens a time to its month: '2031-07-14 09:30' becomes '203107', the form in which TermId is
 * compared.
 */
const termOf = (time: string) => time.slice(0, 7).replace('-', '')
const anEntry = (type: string, score: number, time: string) => ({
  sm_usd_ID: newId(),
  sm_ust_Name: type,
  sm_usd_Score: score,
  sm_usd_CreateTime: time,
})

/** The ready account took part twice last month. */
const lastMonth = () => [3, 12].map((days) => dateTime(-Number(dateTime().slice(8, 10)) - days))

const entries = state(() => [
  ...past(23, 4, (index, time) => anEntry(SPENDING, inTurn(index, 120, 65, 38, 91, 24), time)),
  ...past(10, 7, (_, time) => anEntry(REFERRING, 50, time)),
  ...past(2, 0, (index) => anEntry(AWARD, -STAKE, lastMonth()[index]!)),
])

const scoreOf = (userId: string) =>
  entries.filter(({ UserId }) => UserId === userId).reduce((sum, entry) => sum + entry.sm_usd_Score, 0)

/**
 * The term is the one the caller asks for, not the current one. AwardScore is given as a positive
 * stake although the entry holds -100.
 */
const awardsOf = (body: Body, key: string) =>
  own(entries, body, key)
    .filter((entry) => entry.sm_ust_Name === AWARD && termOf(entry.sm_usd_CreateTime) === body.TermId)
    .map(({ Id, sm_usd_CreateTime }) => ({ Id, TermId: body.TermId, AwardScore: STAKE, CreateTime: sm_usd_CreateTime }))

/**
 * Runs the operator check ahead of the answer, so handlers registered here need not repeat it.
 */
const operatorRoute = (path: string, answer: (body: Body) => object) =>
  route(`main/${path}`, ({ body }) => {
    checkOperator(body)
    return answer(body)
  })

operatorRoute('TradeScore/SelectSingleScore', (body) => ok({ sm_ts_Score: scoreOf(askerOf(body, 'userCode')) }))

// A notice type other than the rules gives an empty page, not a refusal.
operatorRoute('Notice/Select', (body) =>
  paged(body.nm_no_Type === '积分规则' ? RULES.map((nm_no_Title) => ({ nm_no_Title })) : [], body),
)

operatorRoute('UserScoreType/Select', (body) => paged(TYPES, body))

operatorRoute('UseScoreDetail/Select', (body) => {
  const type = TYPES.find(({ sm_ust_ID }) => sm_ust_ID === body.scoreTypeID) ?? refuse('积分类型不存在')
  return paged(
    own(entries, body, 'userCode').filter(({ sm_ust_Name }) => sm_ust_Name === type.sm_ust_Name),
    body,
  )
})

operatorRoute('UseScoreDetail/UserTermState', (body) => ok(awardsOf(body, 'UserId').length ? '1' : '0'))

operatorRoute('UseScoreDetail/UserTradeScore', (body) => paged(awardsOf(body, 'userCode'), body))

// The term and the balance are checked before anything is written. A balance of exactly 100 is
// enough; with 150, one stake leaves 50 and the next is refused.
operatorRoute('UseScoreDetail/AddAward', (body) => {
  const UserId = userOf(body).profile.sm_ui_ID
  if (body.TermId !== termOf(dateTime())) refuse('不在本期献奖时间内')
  if (scoreOf(UserId) < STAKE) refuse('积分不足')
  // Goes to the front of the ledger, with the owner's id that `scoreOf` filters by.
  entries.unshift({ Id: newId(), UserId, ...anEntry(AWARD, -STAKE, dateTime()) })
  return ok(null, '献奖成功')
})
