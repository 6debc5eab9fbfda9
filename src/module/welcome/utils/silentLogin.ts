import { Constant } from '@/common/constant/Constant'
import { NoReply } from '@/common/http/NoReply'
import { orNone } from '@/common/http/outcome'
import { inBackground, whileOpen } from '@/common/navigation/flow'
import { networkOr } from '@/common/phone/connectivity'
import { ignore } from '@/common/utils/async'

/** A reply that was lost on its way is made up for before the home shows a guest's screens. */
const FIRST_PAUSE = 2000
const LONGEST_PAUSE = 5 * 60_000

/** Code that cannot be fetched is a connection that is missing. */
const failAsRequest = () => Promise.reject(new NoReply())

/**
 * Repeats the stored login. It may end long after the splash: a login or logout made meanwhile stands.
 * Who opens the app without a connection is logged in once there is one, and reads nothing of it; this waits for the
 * first try only.
 */
export async function silentLogin() {
  let account: string | undefined

  async function attempt() {
    const { repeatLogin, storedAccount } = await whileOpen(import('@/common/http/login').catch(failAsRequest))
    account ??= storedAccount()
    if (!Constant.userInfo && storedAccount() === account) await repeatLogin()
    return true
  }

  async function makeUpForIt() {
    let pause = FIRST_PAUSE
    do {
      // A network that has just come back may take a moment until it carries anything.
      pause = (await networkOr(pause)) ? FIRST_PAUSE : Math.min(2 * pause, LONGEST_PAUSE)
    } while (!(await attempt().catch(ignore)))
  }

  if (!(await orNone(attempt(), 'quietly'))) void inBackground(makeUpForIt)
}
