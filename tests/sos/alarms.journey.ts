/*
 * Takes the emergency alarms through their whole life: raised from the dialog, answered in the
 * chat, closed and listed as records. The alarm has to go out even when map, position, microphone,
 * login or network fail, and the user has to learn whether it did. The tests therefore spoil one
 * condition after another and look at the INSERT requests together with the badge and the warning
 * in the dialog. Sandbox functions such as playOtherSide and closeAlarm act for the desk, so the
 * state of an alarm moves on when a test calls them.
 */
import type { Route } from '@playwright/test'
import { signals } from '../../sandbox/calls'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { READY } from '../../sandbox/kit/users'
import { alarms } from '../../sandbox/sos/alarms'
import { closeAlarm, RESPONDER } from '../../sandbox/sos/desk'
import { hangUp } from '../calls/support'
import { rows, say } from '../message/support'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { aPhoto, aVideo, pickFile } from '../support/files'
import { outrunLoading, setHidden, swipe, tapOnAndOn } from '../support/fingers'
import { MAP_SCRIPT, pinFromMiddle } from '../support/map'
import { expect, test } from '../support/test'
import { badge, giveTelephone, INSERT, openSosDialog, raise, RECORD } from './support'

test.describe('with a position', () => {
  test.use({
    permissions: ['camera', 'microphone', 'geolocation'],
    geolocation: { longitude: 105.44, latitude: 28.87 },
  })

  test('a network alarm goes from the tile through the chat and a call to its record', async ({ app, page }) => {
    // Triples the timeout, because this one test passes through chat, files, a call and the
    // records.
    test.slow()
    await fakeCamera(page)
    await openSosDialog(app, { onWorkbench: true })
    await expect(app.text(/^四川省泸州市/)).toBeVisible()
    await expect.poll(() => pinFromMiddle(app)).toBe('0, 0')
    await raise(app, '网络报警')
    await app.expectRows(4)
    const { data } = sent(INSERT)[0]!
    expect(data).toMatchObject({
      sm_al_usID: READY.id,
      sm_al_IsSosType: '0',
      sm_al_ContryID: expect.stringMatching(/^5105/),
    })

    await app.tap('更多')
    await app.tap('视频通话')
    // Nobody has taken the alarm yet, so there is no one to call; the same tap works later, after
    // playOtherSide.
    await expect(app.toast).toHaveText('暂无接警员')
    await app.back()
    await expect(badge(app, '网络报警等待处理')).toBeVisible()
    await app.tap('与接警员对话')
    await app.expectRows(4)
    // Waiting for the number of screens makes sure that the next step back acts on the screen
    // beneath.
    for (const left of [3, 2]) {
      await app.back()
      await expect(app.screens).toHaveCount(left)
    }
    playOtherSide()
    await expect(badge(app, '网络报警处理中')).toBeVisible()

    await app.button(/救助/).tap()
    await expect(rows(app).last()).toContainText('这里是110接警台')
    await say(app, '有人受伤')
    await app.tap('更多')
    await pickFile(page, await aPhoto(page), () => app.tap('相册'))
    await expect(app.button('图片')).toBeVisible()
    await app.tap('更多')
    await pickFile(page, await aVideo(page), () => app.tap('拍摄'))
    await app.expectRows(8)
    // Joins two text fields of each record, for example '3' and '1' to '31', so that one
    // comparison covers kind, number and order of the three messages.
    await expect
      .poll(() => sent(RECORD).map(({ data: it }) => it.sos_rr_Type + it.sos_rr_IsChatType))
      .toEqual(['31', '21', '11'])

    await app.tap('更多')
    await app.tap('视频通话')
    await expect.poll(() => signals).toMatchObject([{ to: RESPONDER.code, action: 'REQUEST_CHAT' }])
    await hangUp(app)
    playOtherSide()
    await app.expectRows(12)

    await app.tap('我的位置')
    // The position shown must be the one the alarm was sent with, so it is taken from the recorded
    // request.
    await expect(app.text(`${data.sm_al_Longitude}/${data.sm_al_Latitude}`)).toBeVisible()
    await app.back()
    await app.tap('报警记录')
    await app
      .button(/110网络报警/)
      .first()
      .tap()
    await expect(app.text(alarms.at(-1)!.sm_al_ID)).toBeVisible()
    await expect(app.text('处理完毕')).toBeVisible()
    await app.top.getByRole('img', { name: '目的地' }).tap()
    await expect(app.top.locator('.pin')).toHaveText(data.sm_al_Address)
  })

  test('the map follows who has left its view, but not one who has moved it to look elsewhere', async ({
    app,
    page,
    context,
  }) => {
    // The handler for the map script is the promise's own resolver: the request is handed to the
    // test and stays open until continue is called.
    const fetching = new Promise<Route>((hold) => void page.route(MAP_SCRIPT, hold))
    await openSosDialog(app, { onWorkbench: true })
    const script = await fetching
    await context.setGeolocation({ longitude: 104.06, latitude: 30.66 })
    await expect(app.text(/^四川省成都市/)).toBeVisible()
    await script.continue()
    // The place changed while the script was still missing, and the map has to start at the newer
    // one.
    await expect.poll(() => pinFromMiddle(app)).toBe('0, 0')

    // At eight metres a pixel, the first is still in view.
    for (const [latitude, place] of [
      [30.668, /^0, -11\d$/],
      [30.7, /^0, 0$/],
    ] as const) {
      // From 30.66 to 30.668 is about 890 metres, or some 111 pixels, so the pin moves up and the
      // map stays. At 30.7 the pin would be some 550 pixels off, out of view, and the map centres
      // on it again.
      await context.setGeolocation({ longitude: 104.06, latitude })
      await expect.poll(() => pinFromMiddle(app)).toMatch(place)
    }

    await swipe(app, [
      [180, 200],
      [180, 400],
    ])
    // The swipe has moved the map down by 200 pixels. The new place lies 0.01 degrees further
    // south, about 1110 metres or 139 pixels, which puts the pin near 339: the map has not
    // followed.
    await context.setGeolocation({ longitude: 104.06, latitude: 30.69 })
    await expect.poll(() => pinFromMiddle(app)).toMatch(/^0, 3[34]\d$/)
  })
})

