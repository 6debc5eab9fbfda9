import { Constant } from '@/common/constant/Constant'
import { renewLocation } from '@/common/constant/freshLocation'
import type { BaseHttpRep } from '@/common/http/BaseHttpRep'
import { isVoid, RUN_OUT } from '@/common/http/exchange'
import { repeatLogin, trustLogin } from '@/common/http/login'
import { renewLogin } from '@/common/http/newToken'
import { NoReply } from '@/common/http/NoReply'
import { Refused } from '@/common/http/outcome'
import { sharedLogin } from '@/common/http/sharedLogin'
import { pause } from '@/common/navigation/flow'
import { reopenSos } from '@/common/page/openSos'
import { openLogin } from '@/common/page/session'
import { AN_HOUR } from '@/common/utils/dates'
import { toast } from '@/common/utils/toast'
import { isCurrent, type RaisedAlarm } from '../model/RaisedAlarm'
import { InsertAlarm, type AlarmKind } from './goHttp'

/** On one screen for all alarms that wait. A login by code makes the home anew, and the telephone must stay at hand. */
const loginByHand = sharedLogin(() => openLogin().finally(reopenSos))

/** The dialog may be open before there is a user. */
async function waitForUser(isUnseen: boolean) {
  if (!Constant.userInfo) await repeatLogin({ toast: isUnseen ? 'never' : undefined })
  if (!Constant.userInfo && !isUnseen) await loginByHand.get()
}

/** Whoever leaves the login form by the home key gives the alarm up, though a login may come the next day. */
async function inTime<T>(alarm: RaisedAlarm, wait: Promise<T>) {
  const result = await Promise.race([wait, pause(AN_HOUR)])
  if (!isCurrent(alarm) || !Constant.userInfo) throw new Refused()
  return result
}

/** A gateway's refusal is an answer here: the desk has not got the alarm, and the login may be the reason. */
const orTurnedAway = (error: NoReply) => (error.status! < 500 ? error : Promise.reject(error))

const hasRunOut = (reply: BaseHttpRep | NoReply) =>
  reply instanceof NoReply ? reply.status === 401 || reply.status === 403 : isVoid(reply)

const isAccepted = (reply: BaseHttpRep | NoReply) => !(reply instanceof NoReply) && reply.resultcode === '200'

/** A repeat gives nobody away who hides, and whoever is on the phone is shown no login screen. */
export function sendAlarm(kind: AlarmKind, alarm: RaisedAlarm) {
  const isUnseen = alarm.tries > 1 || kind === 'telephone'
  return bring(kind, alarm, isUnseen).catch((error) => Promise.reject(Object.assign(error, { told: isUnseen })))
}

/**
 * Brings an alarm to the desk, and answers like a `request`. The first try, and the first repeat that is refused, renew
 * the login whatever the reason, and are sent once more. So does a later one that is refused for another reason.
 */
async function bring(kind: AlarmKind, alarm: RaisedAlarm, isUnseen: boolean) {
  await inTime(alarm, Promise.all([renewLocation(), waitForUser(isUnseen)]))
  const sender = Constant.userInfo!
  const ask = () => InsertAlarm(kind).catch(orTurnedAway)
  let reply = await ask()
  // A gateway may say so for a moment only, and a login form would hold up whoever hides.
  if (hasRunOut(reply) && !isUnseen) reply = await ask()
  if (!isAccepted(reply) && alarm.hasRunOut !== hasRunOut(reply)) {
    const needsForm = hasRunOut(reply) && !isUnseen
    const reason = reply instanceof NoReply ? RUN_OUT : reply.resultcontent
    const isRenewed = await inTime(alarm, renewLogin(sender, needsForm ? reason : undefined))
    if (needsForm && !isRenewed) throw new Refused()
    if (isRenewed || reply instanceof NoReply) reply = await ask()
  }
  if (alarm.tries > 1) alarm.hasRunOut = hasRunOut(reply)
  if (!hasRunOut(reply)) trustLogin()
  if (reply instanceof NoReply) throw reply
  if (isAccepted(reply)) return true
  if (!isUnseen) toast(reply.resultcontent)
}
