/*
 * Drives the real stack with a mounted PageStack and checks who owns what is opened, where it is
 * placed and when it ends. Flows start as the front page's through `byTap`, as another page's
 * through `actFor`, or with none through `inBackground`. The stack is shared by the whole module,
 * so each test begins by replacing it with one blank page; the expected lengths count that page
 * too.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { DefineComponent } from 'vue'
import { ignore } from '../utils/async'
import { shownToast } from '../utils/toast'
import { stack } from './entries'
import { actFor, asMine, currentOwner, FlowEnded, inBackground, pause, whileOpen } from './flow'
import { shownLoading, showLoading } from './loading'
import PageStack from './PageStack.vue'
import { back, isBusy, openDialog, push, pushCall, replaceAll, showFirst } from './stack'

/**
 * An object, not a function, so `loadScreen` returns it at once without a loading claim.
 */
const Blank = { render: () => null } as unknown as DefineComponent
/**
 * A timer fires after the promise callbacks already queued, so a screen that needs no loading is
 * on the stack by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))

/**
 * A loader whose promise the test settles by hand. The promise runs its callback at once, so `end`
 * is set before it is read.
 */
function slowScreen() {
  let end!: { arrive(): void; fail(): void }
  const loading = new Promise<{ default: DefineComponent }>(
    (resolve, fail) => (end = { arrive: () => resolve({ default: Blank }), fail }),
  )
  return Object.assign(() => loading, end)
}

const byTap = <T>(flow: () => T) => actFor(stack.at(-1)!.owner, flow)

async function cover() {
  byTap(() => push(Blank)).catch(ignore)
  await settled()
}

let app: ReturnType<typeof mount>
beforeEach(async () => {
  // Lets what the last test left under way arrive first, so that `showFirst` clears it too.
  await settled()
  showFirst(Blank)
  shownToast.value = undefined
  app = mount(PageStack, { attachTo: document.body })
})
afterEach(() => app.unmount())

test('a handle closes its own screen, once, and never the one that came after', async () => {
  const first = openDialog(Blank)
  await settled()
  first.close()
  await cover()
  // The entry is off the stack, so `indexOf` gives -1 and `close` returns before it removes
  // anything.
  first.close()

  expect(stack.map(({ kind }) => kind)).toEqual(['page', 'page'])
})

test('the back key leaves no dialog that has only just come, but one that was seen before', async () => {
  const clock = vi.spyOn(performance, 'now').mockReturnValue(0)
  openDialog(Blank).catch(ignore)
  await settled()
  back()
  expect(stack).toHaveLength(2)

  await cover()
  // The dialog first came to the front at 0 and keeps that time while covered. One `back` takes
  // the page off, and the next finds 600 - 0 > 500 and closes the dialog.
  clock.mockReturnValue(600)
  back()
  back()
  expect(stack).toHaveLength(1)
  clock.mockRestore()
})

test('a screen that is closed before it has arrived never shows, and stands in the way of nothing', async () => {
  const slow = slowScreen()
  byTap(() => openDialog(slow)).close()
  expect(isBusy()).toBe(false)
  openDialog(Blank).catch(ignore)
  slow.arrive()
  await settled()

  expect(stack).toHaveLength(2)
})

test.for(['arrive', 'fail'] as const)(
  'a new stack is not troubled when what the old one asked for does %s',
  async (end) => {
    const slow = slowScreen()
    const flow = byTap(() => push(slow)).catch((error: unknown) => error)
    await inBackground(() => replaceAll(Blank))
    // The old request is still arriving, but its opener is not the new front page's owner, so it
    // blocks no taps.
    expect(isBusy()).toBe(false)
    slow[end]()

    expect(await flow).toBeInstanceOf(FlowEnded)
    expect(stack).toHaveLength(1)
    expect(shownToast.value).toBeUndefined()
  },
)

