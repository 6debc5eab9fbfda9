/*
 * Drives video calls through ringing, talking and every checked way of ending, with a fake camera
 * in place of a real one. A call uses two channels: the notifications carry the signals that ring
 * the other phone, recorded in `signals`, and the room carries picture and sound. `playOtherSide`
 * or `enterRoom` lets the sandbox join a room where no second app is open. Sockets are routed and
 * sounds listened to before the app goes online, because both take effect just for what comes
 * later. Many journeys end by checking that the camera has been released.
 */
import { enterRoom, guests, signals } from '../../sandbox/calls'
import { GUIDE } from '../../sandbox/chat/accounts'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { FRIEND, READY } from '../../sandbox/kit/users'
import { dropConnections } from '../../sandbox/notifications'
import { openMessages } from '../message/support'
import { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { expect, test } from '../support/test'
import { dial, expectFrames, expectHome, goOnline, hangUp, listen, smallCamera } from './support'

test.use({ permissions: ['camera', 'microphone'] })

const actions = () => signals.map(({ action }) => action)

test("a user's start fetches neither the SDK nor a chat's or call's screen", async ({ app, page }) => {
  const scripts: Promise<string>[] = []
  // Keeps the promises of the script texts; they are awaited together once the start is over.
  page.on('response', (reply) => reply.url().endsWith('.js') && scripts.push(reply.text()))
  await openMessages(app)
  await expect(app.button('周远山')).toBeVisible()
  // A script that is still being read when the page closes would fail the journey.
  await page.removeAllListeners('response', { behavior: 'wait' })

  const code = (await Promise.all(scripts)).join()
  const marks = ['REQUEST_CHAT', 'RTCPeerConnection', 'TLS.sig', '输入消息', '正在拨号', '来电']
  // The start has to know the signal of an incoming call, so this mark belongs there. Finding it
  // also proves that scripts were really collected, without which the absence of the others would
  // mean nothing.
  expect(marks.filter((mark) => code.includes(mark))).toEqual(['REQUEST_CHAT'])
})

test('two users see and hear each other, and their next call is rejected', async ({ app, browser }) => {
  test.slow()
  // A page from the browser itself has its own context and so its own storage, which lets two
  // users be logged in side by side.
  const callee = new App(await browser.newPage())
  const [heard, calleeHears] = [await listen(app), await listen(callee)]
  const cameras = [await goOnline(app), await smallCamera(callee)]
  await openMessages(callee, FRIEND)

  await dial(app, FRIEND.phone)
  await expect(callee.text(READY.phone)).toBeVisible()
  // The caller hears the ringing tone, which must give way to the voice once the call is taken.
  await expect.poll(heard).toEqual(['dudu.mp3'])
  await callee.tap('接听')
  await Promise.all([expectFrames(app), expectFrames(callee)])
  await expect.poll(calleeHears).toEqual(['voice'])
  await expect.poll(heard).toEqual(['voice'])
  // This mutes what the user hears, so it is this side's own sounds that fall silent.
  await app.tap('静音')
  await expect.poll(heard).toEqual([])

  await callee.back()
  await callee.tap('确定')
  await expect(app.toast).toHaveText('对方已挂断')
  await Promise.all([expectHome(app), expectHome(callee)])
  for (const camera of cameras) await expect.poll(camera.inUse).toEqual([])
  // Hanging up an answered call adds no signal: the request is still the only one.
  expect(actions()).toEqual(['REQUEST_CHAT'])

  await dial(app, FRIEND.phone)
  await callee.tap('拒绝')
  await Promise.all([expectHome(app), expectHome(callee)])
  await expect.poll(actions).toEqual(['REQUEST_CHAT', 'REQUEST_CHAT', 'REJECT_PROACTIVE', 'RECEIVED'])
  // The rejection answers the second request, so it carries that request's room, with sender and
  // receiver changed over.
  expect(signals[2]).toEqual({
    MessageType: '888888',
    isVideoCall: false,
    roomId: signals[1]!.roomId,
    senderId: FRIEND.id,
    senderNick: null,
    senderName: FRIEND.name,
    senderAvatarUrl: expect.stringContaining('avatar'),
    senderPhone: FRIEND.phone,
    action: 'REJECT_PROACTIVE',
    to: READY.id,
  })
  await expect.poll(cameras[0]!.inUse).toEqual([])
  expect([await heard(), await calleeHears()]).toEqual([[], []])
  // This page was opened by the journey itself, so the journey closes it.
  await callee.page.close()
})

test('the guide, called from her chat, picks up, and the time runs', async ({ app, page }) => {
  await page.clock.install()
  await openMessages(app)
  await app.tap(GUIDE.name)
  await app.tap('更多')
  await app.tap('视频通话')
  await expect.poll(actions).toEqual(['REQUEST_CHAT'])
  // The other side joins after the request has been signalled, as somebody who picks up would.
  playOtherSide()
  await expectFrames(app)
  await expect(app.top.getByRole('timer')).toHaveText(/^00:\d\d$/)
  await page.clock.fastForward('01:00:00')
  // From the first hour on the time has a third part: 00:05 and an hour more is shown as 01:00:05.
  await expect(app.top.getByRole('timer')).toHaveText(/^01:00:\d\d$/)

  await hangUp(app)
  await expect(app.field('输入消息')).toBeVisible()
  await expect.poll(() => guests).toEqual([])
})

test('a call begun while the notifications are down rings once they are back, and not before', async ({
  app,
  page,
}) => {
  let isDown = false
  // `isDown` is read at each new connection, so the app's attempts to reconnect fail until it is
  // set back.
  await page.routeWebSocket('**/socket/plain', (socket) => void (isDown ? socket.close() : socket.connectToServer()))
  const heard = await listen(app)
  await goOnline(app)
  // Set before the connections are dropped; otherwise a quick reconnection could still get
  // through.
  isDown = true
  dropConnections()
  await dial(app, GUIDE.phone)
  await expect(app.toast).toHaveText('进房成功')
  // The caller is in the room but hears no ringing tone, since nobody has been rung yet.
  expect([await heard(), actions()]).toEqual([[], []])

  isDown = false
  await expect.poll(heard).toEqual(['dudu.mp3'])
  expect(actions()).toEqual(['REQUEST_CHAT'])
  playOtherSide()
  await expectFrames(app)
})

test('a call that can be signalled to nobody is told', async ({ app, page }) => {
  await page.clock.install()
  // Closes every attempt from the start, so the request cannot be signalled at any time during the
  // call.
  await page.routeWebSocket('**/socket/plain', (socket) => void socket.close())
  await smallCamera(app)
  await app.open('ShellBench', {}, { user: true })
  await dial(app, 'nobody')
  await expect(app.toast).toHaveText('进房成功')
  await page.clock.fastForward(15_000)
  await expect(app.toast).toHaveText('无法接通，请检查网络后重试')
  await expect(app.text('正在拨号')).toBeHidden()
})

for (const answersLate of [false, true])
  test(`no answer is announced after 15 s, and ${answersLate ? 'a late one still counts' : 'ends the call'}`, async ({
    app,
    page,
  }) => {
    await page.clock.install()
    const camera = await goOnline(app)
    // Keeps the text of the announcement on `window`, where it can be asked for after the event
    // has passed.
    await page.evaluate("addEventListener('speak', ({ detail }) => (window.spoken = detail))")
    await dial(app, 'nobody')
    await expect.poll(actions).toEqual(['REQUEST_CHAT'])
    // Stops the page's clock exactly 15 seconds on. That leaves a standstill between the
    // announcement and the end of the call, in which a late answer can arrive.
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 15_000)
    await expect.poll(() => page.evaluate('window.spoken')).toBe('你拨打的用户暂无人接听，请稍后在播！')
    if (answersLate) {
      // Joins with the room number from the signal, the way the person called would find it.
      enterRoom({ roomId: signals[0]!.roomId, userId: 'nobody' })
      await expect(app.text('正在通话')).toBeVisible()
    }
    // Six more seconds end a call without an answer; one that was answered late has to outlast
    // them.
    await page.clock.fastForward(6000)
    await page.clock.resume()

    if (answersLate) await hangUp(app)
    else await expect(app.toast).toHaveText('暂无人接听')
    await expectHome(app)
    await expect.poll(camera.inUse).toEqual([])
    // The extra signal goes out when the caller gives up, and not when an answered call is hung
    // up.
    await expect.poll(actions).toEqual(answersLate ? ['REQUEST_CHAT'] : ['REQUEST_CHAT', 'RECEIVED'])
  })