test.describe('after a sleep of ten hours', () => {
  test.use({ permissions: ['geolocation'], geolocation: { longitude: 105.44, latitude: 28.87 } })

  test('an alarm waits for the place of now, and says so if it must go out with the old one', async ({ app, page }) => {
    await page.clock.install()
    await app.start({ user: true })
    await expect(app.text('泸州市').first()).toBeVisible()
    // For a browser, whose true clock goes on as ever, the first place is still that of now.
    await page.evaluate(`window.watches = []
      void (navigator.geolocation.watchPosition = (tell) => watches.push(tell))`)
    await app.button(/救助/).tap()
    await expect(app.text(/^四川省泸州市/)).toBeVisible()
    // From now on nothing but the time changes.
    await expect(app.text(/^未允许使用麦克风/)).toBeVisible()
    // The page has to be hidden before the clock jumps and shown again afterwards, as it would be
    // on a phone that slept.
    await setHidden(app, true)
    await page.clock.fastForward('10:00:00')
    await setHidden(app, false)
    await expect(app.text(/^10小时前的位置：四川省泸州市/)).toBeVisible()

    await raise(app, '网络报警')
    // After nine seconds nothing has gone out, and after the tenth the alarm leaves with the old
    // place. Its address then says how old it is, so the desk is not misled.
    await page.clock.fastForward(9000)
    expect(sent(INSERT)).toEqual([])
    await page.clock.fastForward(1000)
    await expect.poll(() => sent(INSERT)).toHaveLength(1)
    expect(sent(INSERT)[0]!.data.sm_al_Address).toMatch(/^10小时前的位置：四川省泸州市/)

    await app.expectRows(4)
    await app.back()
    await raise(app, '静默报警')
    await expect(app.button('静默报警')).toBeDisabled()
    // Gives the waiting alarm a new place. No clock is moved here, so it is the place that sends
    // it.
    await page.evaluate(
      'watches.forEach((tell) => tell({ coords: { longitude: 104.06, latitude: 30.66, accuracy: 9 } }))',
    )
    await expect.poll(() => sent(INSERT)).toHaveLength(2)
    // It does not wait for the address as well.
    expect(sent(INSERT)[1]!.data).toMatchObject({ sm_al_Longitude: expect.stringMatching(/^104/), sm_al_Address: null })
    await expect(app.text(/^四川省成都市/)).toBeVisible()
  })
})

