/*
 * Plays incoming calls through from ring to hang-up. Frames are pushed to a signed-in user,
 * buttons are tapped, and the outcome is read from the screens, the sounds playing, the sandbox's
 * guests and signals, and the fake camera. Order matters at the start of a test: listen adds an
 * init script and the clock replaces the page's timers, so both come before goOnline. goOnline
 * returns only once the user has two connections, so a frame pushed after it finds a receiver.
 */
import { aSignal, guests, ring, signals } from '../../sandbox/calls'
import { hold } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import { aFrame, pushFrame } from '../../sandbox/notifications'
import { expect, test } from '../support/test'
import { book } from '../support/tickets'
import { payInWeChat } from '../support/wechat'
import { expectFrames, expectHome, goOnline, hangUp, listen } from './support'

test.use({ permissions: ['camera', 'microphone'] })

/**
 * Entries without a socket are left out, so an empty list means that nobody is connected. As a
 * function it reads guests afresh at each try of expect.poll.
 */
const ownRooms = () => guests.filter(({ socket }) => socket).map(({ roomId }) => roomId)

test('a call that rings while an order is made stays in front, and the payment waits beneath it', async ({
  app,
  page,
}) => {
  const heard = await listen(app)
  await goOnline(app)
  await app.tap('景区')
  await expect(app.field('请输入景区关键字搜索')).toBeVisible()
  await app.tap('月亮湾湿地公园')
  await book(app)
  // Holds the answer to the order back until createOrder() is called, so that the call surely
  // rings while the order is still pending.
  const createOrder = hold('UserOrder/UnifiedOrder')
  await app.tap('立即付款')
  ring(READY.id, 7)
  await expect(app.text('来电')).toBeVisible()
  await expect.poll(heard).toEqual(['phone.mp3'])
  createOrder()
  // Attached, not visible: the payment is in the page by now but lies beneath the call. It is used
  // only after hanging up.
  await expect(page.getByText('支付金额')).toBeAttached()

  await app.tap('接听')
  await expectFrames(app)
  await hangUp(app)
  await payInWeChat(app)
})

test('ringing ends when the caller gives up, by the back key and after 15 s, and tells the caller nothing', async ({
  app,
  page,
}) => {
  await page.clock.install()
  const heard = await listen(app)
  await goOnline(app)
  // The give-up carries no room number here, and must end the ringing all the same.
  const ends = [
    () => pushFrame(READY.id, aSignal('RECEIVED', undefined)),
    () => app.back(),
    () => page.clock.fastForward(15_000),
  ]
  for (const [index, end] of ends.entries()) {
    // Each round takes a new room, 1 to 3, since an invitation repeated soon after for the same
    // room would not ring.
    ring(READY.id, index + 1)
    await expect(app.text('来电')).toBeVisible()
    await end()
    await expectHome(app)
    await expect.poll(heard).toEqual([])
  }
  // One look after the loop covers all three endings.
  expect(signals).toEqual([])
})

test('a room that has rung rings again, but not for the late copy of its invitation', async ({ app, page }) => {
  await page.clock.install()
  await goOnline(app)
  ring(READY.id, 1)
  await app.tap('拒绝')
  await expectHome(app)
  // The copy for room 1 must be swallowed. Room 2 follows it, so the next refusal answers room 2,
  // and reaching home after that single tap proves that room 1 did not ring as well.
  ring(READY.id, 1)
  ring(READY.id, 2)
  await app.tap('拒绝')
  await expectHome(app)

  // After 10 s the same room number counts as a new call.
  await page.clock.fastForward(10_000)
  ring(READY.id, 1)
  await expect(app.text('来电')).toBeVisible()
})

test('a caller who gives up before the screen has arrived leaves nothing ringing', async ({ app }) => {
  await goOnline(app)
  ring(READY.id, 1)
  pushFrame(READY.id, aSignal('RECEIVED', 1))
  // The second caller is also the marker: once this name shows, both earlier frames have been
  // handled. A screen left over from room 1 would raise the count below.
  ring(READY.id, 2, { senderPhone: '第二位' })
  await expect(app.text('第二位')).toBeVisible()
  await expect(app.screens).toHaveCount(2)
})

test('a call whose caller has given up unheard ends by itself', async ({ app, page }) => {
  await page.clock.install()
  await goOnline(app)
  pushFrame(READY.id, aSignal('REQUEST_CHAT', 1))
  await app.tap('接听')
  // Wait for the room to be entered before time jumps, so that the 15 s pass inside the call and
  // not while it rings.
  await expect(app.toast).toHaveText('进房成功')
  await page.clock.fastForward(15_000)
  await expect(app.toast).toHaveText('对方已挂断')
  await expectHome(app)
})

