import { refuse, VOID_TOKEN, type Body } from './route'
import { newId, state } from './state'

interface Session {
  managerId: string
  belongsTo(organId: string): boolean
  /** The organisation that the account has changed to. */
  organId?: string
}

const sessions = state((): Record<string, Session> => ({}))

/** A new `Token` of the merchant service, which the wallet service knows too. */
export function signIn(managerId: string, belongsTo: Session['belongsTo'], organId?: string) {
  const Token = `saas-${newId()}`
  sessions[Token] = { managerId, belongsTo, organId }
  return Token
}

/** As if all had slept for a night. */
export function endSessions() {
  for (const Token in sessions) delete sessions[Token]
}

export const sessionOf = ({ Token }: Body) => sessions[Token] ?? refuse('登录已失效，请重新登录', VOID_TOKEN)
