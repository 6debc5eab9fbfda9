/*
 * Plays the chat with the alarm desk while requests are held, refused, cut off or robbed of their
 * replies, and checks that messages are neither lost nor doubled. The desk's side is pushed
 * straight into the shared messages array and reaches the app by its repeated requests for the
 * list; the user's words go through the page, and the array then shows what arrived. Unless a test
 * changes it, the chat begins with 4 messages, on which the row counts and slices rest. Mishaps
 * are set before the step that they are to hit.
 */
import { uploads } from '../../sandbox/files'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { dateTime } from '../../sandbox/kit/time'
import { READY } from '../../sandbox/kit/users'
import { aDeskMessage, messages } from '../../sandbox/sos/messages'
import { rows, say } from '../message/support'
import { scrollToTop } from '../support/chat'
import { aPhoto, pickFile } from '../support/files'
import { expect, test, UNANSWERED } from '../support/test'
import { badge, openSosDialog, raise, RECORD } from './support'

const FETCH = 'SelectChatMessageApp'

/** All within one second, and told by no notification. */
const deskWrites = (count: number, text: string) =>
  messages.push(...Array.from({ length: count }, (_, turn) => aDeskMessage(READY.id, `${text}${turn + 1}`)))

test('no message is lost or doubled by a flood of news, a refused reload or a failed page', async ({ app, page }) => {
  // With the 4 already there this makes 25, of which the chat first shows 10.
  deskWrites(21, '早先')
  await page.clock.install()
  await app.open('ChatPage', {}, { user: true })
  await app.expectRows(10)

  const asked = sent(FETCH).length
  next(FETCH, { refuse: '系统繁忙' })
  await page.clock.fastForward(3000)
  await expect.poll(() => sent(FETCH).length).toBeGreaterThan(asked + 1)
  await app.expectRows(10)
  expect(sent('UpdateRead')).toHaveLength(1)

  deskWrites(23, '新')
  await expect(rows(app).last()).toHaveText(/新23$/)
  // The 10 shown before and the 23 new ones. These would fill more than two pages of 10, so the
  // newest page alone would leave a gap.
  await app.expectRows(33)
  expect(sent('UpdateRead')).toHaveLength(2)

  // Lets page 1 through, which carries the news, and cuts off the older pages, so that only
  // reading back fails.
  await page.route(`**/${FETCH}`, (route) =>
    route.request().postDataJSON().page === '1' ? route.fallback() : route.abort(),
  )
  await scrollToTop(app)
  await expect(app.button('请求失败，点击重试')).toBeVisible()
  await page.unroute(`**/${FETCH}`)
  await app.tap('请求失败，点击重试')
  // The next page may come by itself: the top is near while this one is drawn.
  await expect(async () => {
    await scrollToTop(app)
    // 4 + 21 + 23 = 48. The short timeout ends a try early, so that toPass can scroll again for
    // the next page.
    await expect(rows(app).first()).toHaveAttribute('aria-setsize', '48', { timeout: 1000 })
  }).toPass()
})

test('a stalled reload hides neither the desk nor what the user has just said', async ({ app }) => {
  await app.open('ChatPage', {}, { user: true })
  await app.expectRows(4)
  const asked = sent(FETCH).length
  hold(FETCH)
  // Waits until the held reload is under way. It is never released here, so what the desk writes
  // after this has to come by another request.
  await expect.poll(() => sent(FETCH).length).toBe(asked + 1)
  const taken = hold('ResourceRecord/Insert')
  deskWrites(1, '请留在原地')
  await say(app, '救命')
  await expect(rows(app).last()).toHaveText('救命')
  await expect(app.field('输入消息')).toBeEmpty()
  await expect(app.text('请留在原地1')).toBeVisible()
  taken()
  // 4 from before, one from the desk and one from the user: the row shown while sending must not
  // stand beside its stored message.
  await app.expectRows(6)
  await expect(app.top.getByLabel('发送中')).toBeHidden()
})

test('a first conversation that the service refuses to list is empty, and the first word to the desk stands in it', async ({
  app,
  page,
}) => {
  const json = { resultcode: '0', resultcontent: '暂无数据' }
  await page.route(`**/${FETCH}`, (route) => route.fulfill({ json }))
  await app.open('ChatPage', {}, { user: true })
  await expect(app.text('报警已发出，请等待接警员回复')).toBeVisible()
  await expect(app.text('连接不稳定，正在重试...')).toBeHidden()
  // With the list refused and this request held, the row can come only from what the app itself
  // keeps.
  hold(RECORD)
  await say(app, '救命')
  await expect(rows(app)).toContainText('救命')
  await expect(app.text('请求失败，点击重试')).toBeHidden()
})

test('the user is told while the desk has not written, and while it cannot', async ({ app }) => {
  // Empties the array in place, since the sandbox works on the same one.
  messages.splice(0)
  await app.open('ChatPage', {}, { user: true })
  await expect(app.text('报警已发出，请等待接警员回复')).toBeVisible()
  const troubled = app.text('连接不稳定，正在重试...')
  next(FETCH, { refuse: '系统繁忙' })
  await expect(troubled).toBeVisible()
  await expect(troubled).toBeHidden()
  await app.page.context().setOffline(true)
  await expect(troubled).toBeVisible()
  deskWrites(1, '请留在原地')
  await app.page.context().setOffline(false)
  await expect(app.text('请留在原地1')).toBeVisible()
  await expect(troubled).toBeHidden()
})

