/*
 * Handles a user's alarms, the chat with the desk and the recordings sent with silent alarms. A
 * request first passes `profileOf` or `userOf`, then reads or changes the shared `alarms`,
 * `messages` and `recordings`. New alarms and chat messages are handed to the desk, which changes
 * the same lists later, so clients see its answers by asking again.
 */
import { uploaded } from './files'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { dateTime } from './kit/time'
import { userOf } from './kit/users'
import { alarms, anAlarm, recordings } from './sos/alarms'
import { answerAsDesk, attendTo, RESPONDER } from './sos/desk'
import { aUserMessage, messages } from './sos/messages'

/** A request names its user, who must be the token's. */
function profileOf(body: Body, id: string) {
  const { profile } = userOf(body)
  return profile.sm_ui_ID === id ? profile : refuse('用户信息不符')
}

/**
 * The records are the shared ones, not copies: what a caller sets on them changes `alarms`.
 */
function alarmsOf(body: Body, id: string) {
  const { sm_ui_ID } = profileOf(body, id)
  return alarms.filter(({ sm_al_UserID }) => sm_al_UserID === sm_ui_ID)
}

route('sos/Alarm/Insert', ({ body }) => {
  const { sm_al_usID, sm_al_IsSosType, sm_al_Longitude, sm_al_Latitude, sm_al_Address } = body.data
  const { sm_ui_ID } = profileOf(body, sm_al_usID)
  const alarm = anAlarm(sm_ui_ID, sm_al_IsSosType, { sm_al_Longitude, sm_al_Latitude, sm_al_Address })
  // Stored first, so that the alarm can be found by the status routes while the desk works on it.
  alarms.push(alarm)
  attendTo(alarm)
  return ok(null, '报警成功')
})

// The user's deleting a record takes no alarm from the desk.
route('sos/Alarm/SelectStatus', ({ body }) => ok(alarmsOf(body, body.sm_al_UserID)))

route('sos/Alarm/Select', ({ body }) => {
  const { sm_ui_Name, sm_ui_Phone } = userOf(body).profile
  const person = { sm_al_UserName: sm_ui_Name, sm_al_UserPhone: sm_ui_Phone, sm_al_ConnectTelePhone: sm_ui_Phone }
  // The caller chooses between kept ("0") and deleted ("1") records. `filter` makes a new array,
  // so the `reverse` below puts the newest first without turning `alarms` around.
  const kept = alarmsOf(body, body.sm_al_UserID).filter(({ sm_al_IsDelete }) => sm_al_IsDelete === body.sm_al_IsDelete)
  return paged(
    kept.reverse().map((alarm) => ({ ...alarm, ...person })),
    body,
  )
})

route('sos/Alarm/Delete', ({ body }) => {
  const own = alarmsOf(body, userOf(body).profile.sm_ui_ID)
  // Searched among the user's own alarms, so the id of someone else's is reported as not found.
  const alarm = own.find(({ sm_al_ID }) => sm_al_ID === body.data.sm_al_ID) ?? refuse('报警记录不存在')
  alarm.sm_al_IsDelete = '1'
  return ok()
})

route('sos/Alarm/DeleteMX', ({ body }) => {
  for (const alarm of alarmsOf(body, body.data.sm_al_UserID)) alarm.sm_al_IsDelete = '1'
  return ok()
})

route('sos/CustomerServiceReply/SelectChatMessageApp', ({ body }) => {
  const { sm_ui_HeadImage } = profileOf(body, body.userID)
  // `dateTime` takes an offset in days: 6 hours become -0.25.
  const since = dateTime(-body.hours / 24)
  // Times are compared as text, which works because they share one sortable format. The avatar is
  // chosen per message, since messages store only which side spoke.
  const shown = messages
    .filter(({ userId, sos_cm_CreateTime }) => userId === body.userID && sos_cm_CreateTime >= since)
    .map((it) => ({ ...it, sos_cm_HeadImage: it.sos_cm_Type === '0' ? RESPONDER.avatar : sm_ui_HeadImage }))
  return paged(shown.reverse(), body)
})

route('sos/CustomerServiceReply/UpdateRead', ({ body }) => {
  profileOf(body, body.sos_csr_UserID)
  return ok()
})

route('sos/CustomerServiceReply/DeleteChatAll', ({ body }) => {
  const { sm_ui_ID } = profileOf(body, body.userID)
  // Emptied and refilled in place, because the desk pushes to this same array. The messages to
  // keep are picked before `splice` removes anything.
  messages.splice(0, Infinity, ...messages.filter(({ userId }) => userId !== sm_ui_ID))
  return ok()
})

route('sos/ResourceRecord/Insert', ({ body }) => {
  const { sos_rr_UserID, sos_rr_Type: type, sos_rr_Content, sos_rr_IsChatType, sos_rr_Times } = body.data
  const userId = profileOf(body, sos_rr_UserID).sm_ui_ID
  // Text is kept as sent; for the other types the content is an address and goes through
  // `uploaded`.
  const content = type === '3' ? sos_rr_Content : uploaded(sos_rr_Content)
  // A segment of a recording goes to `recordings` alone: it shows up in no chat and gets no
  // answer.
  if (sos_rr_IsChatType === '2') recordings.push({ userId, address: content, seconds: Number(sos_rr_Times) })
  else {
    messages.push(aUserMessage(userId, content, type, sos_rr_Times))
    answerAsDesk(userId, type)
  }
  return ok()
})

route('sos/ProAlarm/SelectJieAccid', ({ body }) => {
  // Names the responder only while an alarm is at "1". Before it is taken, and once it is closed
  // at "2", the data is null.
  const taken = alarmsOf(body, body.userID).some(({ sm_al_Status }) => sm_al_Status === '1')
  return taken ? ok({ sos_pr_Code: RESPONDER.code, sos_pr_Name: RESPONDER.name }) : ok(null, '查询成功')
})