test('without map, position and microphone an alarm goes out, and one that fails is told', async ({
  app,
  page,
  context,
}) => {
  // A handler that neither answers nor continues leaves the request open for good, so the map
  // never loads and never fails.
  await page.route(MAP_SCRIPT, () => {})
  await openSosDialog(app, { onWorkbench: true })
  await expect(app.text('未允许使用麦克风，静默报警无法录音')).toBeVisible()
  await app.tap('网络报警')
  await app.tap('取消')
  const missing = app.text('报警可能未送达，请重试或电话报警')
  for (const [mishap, told] of [
    [{ drop: true }, '请求失败'],
    [{ refuse: '系统繁忙' }, '系统繁忙'],
  ] as const) {
    next(INSERT, mishap)
    await raise(app, '网络报警')
    await expect(app.toast).toHaveText(told)
    await expect(missing).toBeVisible()
    await expect(app.button('电话报警')).toBeVisible()
    // An alarm that did not arrive must not look like one that is waiting for an answer.
    await expect(badge(app, /报警/)).toHaveCount(0)
  }

  await raise(app, '静默报警')
  await expect(badge(app, '静默报警等待处理')).toBeVisible()
  await expect(missing).toBeHidden()
  // Two failures and one success. The alarm cancelled at the start has sent nothing.
  expect(sent(INSERT)).toHaveLength(3)
  // Without a position both coordinates go out as the text '0' and the address is empty; the alarm
  // is not held back for them.
  expect(sent(INSERT)[2]!.data).toMatchObject({ sm_al_Longitude: '0', sm_al_Latitude: '0', sm_al_Address: '' })

  // The permission changes while the dialog is open, and the hint has to go without a new start.
  await context.grantPermissions(['microphone'])
  await expect(app.text('未允许使用麦克风，静默报警无法录音')).toBeHidden()
})

test('an alarm whose reply is lost is found with the desk, which opens its chat; one that failed opens its dialog, and is told for a day', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await openSosDialog(app)
  const missing = app.text('报警可能未送达，请重试或电话报警')
  // Held so that the state of doubt lasts long enough to be seen. On release the app learns from
  // the desk that the alarm did arrive.
  const status = hold('Alarm/SelectStatus')
  next(INSERT, { lose: true })
  await raise(app, '网络报警')
  await expect(missing).toBeVisible()
  status()
  await expect(app.toast).toHaveText('报警已发出')
  await app.expectRows(4)
  await app.back()
  await expect(app.button('与接警员对话')).toBeVisible()
  await expect(missing).toBeHidden()
  closeAlarm(alarms.at(-1)!)
  await expect(app.button('与接警员对话')).toBeHidden()

  // The failure is kept back until the user has left the dialog, so it has to open it again to be
  // noticed.
  const failure = hold(INSERT, { drop: true })
  await raise(app, '网络报警')
  await app.back()
  await expect(app.screens).toHaveCount(1)
  failure()
  await expect(missing).toBeVisible()
  // One hour more than a day, after which the warning is dropped.
  await page.clock.fastForward('25:00:00')
  await expect(missing).toBeHidden()
})

test('an alarm goes out under a new login where a gateway turns the old one away', async ({ app }) => {
  await openSosDialog(app)
  // It may say so for a moment only.
  next(INSERT, { status: 401 })
  next(INSERT, { status: 401 })
  await raise(app, '网络报警')
  await app.expectRows(4)
  // Old and new login make two different tokens, however many tries there were; a second new login
  // would make three.
  expect(new Set(sent(INSERT).map(({ token }) => token)).size).toBe(2)
})