test('after an alarm the user is told below an earlier conversation to wait, until the desk writes', async ({
  app,
  page,
}) => {
  // Puts the phone 10 minutes ahead of the test process, which writes the desk's messages. The
  // reply must end the notice although by the phone's clock it is older than the alarm.
  await page.clock.install({ time: Date.now() + 600_000 })
  await openSosDialog(app)
  await raise(app, '网络报警')
  await app.expectRows(4)
  const waiting = app.text('报警已发出，请等待接警员回复')
  await expect(waiting).toBeInViewport({ ratio: 1 })
  await say(app, '救命')
  await app.expectRows(5)
  await app.back()
  await app.tap('与接警员对话')
  await expect(waiting).toBeInViewport({ ratio: 1 })
  deskWrites(1, '请留在原地')
  await expect(app.text('请留在原地1')).toBeVisible()
  await expect(waiting).toBeHidden()

  await app.tap('一键清除')
  await app.tap('确定')
  await expect(app.text('暂无消息')).toBeVisible()
  await say(app, '好的')
  await app.expectRows(1)
  await expect(waiting).toBeHidden()
})

test('without a network what was read stays, and what is written goes by itself, once, also when the chat is left', async ({
  app,
  context,
}) => {
  await openSosDialog(app)
  await raise(app, '网络报警')
  await app.expectRows(4)
  deskWrites(1, '请留在原地')
  await expect(app.text('请留在原地1')).toBeVisible()
  // The message is stored but its reply is lost, so the app has to find out that it arrived
  // instead of writing it twice.
  next(RECORD, { lose: true })
  await say(app, '我在北门')
  await expect.poll(() => sent(RECORD)).toHaveLength(1)

  await context.setOffline(true)
  await app.back()
  await app.tap('与接警员对话')
  await expect(app.text('请留在原地1')).toBeInViewport()
  await say(app, '救命')
  await say(app, '在南门')
  await expect(rows(app).last()).toHaveText('在南门')
  await expect(app.text('连接不稳定，正在重试...')).toBeVisible()
  await app.back()
  await context.setOffline(false)
  // Skips the 4 messages from before and the one from the desk.
  const written = () => messages.slice(5).map(({ sos_cm_Content }) => sos_cm_Content)
  // Reached while the chat is closed, so sending cannot depend on its screen.
  await expect.poll(written).toEqual(['我在北门', '救命', '在南门'])

  await app.tap('与接警员对话')
  await app.expectRows(8)
  await expect(app.top.getByLabel('发送中')).toBeHidden()
  expect(written()).toHaveLength(3)
})

test('a line that hangs does not keep the desk from the user, and what waits for hours tells so', async ({
  app,
  page,
  context,
}) => {
  await page.clock.install()
  await page.route(`**/${FETCH}`, (route) => route.abort())
  await app.open('ChatPage', {}, { user: true })
  hold('SelectJieAccid')
  await app.tap('更多')
  await app.tap('视频通话')
  await expect(app.loading).toBeVisible()
  await page.clock.fastForward(8000)
  await expect(app.toast).toHaveText('请求失败')

  await context.setOffline(true)
  await say(app, '救命')
  await expect(rows(app)).toContainText('救命')
  await page.unrouteAll()
  await page.clock.fastForward(3_600_000)
  // This try is held and then fails when the network is already off again, so that the words have
  // to go on waiting.
  const fail = hold(RECORD, { drop: true })
  await context.setOffline(false)
  await expect.poll(() => sent(RECORD)).toHaveLength(1)
  await context.setOffline(true)
  fail()
  await page.clock.fastForward(9 * 3_600_000)
  // One hour and nine make the 10 by which the page's clock was moved on; 10/24 of a day is the
  // same span.
  messages.push({ ...aDeskMessage(READY.id, '您在哪里？'), sos_cm_CreateTime: dateTime(10 / 24) })
  next(RECORD, { lose: true })
  await context.setOffline(false)
  await expect(app.text('10小时前：救命')).toBeVisible()
  await expect(app.top.getByLabel('发送中')).toBeHidden()
  // Index 4 is the desk's question, so the user's words start at 5. They stand there once although
  // the reply was lost, which means that the app knew them again in spite of the added age.
  expect(messages.slice(5).map(({ sos_cm_Content }) => sos_cm_Content)).toEqual(['10小时前：救命'])
})

test('words and pictures that a gateway turns away do not look as if they were on their way', async ({ app, page }) => {
  await app.open('ChatPage', {}, { user: true })
  await app.expectRows(4)
  next(RECORD, { status: 429 })
  await say(app, '救命')
  await app.tap('重新发送')
  await expect(app.button('重新发送')).toBeHidden()
  await expect.poll(() => messages.at(-1)!.sos_cm_Content).toBe('救命')

  next('Api/UploadFile', { status: 413 })
  await app.tap('更多')
  await pickFile(page, await aPhoto(page), () => app.tap('相册'))
  await expect(app.button('重新发送')).toBeVisible()
  expect(sent('Api/UploadFile')).toHaveLength(1)
})

