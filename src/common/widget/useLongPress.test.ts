/*
 * A long press runs its action from a timer, outside any call by the page. The action must still
 * see the page for which `useLongPress` was set up.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { actFor, currentOwner } from '../navigation/flow'
import { useLongPress } from './useLongPress'

test("what a long press starts is its page's, although a timer sets it off", async () => {
  const page = { open: true }
  const action = vi.fn(currentOwner)
  const listeners = actFor(page, () => effectScope().run(() => useLongPress(action))!)
  listeners.pointerdown({ x: 0, y: 0 } as PointerEvent)
  await vi.waitUntil(() => action.mock.results.length, 5000)

  expect(action.mock.results[0]!.value).toBe(page)
})
