/*
 * Runs silent alarms and checks that their segments reach the sandbox once and in order, through
 * refusals, lost replies, a dead zone, a logout and a restart. The tests start from aPhone, which
 * sets up the fake camera, a counter of recorders and the page's clock before it opens the alarm
 * dialog. Its pass waits for a recorder by number and then moves the clock, so the numbers have to
 * follow the order in which recorders start, whoever starts them.
 */
import { ring } from '../../sandbox/calls'
import { uploads } from '../../sandbox/files'
import { next, sent } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import { alarms, recordings } from '../../sandbox/sos/alarms'
import { closeAlarm } from '../../sandbox/sos/desk'
import { listen } from '../calls/support'
import { expectOnlyLogin, logIn, openMine } from '../support/account'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { setHidden } from '../support/fingers'
import { expect, test } from '../support/test'
import { holdToTalk, keepTalking } from '../support/voice'
import { badge, INSERT, openSosDialog, raise, RECORD } from './support'

const UPLOAD = 'Api/UploadPicture'

test.use({ permissions: ['camera', 'microphone'] })

/** A phone with a fast clock, which counts the recordings that it begins. */
async function aPhone(app: App, start = {}) {
  const { page } = app
  const { inUse } = await fakeCamera(page)
  // Runs in each new document before the page's own scripts, so the app finds the counting
  // recorder. The count begins at 0 again after a load.
  await page.addInitScript(`window.begun = 0
    MediaRecorder = class extends MediaRecorder { start() { super.start(); begun++ } }`)
  await page.clock.install()
  await openSosDialog(app, start)
  const begun = () => page.evaluate<number>('begun')

  /** Lets the seconds pass once the recording with this number runs. */
  async function pass(seconds: number, recording: number) {
    // Were the clock moved before the recorder runs, that time would be missing from the segment.
    await expect.poll(begun).toBe(recording)
    await page.clock.fastForward(seconds * 1000)
  }
  return { inUse, begun, pass }
}

/**
 * Counts the segments still kept in the page's IndexedDB, which the sandbox cannot tell.
 */
const countKept = ({ page }: App) =>
  page.evaluate(`new Promise((answer) => {
    indexedDB.open('sos').onsuccess = ({ target }) => {
      target.result.transaction('segments').objectStore('segments').count().onsuccess = (it) => answer(it.target.result)
    }
  })`)

test('a silent alarm delivers every segment once and in order, whatever happens, until it is handled', async ({
  app,
  page,
  context,
}) => {
  test.slow()
  const { inUse, begun, pass } = await aPhone(app)
  await raise(app, '静默报警')
  await expect(badge(app, '静默报警等待处理')).toBeVisible()
  await pass(30, 1)
  await expect.poll(() => recordings.length).toBe(1)

  // Five screens come and go, and in one of them a voice note takes the microphone.
  await raise(app, '网络报警')
  await app.tap('语音')
  await pass(1, 2)
  const finger = await holdToTalk(app)
  // Recorder 3 is the voice note, which cuts the second segment short; the alarm goes on with
  // recorder 4.
  await expect.poll(begun).toBe(3)
  await keepTalking(app, inUse)
  await finger.lift()
  await expect(app.button('播放语音消息')).toBeVisible()
  await app.tap('我的位置')
  await expect(app.text('暂未获取到位置')).toBeVisible()
  await app.back()
  await app.tap('报警记录')
  await app
    .button(/110静默报警/)
    .first()
    .tap()
  await expect(app.text('报警信息')).toBeVisible()
  for (let left = 4; left > 0; left--) {
    await app.back()
    await expect(app.screens).toHaveCount(left)
  }
  closeAlarm(alarms.at(-1)!)
  await expect(badge(app, /网络报警/)).toHaveCount(0)
  expect(recordings).toHaveLength(2)

  // Collects alerts and shields at each change of the document's tree, so that one that came and
  // went between two checks is still counted.
  await page.evaluate(`window.shown = []
    new MutationObserver(() => shown.push(...document.querySelectorAll('[role=alert], .shield')))
      .observe(document.body, { childList: true, subtree: true })`)
  next(UPLOAD, { refuse: '上传失败' })
  next(RECORD, { refuse: '保存失败' })
  await pass(30, 4)
  // Two uploads from before and the one to be refused; the network goes only once that one has
  // been sent.
  await expect.poll(() => sent(UPLOAD)).toHaveLength(3)
  await context.setOffline(true)
  await pass(30, 5)
  await pass(61, 6)
  await context.setOffline(false)
  await pass(7, 7)
  closeAlarm(alarms.at(-2)!)
  await expect(async () => {
    await page.clock.fastForward(5000)
    // Recorders 1, 2, 4, 5, 6 and 7 belong to the alarm, which makes 6 segments. The fifth, at
    // index 4, is recorder 6 with its 61 s.
    expect(recordings).toHaveLength(6)
    expect(await inUse()).toEqual([])
  }).toPass()

  await expect(badge(app, /报警/)).toHaveCount(0)
  expect(await page.evaluate('shown.length')).toBe(0)
  // Files are named by the time at which they ended.
  const names = recordings.map(({ address }) => uploads[address]!.name)
  // The names equal their own sorted set, so none comes twice and none is out of order.
  expect(names).toEqual([...new Set(names)].sort())
  expect(recordings[4]!.seconds).toBeGreaterThanOrEqual(61)
  await page.clock.fastForward(60_000)
  expect(await begun()).toBe(7)
})

