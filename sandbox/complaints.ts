/*
 * Takes complaints about listings, lists a user's own and serves the sounds attached to past ones.
 * New complaints join the ready-made ones in a single list, and each gets a stock answer after a
 * delay.
 */
import { chime } from './kit/chime'
import { pastComplaints, replyWith } from './complaints/pastComplaints'
import { uploaded } from './files'
import { later } from './kit/otherSide'
import { ok, paged, refuse, route, serve, type Body } from './kit/route'
import { sendFile } from './kit/sendFile'
import { newId, state } from './kit/state'
import { READY, userOf } from './kit/users'

/** A complaint of the ready account, filed just now and not answered yet. */
const aComplaint = (differences: Body = {}): Body => ({
  Id: newId(),
  DataType: '1',
  Source: '翠岭游方APP端',
  UserId: READY.id,
  Reply: null,
  State: '0',
  CreateTime: String(Math.floor(Date.now() / 1000)),
  ...differences,
})

/** The newest first. */
export const complaints = state(() => pastComplaints().map((complaint) => aComplaint(complaint)))

/**
 * A missing list is refused as well, so a complaint without media has to send empty ones.
 */
const addresses = (list: unknown) => (Array.isArray(list) ? list.map(uploaded) : refuse('附件格式不正确'))

route('main/api/CreateBill', ({ body }) => {
  const UserId = userOf(body).profile.sm_ui_ID
  const { DataType, DataTypeId, Opinion, Source } = body
  if (DataType !== '1' || !DataTypeId) refuse('请选择投诉对象')
  const media = {
    VideoArray: addresses(body.VideoArray),
    VoiceArray: addresses(body.VoiceArray),
    ImageArray: addresses(body.ImageArray),
  }
  // A text or a single attachment is enough.
  if (!Opinion && !Object.values(media).flat().length) refuse('投诉内容不能为空')
  const complaint = aComplaint({ UserId, DataTypeId, Opinion, Source, ...media })
  // Added at the front, because the list is served in its stored order.
  complaints.unshift(complaint)
  // Changes the stored object itself, so the next listing shows the answer and `State` '1' without
  // further work.
  later(
    () => Object.assign(complaint, { State: '1', Reply: replyWith('您反映的情况已核实，我们已安排专人整改。') }),
    10,
  )
  return ok(null, '投诉已提交，我们会尽快处理')
})

route('main/api/GetBillList', ({ body }) => {
  const { sm_ui_ID } = userOf(body).profile
  const own = complaints.filter(({ UserId, DataTypeId }) => UserId === sm_ui_ID && DataTypeId === body.DataTypeId)
  return paged(own, body)
})

// The name is the length in seconds: sounds/3.wav.
serve('sounds/', (name, response, request) =>
  /^[1-9]\.wav$/.test(name) ? sendFile(chime(parseInt(name)), response, request) : response.writeHead(404).end(),
)