test('a room that does not answer is told, and nobody is rung', async ({ app, page }) => {
  await page.clock.install()
  // A handler that does nothing leaves the socket open with nobody behind it, so the app meets
  // silence and no error.
  await page.routeWebSocket('**/calls/room', () => {})
  const camera = await goOnline(app)
  await dial(app, 'nobody')
  await expect(app.field('我的画面')).toBeVisible()
  await page.clock.fastForward(15_000)

  await expect(app.text('无法接通')).toBeVisible()
  // The camera has to be released already while the message is still waiting to be confirmed.
  expect(await camera.inUse()).toEqual([])
  await app.tap('确定')
  await expectHome(app)
  expect(actions()).not.toContain('REQUEST_CHAT')
})

test('without a camera the call goes on', async ({ app, page }) => {
  await goOnline(app)
  await page.evaluate(() => {
    // Bound to its owner, because the browser refuses the method when it is called without it.
    // Wishes that include video fail, those for sound alone pass through.
    const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices)
    navigator.mediaDevices.getUserMedia = (wishes) => (wishes?.video ? Promise.reject(new Error()) : open(wishes))
  })
  await dial(app, 'nobody')
  await expect(app.text('无法使用相机')).toBeVisible()
  await app.tap('确定')

  await expect(app.text('正在拨号')).toBeVisible()
  await expect.poll(actions).toEqual(['REQUEST_CHAT'])
})

for (const waits of [true, false])
  test(`the vendor's SDK lets go of camera and microphone ${waits ? 'while it enters' : 'while they start'}`, async ({
    app,
    page,
  }) => {
    const camera = await fakeCamera(page)
    await app.open('ShellBench')
    // Keeps the visit on `window`, since later calls into the page need the same object to wait
    // for its start and to leave it.
    await page.evaluate('calls.visitSdkRoom((whose) => (window.shown = whose)).then((it) => (window.visit = it))')
    if (waits) {
      await page.evaluate('visit.started')
      expect((await camera.inUse()).sort()).toEqual(['audio', 'video'])
      expect(await page.evaluate('window.shown')).toBe('own')
    }
    // Leaves first and then waits for the start to settle, so devices that open after the leaving
    // are caught by the check below as well. The empty `then` keeps the result of the start from
    // being handed out of the page.
    await page.evaluate('visit.leave(), visit.started.then(() => {})')

    await expect.poll(camera.inUse).toEqual([])
  })
