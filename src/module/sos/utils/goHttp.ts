/*
 * Builds the requests of the SOS service: raising, listing and deleting alarms, the chat with the
 * desk, and finding whom to ring. Most go through `to`, which adds the login's tokens, and then to
 * `request` or `write`; raising an alarm uses `exchange` instead, so its caller judges the raw
 * outcome. Chat messages and recordings share one record builder, which takes the sender as an
 * argument because a recording may be filed later than it was made.
 */
import { Constant } from '@/common/constant/Constant'
import { hoursAgo } from '@/common/constant/freshLocation'
import { getList } from '@/common/http/BaseHttpRep'
import { exchange } from '@/common/http/exchange'
import { tokens, userId } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { write } from '@/common/http/write'
import { record, text, texts } from '@/common/model/record'
import type { Json } from '@/common/utils/json'
import { present } from '@/common/utils/text'
import { toast } from '@/common/utils/toast'
import type { Said } from '@/common/widget/chat/ChatMessage'
import { AlarmInfo } from '../model/AlarmInfo'
import { AlarmStatusInfo } from '../model/AlarmStatusInfo'
import { ChatInfo, KINDS } from '../model/ChatInfo'

export const RECORDS_PAGE = 20

const ALARM_KINDS = { network: '0', silent: '1', telephone: '2' }
/**
 * A key added above becomes a legal argument of `raise` and a legal key of `raised`, while the
 * loops in forgetFailed and forgetAlarms name their kinds themselves.
 */
export type AlarmKind = keyof typeof ALARM_KINDS
const NOWHERE = { longitude: '0', latitude: '0', ContryID: '', address: '' }

/**
 * Reads the tokens at each call, since a login changes them, and spreads them last, so they win
 * over a key of the same name in `body`.
 */
const to = (path: string, body: Json) => ({ service: 'sos', path, body: { ...body, ...tokens() } }) as const
const sysID = '61'

/** The user must soon know whether to ring 110 instead. */
const ALARM_PATIENCE = 8000

/** One try, without a dialog, so that the telephone stays within reach. `sendAlarm` judges the answer. */
export function InsertAlarm(kind: AlarmKind) {
  // Without a location the coordinates go out as '0'. A location that lacks a field sends null for
  // it, as these defaults replace undefined only.
  const { longitude = null, latitude = null, ContryID = null, address = null } = Constant.myLocation ?? NOWHERE
  // A text from `hoursAgo` goes in front of the address, and a null address then counts as '', so
  // that the word "null" does not end up in the text.
  const data = {
    sm_al_usID: userId(),
    sm_al_Longitude: longitude,
    sm_al_Latitude: latitude,
    sm_al_ContryID: ContryID,
    sm_al_Address: hoursAgo() ? hoursAgo() + (address ?? '') : address,
    sm_al_IsSosType: ALARM_KINDS[kind],
    sm_al_Type: '110',
  }
  return exchange({ ...to('Alarm/Insert', { sysID, data }), patience: ALARM_PATIENCE })
}

/** While an alarm depends on the answer, a login that has run out is renewed for it. */
export const SelectAlarmStatus = (isUrgent: boolean) =>
  request({
    ...to('Alarm/SelectStatus', { sm_al_UserID: userId() }),
    toast: 'never',
    renewLogin: isUrgent ? undefined : 'never',
    needsUser: true,
    heedsGateway: true,
    read: getList(AlarmStatusInfo),
  })

export const SelectAlarm = (page: number) =>
  request({
    ...to('Alarm/Select', { sm_al_UserID: userId(), sysID, sm_al_IsDelete: '0', page, rows: RECORDS_PAGE }),
    read: getList(AlarmInfo),
  })

export const DeleteAlarm = (sm_al_ID = '') => write(to('Alarm/Delete', { sysID, data: { sm_al_ID } }))

export const DeleteMXAlarm = () => write(to('Alarm/DeleteMX', { sysID, data: { sm_al_UserID: userId() } }))

/** Newest first. */
export const SelectChatMessageApp = (page: number, rows: number, toast: 'never' | 'refusal' = 'never') =>
  request({
    ...to('CustomerServiceReply/SelectChatMessageApp', {
      sysID,
      userID: userId(),
      hours: '24',
      isDelete: '0',
      orderby: 'desc',
      page: `${page}`,
      rows: `${rows}`,
    }),
    toast,
    heedsGateway: true,
    read: getList(ChatInfo),
  })

export const UpdateRead = () =>
  request({ ...to('CustomerServiceReply/UpdateRead', { sysID, sos_csr_UserID: userId() }), toast: 'never' })

export const DeleteChatAll = () =>
  write({ ...to('CustomerServiceReply/DeleteChatAll', { sysID, userID: userId() }), delay: 1000 })

export interface Sender {
  id: string
  token: string
}

/**
 * Type 0 is a recording and gets '2' as its chat type; any other number gets '1'. A message whose
 * kind stood first in KINDS would therefore be filed like a recording.
 */
function resourceRecord({ id, token }: Sender, type: number, content: string, seconds: number) {
  const data = {
    sos_rr_UserID: id,
    sos_rr_Type: `${type}`,
    sos_rr_Content: content,
    sos_rr_IsChatType: type ? '1' : '2',
    sos_rr_Times: `${seconds}`,
  }
  // The sender's token comes last and replaces the current one, so a segment that is sent after a
  // change of login still carries the token of whoever recorded it.
  return { service: 'sos', path: 'ResourceRecord/Insert', body: { sysID, data, ...tokens(), token } } as const
}

/**
 * A snapshot: whoever keeps it holds on to this user and token through a later login.
 */
export const currentSender = (): Sender => ({ id: userId(), token: tokens().token })

export const sendMessage = ({ kind, content, seconds = 0 }: Said) =>
  request({ ...resourceRecord(currentSender(), KINDS.indexOf(kind), content, seconds), heedsGateway: true })

/** Files a silent alarm's uploaded segment, unseen. */
export const sendRecording = (sender: Sender, address: string, seconds: number) =>
  request({ ...resourceRecord(sender, 0, address, seconds), toast: 'never' })

const JieAccidInfo = record(texts('sos_pr_Code'))

/** The name under which the responder who has taken the alarm is rung. While there is none, the user is told. */
export function SelectJieAccid() {
  const tell = (why = '暂无接警员') => void toast(why)
  return request({
    ...to('ProAlarm/SelectJieAccid', { userID: userId(), sysID, appTypeID: '1' }),
    loading: '',
    patience: ALARM_PATIENCE,
    // `tell` answers undefined, so this hands back true after the toast. The server's reason is
    // shown if there is one, else the default text.
    onRefused: ({ json }) => tell(present(text.read(json.resultcontent))) ?? true,
    // Without a code the user gets the default toast and the caller gets undefined.
    read: ({ data }) => present(JieAccidInfo.read(data)?.sos_pr_Code) ?? tell(),
  })
}
