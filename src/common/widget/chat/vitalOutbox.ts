import { effectScope, shallowReactive, watch } from 'vue'
import { getString, saveString } from '../../constant/SpStorage'
import { userId } from '../../http/fields'
import { integer, record, texts } from '../../model/record'
import { format } from '../../utils/dates'
import { decodeJson, encodeJson } from '../../utils/json'
import type { Said } from './ChatMessage'
import { inEachConversation, outgoing, type Outgoing } from './outbox'

const KeptMessage = record({ ...texts('sender', 'kind', 'content'), seconds: integer, time: integer })
const readKept = () => KeptMessage.fromJsonList(decodeJson(getString('unsent')))

/** Whether the user has written what an earlier run of the app could not send. */
export const hasUnsent = () => readKept().some(({ sender }) => sender === userId())

/** The outbox of a vital chat: its texts, and the media that are uploaded, outlast the app's end as well. */
export const vitalOutboxOf = inEachConversation(() => {
  const user = userId()
  const outbox = shallowReactive<Outgoing[]>([])
  for (const { sender, kind = 'text', content = '', seconds, time = 0 } of readKept()) {
    if (sender !== user) continue
    const timeLabel = format(new Date(time), 'MM-dd HH:mm')
    const said = outgoing({ kind: kind as Said['kind'], content, seconds })
    outbox.push(Object.assign(said, { time, timeLabel, state: 'failed' }))
  }

  function keep() {
    const others = readKept().filter(({ sender }) => sender !== user)
    const unsent = outbox.filter(({ content, state }) => content && state !== 'sent')
    saveString('unsent', encodeJson([...others, ...unsent].map(KeptMessage.toJson)))
  }
  effectScope(true).run(() => watch(() => outbox.map(({ content, state }) => content + state), keep))
  return outbox
})
