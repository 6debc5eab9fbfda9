import { effectScope, shallowRef, watch } from 'vue'
import { inBackground, whileOpen } from '../navigation/flow'
import { token, userId } from './fields'

/** A login to a further service, made once for all who ask, whichever page closes, and dropped with the user. */
export function sharedLogin<Session>(logIn: () => Promise<Session | undefined>) {
  const session = shallowRef<Session>()
  let attempt: Promise<Session | undefined> | undefined

  function start() {
    const mine: Promise<Session | undefined> = inBackground(logIn)
      .then((found) => (attempt === mine ? (session.value = found) : undefined))
      .finally(() => attempt === mine && !session.value && forget())
    return mine
  }

  function forget() {
    session.value = attempt = undefined
  }

  const get = () => whileOpen((attempt ??= start()))

  effectScope(true).run(() => watch([userId, token], forget, { flush: 'sync' }))

  return {
    /** Reactive; none until the login has succeeded. */
    get current() {
      return session.value
    },
    /** Ends as `logIn` does. After a failure the next call tries anew. */
    get,
    /** For all who were refused with the `old` one. */
    renew(old?: Session) {
      if (old && session.value === old) forget()
      return get()
    },
  }
}
