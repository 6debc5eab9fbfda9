/*
 * Drives useChat against a service whose lists and replies are answered by hand, on fake timers,
 * so that each test decides what arrives first. Messages are compared as short texts of content
 * and state. What failed carries over to a later chat of the same name, so a test takes a name of
 * its own, and only the one about reopening uses its name twice.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import { saveString } from '../../constant/SpStorage'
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

/**
 * The id is also the time in seconds, so a higher id sorts later.
 */
const own = (id: number, content: string): ChatMessage => ({
  id: `${id}`,
  kind: 'text',
  content,
  isOwn: true,
  time: id * 1000,
  timeLabel: '',
})

/** A chat whose service replies when it is told to. */
function openChat(name: string, isVital = false) {
  // Resolvers of the fetches and sends still open, in the order they were made; a list answered
  // without a page stands for a refusal.
  const lists: ((page?: ChatMessage[]) => void)[] = []
  const replies: { resolve(isTaken: boolean): void; reject(error: Error): void }[] = []
  const chat = scope.run(() =>
    useChat({
      name,
      isVital,
      newer: () => new Promise((resolve) => lists.push(resolve)),
      older: async () => [],
      send: () => new Promise((resolve, reject) => replies.push({ resolve, reject })),
    }),
  )!
  // Lets waiting promises run on without moving the clock.
  const settle = () => vi.advanceTimersByTimeAsync(0)
  return {
    chat,
    say: (content: string) => chat.say({ kind: 'text', content }),
    resend: (content: string) => chat.resend(chat.messages.find((message) => message.content === content)!.id),
    // Answers the latest fetch only; earlier ones stay open.
    list: (...page: ChatMessage[]) => (chat.refresh(), lists.at(-1)!(page), settle()),
    reply: (turn: number, isTaken: boolean) => (replies[turn]!.resolve(isTaken), settle()),
    lose: (turn: number) => (replies[turn]!.reject(new NoReply()), settle()),
    lists,
    replies,
    settle,
    // A message without a state is one that the service lists.
    shown: () => chat.messages.map(({ content, state = 'listed' }) => `${content} ${state}`),
  }
}

test('a fetch that stalls is overtaken, and what it brings counts all the same', async () => {
  const { lists, settle, shown } = openChat('slow')
  await vi.advanceTimersByTimeAsync(4000)
  // The first fetch is still open when the second starts.
  expect(lists).toHaveLength(2)
  lists[0]!([own(1, '一')])
  await settle()
  expect(shown()).toEqual(['一 listed'])
  // Message 1 comes a second time, and its id keeps it from standing twice.
  lists[1]!([own(1, '一'), own(2, '二')])
  await settle()
  expect(shown()).toEqual(['一 listed', '二 listed'])
})

test('what was said stands once, whichever comes first: the reply, the list, or neither', async () => {
  const { say, list, reply, lose, shown } = openChat('once')
  await list(own(1, '好'))
  // Both read like message 1, which was listed before them and so cannot be taken for either.
  say('好')
  say('好')
  say('<b>')
  expect(shown()).toEqual(['好 listed', '好 sending', '好 sending', '<b> sending'])

  // One new entry accounts for one message: id 2 replaces the first 好 and leaves the second
  // sending. The first then has no state, so losing its reply changes nothing.
  await list(own(1, '好'), own(2, '好'))
  expect(shown()).toEqual(['好 listed', '好 listed', '好 sending', '<b> sending'])
  await lose(0)
  await reply(1, false)
  await reply(2, true)
  expect(shown()).toEqual(['好 listed', '好 listed', '好 failed', '<b> sent'])

  // The service may write it in its own way.
  await list(own(1, '好'), own(2, '好'), own(3, '&lt;b&gt;'))
  // The escaped text does not equal what was typed, so content cannot match them; by this second
  // list the sent copy has to be gone.
  await list(own(1, '好'), own(2, '好'), own(3, '&lt;b&gt;'))
  expect(shown()).toEqual(['好 listed', '好 listed', '&lt;b&gt; listed', '好 failed'])
})

test('what has failed is there when the chat is opened again', async () => {
  const first = openChat('again')
  await first.list(own(1, '好'))
  first.say('好')
  await first.reply(0, false)
  // Ends the first chat; the failed message has to outlive it.
  scope.stop()
  scope = effectScope()

  const second = openChat('again')
  await second.list(own(1, '好'))
  expect(second.shown()).toEqual(['好 listed', '好 failed'])
})

test('what was said stands below all that came before it, though the phone’s clock is slow', async () => {
  // The clock reads 0 while 早 is stamped 1000, so what was said needs a time of at least 1001 to
  // stand below it.
  vi.setSystemTime(0)
  const { say, list, reply, shown } = openChat('clock')
  say('救命')
  say('在山上')
  await list(own(1, '早'))
  expect(shown()).toEqual(['早 listed', '救命 sending', '在山上 sending'])
  await reply(1, false)
  await list(own(1, '早'), own(9, '救命'))
  expect(shown()).toEqual(['早 listed', '救命 listed', '在山上 failed'])
})

