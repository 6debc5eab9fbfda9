import { effectScope, shallowReactive, watch } from 'vue'
import { getString, saveString } from '../../constant/SpStorage'
import { userId } from '../../http/fields'
import { integer, record, texts } from '../../model/record'
import { format } from '../../utils/dates'
import { decodeJson, encodeJson } from '../../utils/json'
import { inEachConversation, outgoing, type Outgoing } from './outbox'

const KeptText = record({ ...texts('sender', 'content'), time: integer })
const readKept = () => KeptText.fromJsonList(decodeJson(getString('unsent')))

/** Whether the user has written what an earlier run of the app could not send. */
export const hasUnsent = () => readKept().some(({ sender }) => sender === userId())

/** The outbox of a vital chat: its texts outlast the app's end as well. */
export const vitalOutboxOf = inEachConversation(() => {
  const user = userId()
  const outbox = shallowReactive<Outgoing[]>([])
  for (const { sender, content = '', time = 0 } of readKept()) {
    if (sender !== user) continue
    const timeLabel = format(new Date(time), 'MM-dd HH:mm')
    outbox.push(Object.assign(outgoing({ kind: 'text', content }), { time, timeLabel, state: 'failed' }))
  }

  function keep() {
    const others = readKept().filter(({ sender }) => sender !== user)
    const unsent = outbox.filter(({ kind, state }) => kind === 'text' && state !== 'sent')
    saveString('unsent', encodeJson([...others, ...unsent].map(KeptText.toJson)))
  }
  effectScope(true).run(() => watch(() => outbox.map(({ state }) => state), keep))
  return outbox
})