test("accepting a second caller's voice call hangs up the first", async ({ app }) => {
  const camera = await goOnline(app)
  ring(READY.id, 1)
  await app.tap('接听')
  await expect.poll(ownRooms).toEqual([1])
  ring(READY.id, 2, { isVideoCall: false })
  await app.tap('接听')

  await expect.poll(ownRooms).toEqual([2])
  // The second call is voice only, so 'audio' must stand alone, with nothing still held from the
  // first call.
  await expect.poll(camera.inUse).toEqual(['audio'])
  await hangUp(app)
  await expectHome(app)
  await expect.poll(camera.inUse).toEqual([])
})

test('of two callers the one in front rings, and nobody rings from beneath a call', async ({ app }) => {
  const heard = await listen(app)
  await goOnline(app)
  ring(READY.id, 1)
  await expect.poll(heard).toEqual(['phone.mp3'])
  ring(READY.id, 2, { senderPhone: '第二位', isVideoCall: false })
  await expect(app.text('第二位')).toBeVisible()
  await app.tap('接听')

  await expect(app.text('正在通话')).toBeVisible()
  // Room 1 was neither answered nor given up, so it could start to ring again now that room 2 is
  // accepted. The empty list shows that it stays silent.
  expect(await heard()).toEqual([])
})

test('a login elsewhere ends a call', async ({ app }) => {
  const camera = await goOnline(app)
  ring(READY.id, 1)
  await app.tap('接听')
  // Pictures must flow first, so that the next frame meets a running call and not one still
  // connecting.
  await expectFrames(app)
  pushFrame(READY.id, aFrame({ MessageType: '4' }))

  await expect.poll(camera.inUse).toEqual([])
  await expect.poll(ownRooms).toEqual([])
})

/**
 * Room of the running call, kept apart from the strays' rooms 1 to 6 and the marker callers' rooms
 * from 900 up.
 */
const RUNNING = 500

/**
 * Each entry has one thing wrong, and its key names the test step. 'constructor' is a name that
 * plain objects inherit, so a bare lookup by action would find something. The text '500' must not
 * pass for the number 500.
 */
const STRAY_FRAMES = {
  'no JSON': '{"NotifyMessage":',
  'a message that is no text': JSON.stringify({ NotifyMessage: { MessageType: '888888', action: 'RECEIVED' } }),
  'a message that is a list': aFrame([]),
  'another type': aSignal('REQUEST_CHAT', 1, { MessageType: '888' }),
  'an unknown action': aSignal('constructor', RUNNING),
  'a room as text': aSignal('REQUEST_CHAT', '2'),
  'the own room as text': aSignal('RECEIVED', `${RUNNING}`),
  'half a room': aSignal('REQUEST_CHAT', 3.5),
  'an invitation to no room': aSignal('REQUEST_CHAT', null),
  'a flag as text': aSignal('REQUEST_CHAT', 4, { isVideoCall: 'true' }),
  'a phone as a number': aSignal('REQUEST_CHAT', 5, { senderPhone: 139 }),
  'the invitation once more': aSignal('REQUEST_CHAT', RUNNING),
  'a third who gives up': aSignal('RECEIVED', 6),
  'a third who rejects': aSignal('REJECT_PROACTIVE', 6),
}

test('no broken, doubled or foreign frame rings, or ends the running call', async ({ app }) => {
  test.slow()
  await goOnline(app)
  ring(READY.id, RUNNING, { isVideoCall: false })
  await app.tap('接听')
  await expect(app.text('正在通话')).toBeVisible()

  for (const [index, [name, frame]] of Object.entries(STRAY_FRAMES).entries())
    await test.step(name, async () => {
      pushFrame(READY.id, frame)
      // Frames keep their order: when this caller shows, the one before has had its effect.
      const senderPhone = `<b>${index}</b>`
      // The tags belong to the name: they must show as written, so a name rendered as markup would
      // not be found.
      pushFrame(READY.id, aSignal('REQUEST_CHAT', 900 + index, { senderPhone }))
      await expect(app.text(senderPhone)).toBeVisible()
      // A stray that rang would add a screen, and one that ended the call would take some away.
      await expect(app.screens).toHaveCount(4)
      // Takes the marker caller away by its own room, so the next round starts with the running
      // call in front again.
      pushFrame(READY.id, aSignal('RECEIVED', 900 + index))
      await expect(app.text('正在通话')).toBeVisible()
    })
})
