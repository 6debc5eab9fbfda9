import { shallowRef } from 'vue'
import { currentOwner, inBackground, whileOpen } from '../navigation/flow'
import type { Json } from '../utils/json'
import { token, userId } from './fields'
import type { Body } from './HttpUtil'

export type Session = { Token?: string }

export interface Manner {
  /** When the service's message is toasted; on a refusal unless given. */
  toast?: 'refusal' | 'always' | 'never'
}

/** What a request needs of a `sharedLogin`. */
export interface FurtherLogin {
  get(manner: Manner): Promise<Session | undefined>
  renew(old: Session | undefined, manner: Manner): Promise<Session | undefined>
}

/** What is asked, with the token of the further login that it needs. */
export const under = <A extends { login?: FurtherLogin; body?: Body }>(ask: A, session?: Session): A =>
  ask.login ? { ...ask, body: { ...(ask.body as Json), Token: session?.Token ?? '' } } : ask

/**
 * A login to a further service, made once for all who ask, whichever page closes, and for one user alone. Its `manner`
 * is that of the first who asks.
 */
export function sharedLogin<S, M = unknown>(logIn: (manner?: M) => Promise<S | undefined>) {
  const made = shallowRef<{ user: string; session: S }>()
  /** By the user's token: one that was tried with an old token says nothing about the new one. */
  const attempts = new Map<string, Promise<S | undefined>>()

  /** Who asks waits for no silent attempt: it renews no login of the user's, and keeps its refusal to itself. */
  const keyNow = () => (currentOwner().isUnasked ? `${token()} unseen` : token())
  const underWay = () => attempts.get(token()) ?? attempts.get(keyNow())

  const current = () => (made.value?.user === userId() ? made.value.session : undefined)

  function start(manner?: M) {
    const [user, key] = [userId(), keyNow()]
    const attempt = inBackground(() => logIn(manner))
      .then((session) => {
        if (user !== userId()) return undefined
        if (session) made.value = { user, session }
        return session
      })
      .finally(() => attempts.delete(key))
    attempts.set(key, attempt)
    return attempt
  }

  /** For all who were refused with the `old` one, which stands until there is another. */
  async function renew(old?: S, manner?: M) {
    const session = current()
    return session && session !== old ? session : whileOpen(underWay() ?? start(manner))
  }

  return {
    /** Reactive; none until the login has succeeded. */
    get current() {
      return current()
    },
    /** Ends as `logIn` does. After a failure the next call tries anew. */
    get: (manner?: M) => renew(undefined, manner),
    renew,
  }
}