test('what the service has taken stays while the news before it fill a page', async () => {
  const { say, list, reply, shown } = openChat('full')
  await list(own(1, '早'))
  say('在')
  await reply(0, true)
  await list()
  // Ten new messages and none of them is 在: the service may yet list it, so it must neither vanish
  // nor move up.
  await list(...Array.from({ length: 10 }, (_, turn) => own(turn + 2, `${turn}`)))
  expect(shown().at(-1)).toBe('在 sent')
})

test('what the service lists after all is not sent again', async () => {
  const { say, list, reply, resend, replies, shown } = openChat('lost')
  await list(own(1, '早'))
  say('救命')
  await reply(0, false)
  expect(shown()).toEqual(['早 listed', '救命 failed'])
  resend('救命')
  await list(own(1, '早'), own(2, '救命'))
  expect(shown()).toEqual(['早 listed', '救命 listed'])
  // The only send is the first one: trying again looks at the list before sending, and finds the
  // message there.
  expect(replies).toHaveLength(1)
})

test('a message whose reply was lost has not failed if the service lists it', async () => {
  const { say, list, lose, shown } = openChat('heard')
  await list(own(1, '早'))
  say('到了')
  await lose(0)
  // A lost reply leaves it open whether the service has the message, so it goes on sending until a
  // list tells.
  expect(shown()).toEqual(['早 listed', '到了 sending'])
  await list(own(1, '早'), own(2, '到了'))
  await vi.advanceTimersByTimeAsync(4000)
  expect(shown()).toEqual(['早 listed', '到了 listed'])
})

test('what was said before anything was listed stands once, though its reply was lost', async () => {
  vi.setSystemTime(90_000)
  const { say, list, lose, shown } = openChat('first')
  say('救命')
  // With nothing listed beforehand, time decides: said at 90 s, it matches entries later than 30
  // s, so the one at 91 s is it and the one at 1 s is an older message.
  await list(own(1, '救命'), own(91, '救命'))
  await lose(0)
  expect(shown()).toEqual(['救命 listed', '救命 listed'])
})

test('in need a refused list counts as trouble, unless nothing was ever listed or said: then it may say so', async () => {
  const { chat, lists, say, settle, list } = openChat('refused', true)
  const refuse = () => (chat.refresh(), lists.at(-1)!(), settle())
  await refuse()
  // With nothing listed or said, a refusal is a plain failure; once something was said, the same
  // refusal means being cut off.
  expect([chat.isCutOff, chat.state]).toEqual([false, 'failed'])
  say('救命')
  await refuse()
  expect(chat.isCutOff).toBe(true)
  await list(own(1, '救命'))
  expect(chat.isCutOff).toBe(false)
  await refuse()
  expect(chat.isCutOff).toBe(true)
})

test('of what an earlier run of the app could not send, only what is not hours old and has not arrived goes by itself', async () => {
  // The clock stands at ten hours, which makes the three texts nine hours, ten minutes and one
  // minute old.
  vi.setSystemTime(10 * 3_600_000)
  const texts = [
    { content: '我在北门', writtenAt: 3_600_000 },
    { content: '有人受伤', writtenAt: Date.now() - 600_000 },
    { content: '救命', writtenAt: Date.now() - 60_000 },
  ]
  const others = [{ content: '在吗', writtenAt: Date.now() }]
  // Keys are the user's id and the conversation, as ownNameOf joins them; what belongs to another
  // conversation or user must not show up here.
  saveString('unsent', JSON.stringify({ ' vital': texts, ' other': others, '8 vital': others }))
  const { chat, lists, shown, replies } = openChat('vital', true)
  expect(shown()).toEqual(['我在北门 failed', '有人受伤 sending', '救命 sending'])
  expect(chat.messages[0]!.timeLabel).toBe('01-01 09:00')

  // The first round is refused and tells nothing about what arrived, so nothing may be sent until
  // the second brings a page. There 有人受伤 is listed at 35,700 s, five minutes after it was written.
  for (const page of [undefined, [own(35_700, '有人受伤'), own(35_990, '请留在原地')]]) {
    await vi.advanceTimersByTimeAsync(3000)
    expect(replies).toHaveLength(0)
    for (const answer of lists) answer(page)
  }
  await vi.advanceTimersByTimeAsync(0)
  expect(shown()).toEqual(['我在北门 failed', '有人受伤 listed', '请留在原地 listed', '救命 sending'])
  // Only 救命 is sent: one text has arrived, and the nine-hour-old one waits for the user.
  expect(replies).toHaveLength(1)
})
