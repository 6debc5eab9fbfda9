import { effectScope, shallowReactive, watch } from 'vue'
import { getString, saveString } from '../../constant/SpStorage'
import { integer, record, texts } from '../../model/record'
import { outliveBackKey } from '../../phone/app'
import { format } from '../../utils/dates'
import { decodeJson, encodeJson, isObject } from '../../utils/json'
import type { Said } from './ChatMessage'
import { inEachConversation, outgoing, ownNameOf, type Outgoing } from './outbox'

const KeptMessage = record({ ...texts('kind', 'content'), seconds: integer, writtenAt: integer })

function readAll() {
  const kept = decodeJson(getString('unsent'))
  return isObject(kept) ? kept : {}
}

const readKept = (ownName: string) => KeptMessage.fromJsonList(readAll()[ownName])

/** Whether the user has written there what an earlier run of the app could not send. */
export const hasUnsent = (conversation: string) => readKept(ownNameOf(conversation)).length > 0

/** The outbox of a vital chat: its texts, and the media that are uploaded, outlast the app's end as well. */
export const vitalOutboxOf = inEachConversation((ownName) => {
  const outbox = shallowReactive<Outgoing[]>([])
  for (const { kind = 'text', content = '', seconds, writtenAt = 0 } of readKept(ownName)) {
    const timeLabel = format(new Date(writtenAt), 'MM-dd HH:mm')
    const said = outgoing({ kind: kind as Said['kind'], content, seconds })
    outbox.push(Object.assign(said, { time: writtenAt, writtenAt, timeLabel, state: 'failed' }))
  }

  function keep() {
    const unsent = outbox.filter(({ content, state }) => content && state !== 'sent')
    saveString('unsent', encodeJson({ ...readAll(), [ownName]: unsent.map(KeptMessage.toJson) }))
  }
  effectScope(true).run(() => watch(() => outbox.map(({ content, state }) => content + state), keep))
  outliveBackKey(() => outbox.some(({ state }) => state === 'sending'))
  return outbox
})
