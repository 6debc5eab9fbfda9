import { refuse, type Body } from '../kit/route'
import { state } from '../kit/state'
import { READY, userOf } from '../kit/users'

/** Each user's rewards, in fen. */
const pots = state((): Record<string, { freeMoney: number; CashedMoney: number; NoMakeMoney: number }> => ({
  [READY.id]: { freeMoney: 26_845, CashedMoney: 86_000, NoMakeMoney: 4_280 },
}))

export const potOf = (userId: string) => (pots[userId] ??= { freeMoney: 0, CashedMoney: 0, NoMakeMoney: 0 })

/** The id of the token's user. The body must name the same one under `key`. */
export function askerOf(body: Body, key: string) {
  const { sm_ui_ID } = userOf(body).profile
  return body[key] === sm_ui_ID ? sm_ui_ID : refuse('无权查看该用户的数据')
}

/** Of rows that carry their owner, those of the asking user. */
export function own<T extends { UserId: string }>(rows: T[], body: Body, key: string) {
  const asker = askerOf(body, key)
  return rows.filter(({ UserId }) => UserId === asker)
}
