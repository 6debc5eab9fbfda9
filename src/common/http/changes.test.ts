/*
 * Mounts a real page stack with a list that follows orders, and counts its loads as writes end in
 * different ways. The stack is needed because a change is followed only while the list's page is
 * on top.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { defineComponent, type DefineComponent } from 'vue'
import { stack } from '../navigation/entries'
import PageStack from '../navigation/PageStack.vue'
import { push, showFirst } from '../navigation/stack'
import { useLoad } from '../widget/list/useLoad'
import { outcomeOf } from './outcome'
import { write } from './write'

const ask = vi.fn(async () => 'rows')
const List = defineComponent(() => (useLoad(ask, { follows: 'orders' }), () => null))
const Blank = { render: () => null } as unknown as DefineComponent

/**
 * onChange puts its reload off with setTimeout, so a look taken at once would come too early.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 5))

async function cancelOrder(body: string) {
  vi.stubGlobal('fetch', async () => ({ status: 200, text: async () => body }))
  await outcomeOf(write({ path: 'Cancel', changes: 'orders' }))
  await settled()
}

let app: ReturnType<typeof mount>
afterEach(() => app.unmount())

test('however a change ends, what shows it is loaded anew; under another page once, when it is seen again', async () => {
  showFirst(List)
  app = mount(PageStack, { attachTo: document.body })
  for (const [index, body] of ['{"resultcode":"200"}', '{"resultcode":"0"}', '<html>'].entries()) {
    await cancelOrder(body)
    // Mounting has loaded once, so the first write brings the calls to 2 and the third, whose
    // reply is no JSON, to 4.
    await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(index + 2))
  }

  ask.mockClear()
  void push(Blank)
  await settled()
  await cancelOrder('{"resultcode":"200"}')
  // Two changes under the cover only raise the count, which is compared once when the list is seen
  // again.
  await cancelOrder('{"resultcode":"200"}')
  expect(ask).not.toHaveBeenCalled()

  stack.at(-1)!.close()
  await settled()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(1))
})
