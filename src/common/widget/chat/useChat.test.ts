import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import { NoReply } from '../../http/NoReply'
import type { ChatMessage } from './ChatMessage'
import { useChat } from './useChat'

let scope: EffectScope
beforeEach(() => {
  vi.useFakeTimers()
  scope = effectScope()
})
afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

const own = (id: number, content: string): ChatMessage => ({
  id: `${id}`,
  kind: 'text',
  content,
  isOwn: true,
  time: id * 1000,
  timeLabel: '',
})

/** A chat whose service replies when it is told to. */
function openChat(name: string) {
  const lists: ((page: ChatMessage[]) => void)[] = []
  const replies: { resolve(isTaken: boolean): void; reject(error: Error): void }[] = []
  const chat = scope.run(() =>
    useChat({
      name,
      newer: () => new Promise((resolve) => lists.push(resolve)),
      older: async () => [],
      send: () => new Promise((resolve, reject) => replies.push({ resolve, reject })),
    }),
  )!
  const settle = () => vi.advanceTimersByTimeAsync(0)
  return {
    say: (content: string) => chat.say({ kind: 'text', content }),
    list: (...page: ChatMessage[]) => (chat.refresh(), lists.at(-1)!(page), settle()),
    reply: (turn: number, isTaken: boolean) => (replies[turn]!.resolve(isTaken), settle()),
    lose: (turn: number) => (replies[turn]!.reject(new NoReply()), settle()),
    lists,
    settle,
    shown: () => chat.messages.map(({ content, state = 'listed' }) => `${content} ${state}`),
  }
}

test('a fetch that stalls is overtaken, and what it brings counts all the same', async () => {
  const { lists, settle, shown } = openChat('slow')
  await vi.advanceTimersByTimeAsync(4000)
  expect(lists).toHaveLength(2)
  lists[0]!([own(1, '一')])
  await settle()
  expect(shown()).toEqual(['一 listed'])
  lists[1]!([own(1, '一'), own(2, '二')])
  await settle()
  expect(shown()).toEqual(['一 listed', '二 listed'])
})

test('what was said stands once, whichever comes first: the reply, the list, or neither', async () => {
  const { say, list, reply, lose, shown } = openChat('once')
  await list(own(1, '好'))
  say('好')
  say('好')
  say('<b>')
  expect(shown()).toEqual(['好 listed', '好 sending', '好 sending', '<b> sending'])

  await list(own(1, '好'), own(2, '好'))
  expect(shown()).toEqual(['好 listed', '好 listed', '好 sending', '<b> sending'])
  await lose(0)
  await reply(1, false)
  await reply(2, true)
  expect(shown()).toEqual(['好 listed', '好 listed', '好 failed', '<b> sent'])

  // The service may write it in its own way.
  await list(own(1, '好'), own(2, '好'), own(3, '&lt;b&gt;'))
  await list(own(1, '好'), own(2, '好'), own(3, '&lt;b&gt;'))
  expect(shown()).toEqual(['好 listed', '好 listed', '&lt;b&gt; listed', '好 failed'])
})

test('what has failed is there when the chat is opened again', async () => {
  const first = openChat('again')
  await first.list(own(1, '好'))
  first.say('好')
  await first.reply(0, false)
  scope.stop()
  scope = effectScope()

  const second = openChat('again')
  await second.list(own(1, '好'))
  expect(second.shown()).toEqual(['好 listed', '好 failed'])
})

test('what is said before anything is listed stands below it, though the phone’s clock is slow', async () => {
  vi.setSystemTime(0)
  const { say, list, shown } = openChat('clock')
  say('救命')
  await list(own(1, '早'))
  expect(shown()).toEqual(['早 listed', '救命 sending'])
})
