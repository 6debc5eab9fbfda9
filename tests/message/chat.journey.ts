/*
 * Drives chats against the sandbox, which holds the messages and can hold back, refuse or lose a
 * reply. `deliver` stores a message and announces it, while a plain push to `messages` stores it
 * in silence, so that the app finds it only by a fetch of its own. The expected row counts build
 * on one another within a test, so a step that adds or drops a message shifts the numbers after
 * it. A chat opens with its newest ten messages, or fewer if it has no more.
 */
import { accounts, GUIDE } from '../../sandbox/chat/accounts'
import { aMessage, deliver, messages } from '../../sandbox/chat/messages'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { ok } from '../../sandbox/kit/route'
import { FRIEND, READY } from '../../sandbox/kit/users'
import { aFrame, connections, dropConnections, pushFrame } from '../../sandbox/notifications'
import { logIn } from '../support/account'
import { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { scrollToTop } from '../support/chat'
import { aPhoto, aVideo, pickFile } from '../support/files'
import { atRest, comeBack, pullDown } from '../support/fingers'
import { expect, test } from '../support/test'
import { holdToTalk, keepTalking } from '../support/voice'
import { expectMessages, openChat, openMessages, rows, say } from './support'

const FETCH = 'Api/SelRecChatMsg'
const SEND = 'Api/SendChatMsg'
const fromFriend = (text: string) => aMessage(FRIEND.phone, READY.phone, text)

test.use({ permissions: ['camera', 'microphone'] })

test('two users exchange every kind of message, over a refused send and a cut connection', async ({
  app,
  page,
  browser,
}) => {
  test.slow()
  const friend = new App(await browser.newPage())
  const { inUse } = await fakeCamera(page)
  // The friend stays on the list at first, so `rows(friend)` are conversations until the friend
  // taps one, and messages from then on.
  await Promise.all([openChat(app), openMessages(friend, FRIEND)])

  await app.fill({ 输入消息: '<img src=x onerror=alert(1)>\n到了' })
  await app.tap('表情')
  // The last key takes back the second picture, so 微笑 alone is left for the friend to see.
  for (const key of ['微笑', '色', '删除']) await app.tap(key)
  next(SEND, { refuse: '发送过于频繁' })
  await app.tap('发送')
  await expect(app.toast).toHaveText('发送过于频繁')
  // A refused text leaves the field at once and waits in its row, from where 重新发送 sends it.
  await expect(app.field('输入消息')).toBeEmpty()
  await app.tap('重新发送')
  await expect(rows(friend).first()).toHaveText(/林小满.*<img src=x onerror=alert\(1\)>\n到了\s*1$/s)
  await friend.tap('林小满')
  await expect(rows(friend).last().locator('.message-row:not(.own) .bubble img')).toHaveAttribute('alt', '[微笑]')

  await app.tap('更多')
  await pickFile(page, await aPhoto(page), () => app.tap('相册'))
  await expect(rows(friend).last().getByRole('button', { name: '图片' })).toBeInViewport({ ratio: 1 })
  await app.tap('更多')
  await pickFile(page, await aVideo(page), () => app.tap('拍摄'))
  await expect(friend.button('视频')).toBeInViewport()
  await app.tap('语音')
  const finger = await holdToTalk(app)
  await keepTalking(app, inUse)
  await finger.lift()
  await friend.tap('播放语音消息')
  await expect(friend.button('暂停语音消息')).toBeVisible()
  // Five requests for four messages: the text counts twice, once refused and once sent again,
  // followed by the photo, the video and the voice message.
  expect(sent(SEND).map(({ MediaType }) => MediaType)).toEqual(['0', '0', '1', '3', '2'])

  // Nobody is told of these, and they are more than one fetch brings.
  messages.push(...Array.from({ length: 23 }, (_, turn) => fromFriend(`断线${turn + 1}`)))
  // The cut has to come after the messages are stored, because the new connection is what makes
  // the app fetch them.
  dropConnections()
  await expect(rows(app).last()).toHaveText(/断线23$/)
  await say(friend, '收到')
  await expect(app.text('收到')).toBeInViewport()
  // Ten from the opening, four sent by the app, 23 missed and one reply make 38.
  await expectMessages(app, 10 + 4 + 23 + 1)

  await app.back()
  await expect(rows(app).first()).toHaveText(/周远山.*收到$/s)
  await friend.page.close()
})

test('the view keeps still for who reads back, while pages come above and news below', async ({ app }) => {
  await openChat(app)
  const read = app.text('山上早晚凉，带件外套')
  // The tap waits until the text stands still.
  const placeOfRead = () => read.tap().then(async () => (await read.boundingBox())!.y)
  // This holds the request for the older page alone; the fetch for the news below still gets its
  // answer before the release.
  const release = hold(FETCH)
  await scrollToTop(app)
  await expect(app.text('加载更多...')).toBeVisible()
  // A FromMsgId with digits marks the request for what lies before a known message. Without this
  // wait the news could be fetched first and be held in its place.
  await expect.poll(() => sent(FETCH).at(-1)).toMatchObject({ DataType: '0', FromMsgId: expect.stringMatching(/\d/) })
  const place = await placeOfRead()

  deliver(fromFriend('还在吗'))
  await app.expectRows(11)
  expect(await placeOfRead()).toBeCloseTo(place, 0)
  release()
  // The 11 rows grow by the ten of the older page. The next page brings the last five, hence 26
  // further down.
  await app.expectRows(21)
  expect(await placeOfRead()).toBeCloseTo(place, 0)

  await scrollToTop(app)
  await app.expectRows(26)
  // What the user says brings the view to the end, and the panels and the taller field must then
  // not cover the last message.
  await say(app, '在的')
  await expect(app.text('在的')).toBeInViewport()
  await app.tap('更多')
  await app.fill({ 输入消息: '马上\n就到' })
  await app.tap('表情')
  await expect(app.text('在的')).toBeInViewport({ ratio: 1 })
})

test('a message that comes right after an older page does not move the view either', async ({ app, page }) => {
  // The clock must be in place before the chat sets its timers, or they could not be held later.
  await page.clock.install()
  await openChat(app)
  const place = async () => (await app.text('山上早晚凉，带件外套').boundingBox())!.y
  const release = hold(FETCH)
  await scrollToTop(app)
  await expect(app.text('加载更多...')).toBeVisible()
  // One fetch opened the chat and the second asks for the older page, so the held request is
  // surely the right one.
  await expect.poll(() => sent(FETCH)).toHaveLength(2)
  await app.text('山上早晚凉，带件外套').tap()
  const before = await place()

  // With the timers held, scrolling never counts as ended.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000)
  release()
  await app.expectRows(20)
  // The wait is set up before the delivery, so that a quick response is not missed.
  const fetched = page.waitForResponse(`**/${FETCH}`)
  deliver(fromFriend('山上的云海真好看，'.repeat(6)))
  await (await fetched).finished()
  // Waits for a frame, in which the new row would be measured.
  await page.screenshot()
  await page.clock.resume()
  await app.expectRows(21)
  await atRest(app)
  expect(await place()).toBeCloseTo(before, 0)
})

test('news whose fetch is lost, or that come during a fetch or a sleep, show once and in order', async ({ app }) => {
  await openChat(app, GUIDE.name)
  const fromGuide = (text: string) => aMessage(GUIDE.phone, READY.phone, text)
  // The announcement arrives but its fetch meets no reply, so the third row proves that the app
  // asks again by itself.
  next(FETCH, { drop: true })
  deliver(fromGuide('一'))
  await app.expectRows(3)

  const release = hold(FETCH)
  // Both messages are announced while a fetch is under way. Its answer must not swallow them or
  // bring either twice: three rows become five.
  for (const text of ['二', '三']) deliver(fromGuide(text))
  release()
  await app.expectRows(5)

  // The message reaches the sandbox and only the reply is lost. The row must not offer to send it
  // again, or the guide would get it twice.
  next(SEND, { lose: true })
  await say(app, '谢谢')
  await app.expectRows(6)
  await expect(app.button('重新发送')).toBeHidden()
  playOtherSide()
  await app.expectRows(7)

  // Stored without an announcement, so only the return to the app can bring it.
  messages.push(fromGuide('四'))
  await comeBack(app)
  await expect(rows(app)).toHaveText([/您好/, /门票/, /一$/, '二', '三', '谢谢', /不客气/, '四'])
})

test('an upload leaves the user free and goes on without its chat, where it waits if it fails', async ({
  app,
  page,
}) => {
  await openChat(app)
  // The upload stays open until `fail()` answers it with status 500, which leaves time to write a
  // text and leave the chat.
  const fail = hold('Api/UploadFile', { status: 500 })
  await app.tap('更多')
  await pickFile(page, await aPhoto(page), () => app.tap('相册'))
  await expect(app.text('上传中...')).toBeVisible()
  await say(app, '照片马上到')
  await expect.poll(() => messages.at(-1)!.Content).toBe('照片马上到')
  await app.back()
  await expect(rows(app).first()).toHaveText(/照片马上到$/)
  fail()
  await expect(app.toast).toHaveText('请求失败')
  await expect(rows(app).first()).toHaveText(/有消息未发送$/)

  await app.tap(FRIEND.name)
  await expect(rows(app).filter({ hasText: '重新发送' }).getByRole('button', { name: '图片' })).toBeVisible()
  // The photo is kept across leaving and reopening the chat, so it can be sent without being
  // picked again.
  await app.tap('重新发送')
  await expect.poll(() => messages.at(-1)!.MediaType).toBe('1')
  await expect(app.button('重新发送')).toBeHidden()
  // The reopened chat holds its newest ten, and the photo once.
  await expectMessages(app, 11)
  await app.back()
  await expect(rows(app).first()).toHaveText(/\[图片\]$/)
})

test('a chat that is refused says so above what still waits to be sent', async ({ app }) => {
  await openChat(app)
  next(SEND, { refuse: '服务繁忙' })
  await say(app, '在吗')
  await expect(app.button('重新发送')).toBeVisible()
  await app.back()
  next(FETCH, { refuse: '服务繁忙' })
  await app.tap(FRIEND.name)
  await app.tap('请求失败，点击重试')
  // The ten fetched messages and the one still waiting to be sent.
  await expectMessages(app, 11)
})

test('a chat that was left before its messages came counts as read', async ({ app }) => {
  await openMessages(app)
  const unread = app.top.getByLabel('2条未读')
  await expect(unread).toBeVisible()
  const release = hold(FETCH)
  await app.tap(GUIDE.name)
  // The chat must have asked before it is left, otherwise there would be no late answer to test.
  await expect.poll(() => sent(FETCH)).toHaveLength(1)
  await app.back()
  await expect(app.tab('消息')).toBeVisible()
  release()
  await expect(unread).toBeHidden()
})

test('the back key closes an open panel first, and the text stays', async ({ app }) => {
  await openChat(app)
  await app.fill({ 输入消息: '在路上' })
  await app.tap('表情')
  await expect(app.button('微笑')).toBeVisible()
  await app.back()
  await expect(app.button('微笑')).toBeHidden()
  await expect(app.field('输入消息')).toHaveText('在路上')

  // With the field empty and the panel closed by the first back, the second back finds no panel
  // and leaves the chat. The draft must still be there when it is opened again.
  await app.fill({ 输入消息: '' })
  await app.tap('更多')
  await app.back()
  await expect(app.button('相册')).toBeHidden()
  await app.fill({ 输入消息: '还没写完' })
  await app.back()
  await expect(app.tab('消息')).toBeVisible()
  await app.tap(FRIEND.name)
  await expect(app.field('输入消息')).toHaveText('还没写完')
})

test('a chat that still scrolls after it has closed raises no error', async ({ app }) => {
  await openChat(app)
  // The handle is taken while the chat is open, since a locator would find nothing once it has
  // closed.
  const scroller = await app.top.locator('.message-list > .scroll').elementHandle()
  await app.back()
  await expect(app.tab('消息')).toBeVisible()
  await scroller!.evaluate((element) => element.dispatchEvent(new Event('scroll')))
})

test('odd records neither lock a conversation nor load foreign addresses', async ({ app }) => {
  await openMessages(app)
  // The reply has the newest first and the screen the oldest first, so 8, 9 and 10 appear as 520,
  // null and an image without text. The record of type 5 and the bare null get no row, and the
  // tiny SendTime values give the date of 1970.
  const odd = [
    { Id: 10, SendTime: 5, MediaType: 1, Content: { Url: 'data:image/svg+xml,<svg/>' } },
    { Id: 9, SendTime: 5, MediaType: 0, Content: 'null', SenderHeadImageUrl: 'javascript:alert(1)' },
    { Id: 8, SendTime: 4, MediaType: '0', Content: 520 },
    { Id: 7, SendTime: 3, MediaType: '5', Content: { Url: '/a.pdf' } },
    null,
  ]
  next(FETCH, { body: JSON.stringify(ok(odd)) })
  await app.tap(GUIDE.name)

  await expect(rows(app)).toHaveText(['1970年01月01日', '520', 'null', ''])
  // An image may only come from the app's own folder, so neither the data address nor the script
  // address ends up in a src.
  await expect(rows(app).locator('img:not([src^="/images/"])')).toHaveCount(0)
  await pullDown(app)
  await expect(app.toast).toHaveText('没有更多信息了')
})

test('the chat account is made once after a login, however many ask for it', async ({ app }) => {
  // Without its chat account the user has to be registered during the login. The list, the
  // contacts and the login all need the account, yet each of the three steps may be requested
  // once.
  accounts.shift()
  await app.start()
  await app.tab('消息').tap()
  await app.tap('通讯录')
  await expect(app.field('输入手机号')).toBeVisible()
  await app.back()
  await app.tap('登陆')
  await logIn(app)

  await expect(rows(app)).toHaveText([/管家小翠.*2$/s, /周远山.*\[图片\]$/s])
  expect(['ExistsUserName', 'Registered', 'LoginUser'].map((path) => sent(path).length)).toEqual([1, 1, 1])
})

test('the next user gets neither the chats nor the news of the one before', async ({ app }) => {
  await openChat(app, GUIDE.name)
  // This frame logs the first user out while the chat is open, so the next login happens in the
  // same running app.
  pushFrame(READY.id, aFrame({ MessageType: '4' }))
  await logIn(app, FRIEND)
  await app.tab('消息').tap()

  await expect(rows(app)).toHaveText([/林小满/])
  await expect.poll(() => [READY, FRIEND].map(({ phone }) => connections(phone).length)).toEqual([0, 1])
})

test('a chat whose login has run out goes on with a new one', async ({ app }) => {
  await openChat(app)
  // The chat's login alone runs out here, so 'LoginUser' is sent a second time while the app's own
  // login stays valid.
  accounts[0]!.Token = 'of a later login'
  await say(app, '还在吗')
  await expect.poll(() => messages.at(-1)!.Content).toBe('还在吗')
  await app.back()
  await expect(rows(app).first()).toHaveText(/还在吗$/)
  expect(sent('LoginUser')).toHaveLength(2)
})

test('without a reply nothing is registered, and a login by hand tells its refusal', async ({ app }) => {
  // A lost answer to whether the account exists must not be read as "no", or a second account
  // would be registered.
  next('ExistsUserName', { drop: true })
  await app.open('MessageListPage', {}, { user: true })
  next('LoginUser', { refuse: '账号已停用' })
  await app.tap('登陆通讯录')
  await expect(app.toast).toHaveText('账号已停用')
  await app.tap('登陆通讯录')

  await app.expectRows(2)
  expect(sent('Registered')).toEqual([])
})