test('a second tap on the tile while the dialog is on its way opens no second one', async ({ app, page }) => {
  // Holds the script of the dialog, so that both taps fall into the time before it can open.
  const fetching = new Promise<Route>((hold) => void page.route('**/SosDialog-*.js', hold))
  await app.start({ user: true })
  await outrunLoading(app)
  await app.button(/救助/).tap()
  // Force skips the wait for the tile to be ready, which could otherwise put the second tap off
  // until after the dialog has come.
  await app.button(/救助/).tap({ force: true })
  await (await fetching).continue()
  await expect(app.button('电话报警')).toBeVisible()
  // Searches the whole page, as a second dialog could be hidden under the first.
  await expect(page.getByText('电话报警')).toHaveCount(1)
})

test('a panicked finger leaves the question open, and the back key still closes it', async ({ app }) => {
  await openSosDialog(app)
  const question = app.text(/^你可以发语音、文字/)
  // The taps go on after the question has appeared, and they must neither answer nor close it.
  await tapOnAndOn(app, app.button('网络报警'), 300, 12)
  await expect(question).toBeVisible()
  await app.back()
  await expect(question).toBeHidden()
  await expect(app.button('网络报警')).toBeVisible()
})

test('a telephone alarm is recorded only when the phone has dialled, and waits for no other', async ({ app, page }) => {
  await page.clock.install()
  await openSosDialog(app)
  await app.tap('电话报警')
  // The browser cannot dial here, and a call that was not made must not be recorded.
  await expect(app.toast).toHaveText('打开失败~')
  expect(sent(INSERT)).toEqual([])

  // The network alarm stays unanswered while the telephone is used, so its record is the second
  // request, sent without waiting for the first.
  const answer = hold(INSERT)
  await raise(app, '网络报警')
  await expect(app.button('网络报警')).toBeDisabled()
  await giveTelephone(page)
  await app.tap('电话报警')
  await expect.poll(() => sent(INSERT).at(1)).toMatchObject({ data: { sm_al_IsSosType: '2' } })
  expect(await page.evaluate('dialled')).toBe('tel:110')
  // By now the held alarm has waited too long. It is reported as failed and its button can be used
  // again.
  await page.clock.fastForward(8000)
  await expect(app.toast).toHaveText('请求失败')
  await expect(app.button('网络报警')).toBeEnabled()
  answer()
})

/**
 * Swiping the topmost row 180 pixels to the left uncovers its delete button.
 */
async function deleteFirst(app: App) {
  await swipe(app, [
    [300, 90],
    [120, 90],
  ])
  await app.tap('删除')
}

test('records come page by page, and go one by one or all at once', async ({ app }) => {
  await app.open('SosRecordPage', {}, { user: true })
  await app.expectRows(20)
  await deleteFirst(app)
  await expect(app.text(alarms.at(-1)!.sm_al_CreateTime)).toHaveCount(0)
  await app.scrollToEnd()
  await expect.poll(() => sent('Alarm/Select').at(-1)).toMatchObject({ page: 2, rows: 20 })
  // The deletion left 19 rows, so twenty can be reached only with a row from the second page.
  await app.expectRows(20)

  next('Alarm/DeleteMX', { refuse: '清除失败' })
  // The first round is refused. The second begins by finding all twenty rows still there, then
  // clears them.
  for (const outcome of [app.toast.getByText('清除失败'), app.text('暂无相关数据')]) {
    await app.expectRows(20)
    await app.tap('清除报警记录')
    await app.tap('确定')
    await expect(outcome).toBeVisible()
  }
})

test('the last record leaves its list also where the service refuses to list none', async ({ app }) => {
  alarms.splice(1)
  await app.open('SosRecordPage', {}, { user: true })
  await app.expectRows(1)
  // After the deletion the service declines to send an empty list. The page has to show that as no
  // data, not as an error.
  next('Alarm/Select', { refuse: '暂无数据' })
  await deleteFirst(app)
  await expect(app.text('暂无相关数据')).toBeVisible()
})