test('a silent alarm from a dead zone reaches the desk once, though nobody looks at the phone again', async ({
  app,
  page,
  context,
}) => {
  const { pass } = await aPhone(app)
  const before = alarms.length
  await context.setOffline(true)
  await raise(app, '静默报警')
  await expect(app.text('报警可能未送达，请重试或电话报警')).toBeVisible()
  await setHidden(app, true)
  await pass(3000, 1)
  expect(alarms).toHaveLength(before)

  next(INSERT, { refuse: '系统繁忙' })
  // The mishaps are used up in order: the first try is refused, the second is stored without a
  // reply. A third would double the alarm, so the app has to learn in another way that it arrived.
  next(INSERT, { lose: true })
  const logins = sent('UserInfo/Login').length
  await context.setOffline(false)
  await expect.poll(() => sent(INSERT)).toHaveLength(2)
  await expect(badge(app, '静默报警等待处理')).toBeVisible()
  await expect(app.text('报警可能未送达，请重试或电话报警')).toBeHidden()
  await expect.poll(() => recordings.length).toBeGreaterThan(0)
  await page.clock.fastForward(60_000)
  expect(alarms).toHaveLength(before + 1)
  expect([await app.toast.count(), sent('UserInfo/Login').length]).toEqual([0, logins + 1])
})

test('a silent alarm is sent until it gets through, though a gateway turns away both the alarm and its status', async ({
  app,
  page,
}) => {
  await aPhone(app)
  const before = alarms.length
  // With the status turned away too, the app cannot learn from it whether the alarm has arrived,
  // and must go on sending.
  await page.route('**/Alarm/SelectStatus', (route) => route.fulfill({ status: 429 }))
  for (let turn = 0; turn < 2; turn++) next(INSERT, { status: 429 })
  await raise(app, '静默报警')
  await expect(app.text('报警可能未送达，请重试或电话报警')).toBeVisible()
  await expect(async () => {
    await page.clock.fastForward(15_000)
    expect(alarms).toHaveLength(before + 1)
  }).toPass()
})

test('a silent alarm whose reply is lost is recorded until a logout, which ends its badge', async ({ app, page }) => {
  const { inUse } = await aPhone(app)
  next(INSERT, { lose: true })
  await raise(app, '静默报警')
  await expect(badge(app, '静默报警等待处理')).toBeVisible()
  await expect.poll(inUse).toEqual(['audio'])
  await page.clock.fastForward(5000)
  await app.back()
  await openMine(app, '退出登录')
  await expectOnlyLogin(app)
  // Delivered although the user has logged out, and still under the one who raised the alarm.
  await expect.poll(() => recordings[0]).toMatchObject({ userId: READY.id })
  expect(await inUse()).toEqual([])

  // An empty status changes nothing, so a badge that is seen now would be the old one.
  await logIn(app, { phone: '13900139000' })
  await expect(app.button(/救助/)).toBeVisible()
  await expect(badge(app, /报警/)).toHaveCount(0)
})

test('segments that wait when the app is ended are sent after its next start, once and in order', async ({
  app,
  page,
}) => {
  const { begun, pass } = await aPhone(app)
  // Uploads still work and only the record of a segment fails, so both segments stay on the phone.
  await page.route(`**/${RECORD}`, (route) => route.abort())
  await raise(app, '静默报警')
  await pass(30, 1)
  await pass(45, 2)
  await expect.poll(() => countKept(app)).toBe(2)
  await expect.poll(() => sent(UPLOAD)).not.toEqual([])

  // Leaving for a plain file ends the app but keeps IndexedDB, so lifting the route cannot set off
  // a send before the restart.
  await page.goto('/favicon.svg')
  await page.unroute(`**/${RECORD}`)
  await app.restart(true)
  await expect.poll(() => countKept(app)).toBe(0)
  // The first segment ran for about 30 s and the second for at least 45, so their lengths tell the
  // order.
  expect(recordings.map(({ seconds }) => seconds >= 45)).toEqual([false, true])
  // Counted since the new load: the old segments are sent, but recording is not taken up again.
  expect(await begun()).toBe(0)
})

test('the mall’s way to the home, which makes the shell anew, does not end a silent alarm', async ({ app, page }) => {
  const { pass } = await aPhone(app, { onWorkbench: true })
  await raise(app, '静默报警')
  await pass(5, 1)
  await page.evaluate(`workbench.open({ name: 'CommodityListPgae', props: { shopId: '4001' } })`)
  await expect(app.text(/共\d+款/)).toBeVisible()
  await app.tap('首页')
  await expect(app.screens).toHaveCount(1)
  await expect(badge(app, '静默报警等待处理')).toBeVisible()
  // Still recorder 1: it runs on through the new shell, with 5 s from before and 30 from here.
  await pass(30, 1)
  await pass(30, 2)
  await expect.poll(() => recordings.map(({ seconds }) => seconds >= 30)).toEqual([true, true])
})

test('a call rings in silence while a silent alarm records, and aloud after it', async ({ app }) => {
  const heard = await listen(app)
  await aPhone(app)
  await raise(app, '静默报警')
  await expect(badge(app, '静默报警等待处理')).toBeVisible()
  ring(READY.id, 1)
  await expect(app.text('来电')).toBeVisible()
  await expect(app.button('接听')).toBeVisible()
  // Checked once the call is on the screen, so that an empty list means silence and not a call yet
  // to come.
  expect(await heard()).toEqual([])
  await app.tap('拒绝')

  closeAlarm(alarms.at(-1)!)
  await expect(badge(app, /静默报警/)).toHaveCount(0)
  ring(READY.id, 2)
  await expect.poll(heard).toEqual(['phone.mp3'])
})