test('a new stack is not taken for a second tap', async () => {
  const slow = slowScreen()
  byTap(() => push(slow)).catch(ignore)
  // Both requests have the same opener. They differ in kind, 'page' and 'first', and a second tap
  // needs both to match.
  await byTap(() => replaceAll(Blank, { id: 'login' }))
  slow.arrive()
  await settled()

  expect(stack.map(({ props }) => props)).toEqual([{ id: 'login' }])
})

test('no claim on the loading dialog outlives its stack', async () => {
  inBackground(() => showLoading('正在登录...'))
  // Nobody ends the claim. Its key was taken before the new first page's, so `key > since` leaves
  // it out.
  await replaceAll(Blank)
  await cover()

  expect(shownLoading.value).toBeUndefined()
})

test("a tap or back key right after a covered page's reply belongs to the page in front", async () => {
  await cover()
  await settled()
  const [covered, front] = stack
  const reply = () => actFor(covered!.owner, () => whileOpen(Promise.resolve()))
  const owners: unknown[] = []
  // An `onBack` replaces closing, so the page is still in front for the click that follows.
  front!.onBack = () => owners.push(currentOwner())
  const layer = [...document.querySelectorAll('.layer')].at(-1)!
  layer.addEventListener('click', () => owners.push(currentOwner()))

  await reply()
  back()
  await reply()
  layer.dispatchEvent(new Event('click', { bubbles: true }))

  expect(owners.map((owner) => owner === front!.owner)).toEqual([true, true])
})

test.for([
  ['a timer', () => new Promise((resolve) => setTimeout(resolve, 1))],
  ['nothing', () => Promise.resolve()],
] as const)('a background flow that has waited for %s outlives the page that started it', async ([, plainWait]) => {
  await cover()
  await byTap(() => pause(0))
  let end!: () => void
  const flow = inBackground(async () => {
    await plainWait()
    await whileOpen(new Promise<void>((resolve) => (end = resolve)))
    return 'through'
  })
  await expect.poll(() => end).toBeDefined()
  // Closes the page while the flow waits, which would end a flow that had taken on that page's
  // owner.
  back()
  end()

  expect(await flow).toBe('through')
})

test('what is opened during a call goes beneath it, and a late dialog waits on its own page', async () => {
  await cover()
  const [home, form] = stack
  // From home, form: the call goes on top, 'pay' and then 'update' just under it, 'late' right
  // above home, 'error' on the call that opened it, and the second call above everything.
  const steps = [
    () => inBackground(() => pushCall(Blank, { id: 'call' })),
    () => actFor(form!.owner, () => push(Blank, { id: 'pay' })),
    () => inBackground(() => openDialog(Blank, { id: 'update' })),
    () => actFor(home!.owner, () => openDialog(Blank, { id: 'late' })),
    () => byTap(() => openDialog(Blank, { id: 'error' })),
    () => inBackground(() => pushCall(Blank, { id: 'second call' })),
  ]
  for (const step of steps) {
    step().catch(ignore)
    await settled()
  }
  // A claim of the app itself does not concern a front page that stays in front, so `isBusy` is
  // false below.
  inBackground(() => showLoading())

  const ids = stack.map(({ props }) => (props as { id?: string }).id)
  expect(ids).toEqual([undefined, 'late', undefined, 'pay', 'update', 'call', 'error', 'second call'])
  const layers = [...document.querySelectorAll('.layer')]
  expect(layers.map((layer) => layer.classList.contains('covered'))).toEqual([...Array(7).fill(true), false])
  expect(isBusy()).toBe(false)
})

test('two taps that waited for the same answer open one screen', async () => {
  const answer = settled()
  const tap = () => byTap(() => whileOpen(answer).then(asMine(() => push(Blank)))).catch(ignore)
  // The first push is still arriving when the second starts with the same kind and opener, so the
  // second ends with FlowEnded.
  void tap()
  void tap()
  await answer
  await settled()

  expect(stack).toHaveLength(2)
})
