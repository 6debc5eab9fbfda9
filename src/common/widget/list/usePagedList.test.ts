/*
 * Plays the service by hand to test how a paged list treats replies that come late, out of order
 * or not at all. Each request is parked until the test answers it by its number, counted from 0
 * over all pages. Making the list sends request 0 for page 1, so later requests start at 1. Rows
 * are single letters that are their own keys, and a full page has two.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { effectScope, ref } from 'vue'
import { NoReply } from '../../http/NoReply'
import { stack } from '../../navigation/entries'
import { actFor, FlowEnded } from '../../navigation/flow'
import { showFirst } from '../../navigation/stack'
import { usePagedList } from './usePagedList'

function aList() {
  const keyword = ref('')
  const filter = ref('')
  const asked: { page: number; answer(rows: string[] | undefined | Promise<never>): void }[] = []
  const fetchPage = (page: number) => new Promise<string[] | undefined>((answer) => asked.push({ page, answer }))
  const list = effectScope().run(() =>
    usePagedList(fetchPage, { key: (row) => row, size: 2, query: filter, search: keyword }),
  )!
  // 'ab' becomes two rows, undefined is a refusal, and a `NoReply` makes the request reject. The
  // flush lets the list take the reply in before anything is compared.
  async function reply(call: number, rows: string | undefined | NoReply) {
    asked[call]!.answer(rows instanceof NoReply ? Promise.reject(rows) : rows?.split(''))
    await flushPromises()
  }
  return { list, keyword, filter, reply, pages: () => asked.map(({ page }) => page), shown: () => list.rows.join('') }
}

test('pages follow each other until a short one, each asked for once', async () => {
  const { list, reply, pages, shown } = aList()
  await reply(0, 'ab')
  void list.loadMore()
  // The first call has already set the state to 'loadingMore', so this one sends nothing.
  void list.loadMore()
  await reply(1, 'c')
  void list.loadMore()

  expect([shown(), list.state, pages()]).toEqual(['abc', 'ended', [1, 2]])
})

test('a row that slips to the next page shows once, and a page with nothing new is the last', async () => {
  const { list, reply, shown } = aList()
  await reply(0, 'ab')
  void list.loadMore()
  await reply(1, 'bc')
  expect([shown(), list.state]).toEqual(['abc', 'idle'])

  // Page 3 is full, yet both its keys are known. No row is added, and that ends the list.
  void list.loadMore()
  await reply(2, 'bc')
  expect([shown(), list.state]).toEqual(['abc', 'ended'])
})

test('the rows of another filter go at once, those of a keyword being typed stay until the reply', async () => {
  const { list, keyword, filter, reply, shown } = aList()
  await reply(0, 'ab')
  keyword.value = '竹'
  // The watcher runs only after a flush; without one, both changes would arrive as a single one.
  await flushPromises()
  expect([shown(), list.isOutdated]).toEqual(['ab', true])

  filter.value = '酒店'
  await flushPromises()
  // Request 1 was the keyword's; the filter has since sent request 2, so this reply is dropped.
  await reply(1, 'b')
  expect([shown(), list.state]).toEqual(['', 'refreshing'])
})

test('a page that a refresh has overtaken is dropped', async () => {
  const { list, reply, shown } = aList()
  await reply(0, 'ab')
  void list.loadMore()
  void list.refresh()
  await reply(2, 'xy')
  await reply(1, 'cd')

  expect([shown(), list.state]).toEqual(['xy', 'idle'])
})

test.each([
  [undefined, 'refused'],
  [new NoReply(), 'failed'],
])('after a page without rows (%s) those before stay and it can be tried again', async (no, state) => {
  const { list, reply, pages, shown } = aList()
  await reply(0, 'ab')
  void list.loadMore()
  await reply(1, no)
  expect([shown(), list.state]).toEqual(['ab', state])

  // Repeats the last attempt, page 2, and not the whole list.
  void list.retry()
  await reply(2, 'c')
  expect([shown(), pages()]).toEqual(['abc', [1, 2, 2]])
})

test("the old keyword's rows do not pass for the result of a failed search", async () => {
  const { list, keyword, reply, shown } = aList()
  await reply(0, 'ab')
  keyword.value = '竹海'
  await flushPromises()
  // Outdated rows are cleared before the failure is noted, so none are left beside it.
  await reply(1, new NoReply())

  expect([shown(), list.state]).toEqual(['', 'failed'])
})

test('a flow that waits for a reload ends with its page', async () => {
  showFirst({})
  const { list, reply } = aList()
  // Caught at once, so that the rejection becomes a value to compare.
  const flow = actFor(stack[0]!.owner, list.reload).catch((error: unknown) => error)
  showFirst({})
  await reply(1, 'ab')

  expect(await flow).toBeInstanceOf(FlowEnded)
})

test('a reload brings back as many pages as were shown, in order', async () => {
  const { list, reply, shown } = aList()
  await reply(0, 'ab')
  void list.loadMore()
  await reply(1, 'cd')
  // Sends requests 2 and 3 together, for pages 1 and 2. Nothing changes until both have come, and
  // they are joined by page, not by arrival.
  void list.reload()
  await reply(3, 'de')
  expect(shown()).toBe('abcd')

  await reply(2, 'ac')
  expect([shown(), list.state]).toEqual(['acde', 'idle'])
})

test('a reload whose last page is refused, as there are fewer rows by now, keeps no old ones', async () => {
  const { list, reply, shown } = aList()
  await reply(0, 'ab')
  void list.loadMore()
  await reply(1, 'c')
  void list.reload()
  await reply(2, 'bc')
  // Only the pages before the refused one are kept. Page 1 is full, so the list is idle and can
  // ask for page 2 again.
  await reply(3, undefined)
  expect([shown(), list.state]).toEqual(['bc', 'idle'])
})