test('what was written to the desk in vain goes by itself after the app was ended, but not what had arrived', async ({
  app,
  page,
}) => {
  await openSosDialog(app)
  await raise(app, '网络报警')
  await app.expectRows(4)
  // Without the list the app cannot learn before its end that the first message has arrived.
  await page.route(`**/${FETCH}`, (route) => route.abort())
  next(RECORD, { lose: true })
  await say(app, '我在北门')
  await expect.poll(() => sent(RECORD)).toHaveLength(1)
  await page.route(`**/${RECORD}`, (route) => route.abort())
  await say(app, '救命')
  await expect(rows(app).last()).toHaveText('救命')
  await app.tap('更多')
  await pickFile(page, await aPhoto(page), () => app.tap('相册'))
  await expect.poll(() => page.evaluate(`localStorage['CapacitorStorage.unsent']`)).toContain('picture')

  // Leaves the app for a plain file of the same origin: its scripts end, localStorage stays, and
  // the routes can be lifted while nothing runs that could send.
  await page.goto('/favicon.svg')
  await page.unrouteAll()
  await app.restart(true)
  const written = () => messages.slice(4).map(({ sos_cm_Content }) => sos_cm_Content)
  await expect.poll(written).toEqual(['我在北门', '救命', Object.keys(uploads).at(-1)])
  await expect(badge(app, /网络报警/)).toBeVisible()
  await app.button(/救助/).tap()
  await app.expectRows(7)
  await expect(app.top.getByLabel('发送中')).toBeHidden()
  expect(written()).toHaveLength(3)
})

test('news below the edge are announced, and a tap leads to them, though the phone’s clock is fast', async ({
  app,
  page,
}) => {
  deskWrites(21, '早先')
  await page.clock.install({ time: Date.now() + 600_000 })
  await app.open('ChatPage', {}, { user: true })
  await expect(app.text('早先21')).toBeInViewport()
  next('ResourceRecord/Insert', { refuse: '系统繁忙' })
  await say(app, '救命')
  await expect(app.button('重新发送')).toBeInViewport()
  await scrollToTop(app)
  deskWrites(1, '请留在原地')
  await app.tap('新消息')
  // The phone is 10 minutes fast, so by its clock this message is older than the failed one
  // written before it. The tap must lead to it all the same.
  await expect(app.text('请留在原地1')).toBeInViewport({ ratio: 1 })
  await expect(app.button('新消息')).toBeHidden()
})

test('the history goes only when the service has cleared it, also if its reply is lost', async ({ app }) => {
  await app.open('ChatPage', {}, { user: true })
  for (const [mishap, told, left] of [
    [{ refuse: '清除失败' }, '清除失败', 4],
    [{ lose: true }, UNANSWERED, 0],
  ] as const) {
    // A refusal keeps the 4 rows and shows the service's words. After a lost reply the history is
    // gone at the service, so the list has to be empty too.
    next('DeleteChatAll', mishap)
    await app.tap('一键清除')
    await app.tap('确定')
    await expect(app.toast).toHaveText(told)
    await expect(rows(app)).toHaveCount(left)
  }
  await expect(app.text('暂无消息')).toBeVisible()
})

test.describe('on an iPhone, where the list moves only once scrolling rests', () => {
  test.use({ userAgent: 'iPhone' })

  test('pictures that take their shape meanwhile do not move the chat from its end', async ({ app, page }) => {
    const pictures = Array.from({ length: 9 }, (_, turn) => `https://pictures.test/${turn}`)
    messages.push(...pictures.map((address) => aDeskMessage(READY.id, address, '2')))
    let arrive!: () => void
    const arrival = new Promise<void>((resolve) => (arrive = resolve))
    await page.route('https://pictures.test/*', async (route) => {
      // Each picture waits for the one promise, so that all take their shape after the chat has
      // settled at its end.
      await arrival
      const body = '<svg xmlns="http://www.w3.org/2000/svg" width="400" height="300" />'
      await route.fulfill({ contentType: 'image/svg+xml', body })
    })
    await page.clock.install()
    await app.open('ChatPage', {}, { user: true })
    await app.expectRows(10)
    const picture = app.button('图片').last()
    await expect(picture).toBeInViewport({ ratio: 1 })

    // With the timers held, scrolling never counts as ended.
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000)
    await app.tap('更多')
    await expect(picture).toBeInViewport({ ratio: 1 })
    arrive()
    await expect.poll(async () => (await picture.boundingBox())!.height).toBeLessThan(90)
    // Runs the timers that were held, so that the scrolling counts as ended and the list may move.
    await page.clock.runFor(1000)
    const scroller = app.top.locator('.message-list .scroll')
    // The distance from the end in pixels; scrollTop can be fractional, so a little is allowed.
    expect(await scroller.evaluate((it) => it.scrollHeight - it.scrollTop - it.clientHeight)).toBeLessThan(4)
  })
})
