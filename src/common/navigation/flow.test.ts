/*
 * Checks which owner `currentOwner` reports after awaits, failures, watchers and input events.
 * `ownerIn` starts a flow through `actFor` and returns the owner that the flow noted. The tests
 * need `keepOwner` in their own awaits too: without it a page's flow would count as the whole
 * app's after its first timer.
 */
import { expect, test } from 'vitest'
import { ref, watch } from 'vue'
import { ignore } from '../utils/async'
import { stack, wholeApp, type Entry, type Owner } from './entries'
import { actFor, currentOwner, inBackground, noteInput, whileOpen } from './flow'

const page: Owner = { open: true }
const other: Owner = { open: true }
const timer = () => new Promise((resolve) => setTimeout(resolve, 1))
const failure = () => timer().then(() => Promise.reject(new Error()))

type Flow = (note: () => void) => Promise<void>

async function ownerIn(flow: Flow, of: Owner) {
  let owner: Owner | undefined
  // One of the flows lets its failure pass, which must not keep the noted owner from being
  // compared.
  await actFor(of, () => flow(() => (owner = currentOwner()))).catch(ignore)
  return owner
}

test.for<[string, Flow]>([
  [
    'a loop of plain awaits',
    async (note) => {
      await whileOpen(timer())
      for (let step = 0; step < 200; step++) await undefined
      note()
    },
  ],
  [
    'a timer',
    async (note) => {
      await timer()
      note()
    },
  ],
  [
    'a race',
    async (note) => {
      // The first promise never settles, so the timer alone wakes the flow.
      await Promise.race([whileOpen(new Promise(() => {})), timer()])
      note()
    },
  ],
  [
    'a caught failure',
    async (note) => {
      try {
        await failure()
      } catch {
        note()
      }
    },
  ],
  [
    'a failure that passes by',
    async (note) => {
      try {
        await failure()
      } finally {
        note()
      }
    },
  ],
  [
    'the start of other flows',
    async (note) => {
      await timer()
      // Both start synchronously under another owner, so the note right after them shows that
      // `actFor` has put the former state back.
      void actFor(other, timer)
      void inBackground(async () => await timer())
      note()
    },
  ],
])('after %s a flow goes on for the same owner', async ([, flow]) => {
  expect(await ownerIn(flow, page)).toBe(page)
  expect(await ownerIn(flow, wholeApp)).toBe(wholeApp)
})

test('flows that wake together each go on for their own page, and callbacks between them for none', async () => {
  // One promise for all four flows, so that they wake in the same run of microtasks.
  const answer = timer()
  const isKept: boolean[] = []
  const flows = [page, other, page, wholeApp].map((owner) => {
    const flow = actFor(owner, async () => {
      await answer
      isKept.push(currentOwner() === owner)
      await undefined
      isKept.push(currentOwner() === owner)
    })
    let callbacks = answer
    // Plain `then` callbacks carry no owner. Chained eight deep, they run in between the flows'
    // steps and would see a page that stayed set too long.
    for (let depth = 0; depth < 8; depth++) callbacks = callbacks.then(() => isKept.push(currentOwner() === wholeApp))
    return Promise.all([flow, callbacks])
  })
  await Promise.all(flows)
  // Each of the 4 flows pushes 2 results and its callbacks 8, which makes 40; a lost callback
  // fails the test as well.
  expect(isKept).toEqual(Array(40).fill(true))
})

test("a watcher that a flow sets off is the whole app's, to its end", async () => {
  const change = ref(0)
  const owners: Owner[] = []
  const stop = watch(change, async () => {
    owners.push(currentOwner())
    await timer()
    // No watcher is current any more after the timer: the owner is the one that `keepOwner` took
    // before it.
    owners.push(currentOwner())
  })
  await actFor(page, async () => {
    await timer()
    change.value++
    await timer()
  })
  // The flow sets its last timer before the watcher runs and sets its own, so the second push
  // needs this further wait.
  await timer()
  stop()
  expect(owners.map((owner) => owner === wholeApp)).toEqual([true, true])
})

test('a flow that outlives its page goes on for the whole app', async () => {
  const closing: Owner = { open: true }
  const flow: Flow = async (note) => {
    await timer()
    // The flow has already resumed for this page, so `currentOwner` itself has to notice that it
    // is closed.
    closing.open = false
    note()
  }
  expect(await ownerIn(flow, closing)).toBe(wholeApp)
})

test('a field that a flow itself takes the focus from brings no new input', async () => {
  stack.push({ owner: page } as Entry)
  const form = new EventTarget()
  const leaveField = () => form.dispatchEvent(new Event('change'))
  const owners: Owner[] = []
  for (const type of ['click', 'change']) form.addEventListener(type, noteInput)
  form.addEventListener('click', async () => {
    // The click is still being handled, so `noteInput` ignores this change. Otherwise the finished
    // change would replace the click, and the owner would be the whole app.
    leaveField()
    owners.push(currentOwner())
    await timer()
    // The click is over by now; here it is the resumed owner that makes `noteInput` ignore the
    // change.
    leaveField()
    owners.push(currentOwner())
  })
  setTimeout(() => form.dispatchEvent(new Event('click')))
  await expect.poll(() => owners.length).toBe(2)
  stack.pop()
  expect(owners.map((owner) => owner === page)).toEqual([true, true])
})
