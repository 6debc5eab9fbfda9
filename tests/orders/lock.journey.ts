/*
 * Plays the screen that opens room doors over Bluetooth, with a simulated lock in place of the
 * phone's hardware. The app learns the guest's rooms from GetLockInfoByPhone, scans, connects and
 * writes the room's command, and `bluetooth.written` records what reached which lock. Tests
 * arrange a fault, a change of rooms or a lapse of time, tap 开锁 and check both the message and
 * that record. The later ones settle when a remembered room may still be opened: for how long,
 * without which replies, and never in place of another.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { aLine } from '../../sandbox/kit/orderParts'
import { day } from '../../sandbox/kit/time'
import { READY, users } from '../../sandbox/kit/users'
import { aService, bluetooth } from '../../sandbox/locks'
import type { App } from '../support/App'
import { comeBack, pullDown } from '../support/fingers'
import { expect, test } from '../support/test'
import { orderNamed, PAID_STAY, RUNNING_STAY } from './support'

const ROOMS = 'GetLockInfoByPhone'
const DAY = 86_400_000
/**
 * A function, so that the day is taken when the test runs. From ten o'clock a jump of three hours
 * stays within the same day.
 */
const TEN_O_CLOCK = () => `${day()}T10:00:00+08:00`

/**
 * Appends a line, so the room comes after those the order already has. It carries the state of a
 * completed check-in and the user's own telephone number, by which rooms are looked up.
 */
const moveInto = (hotel: string, RoomId: string) =>
  orderNamed(hotel).OrderDetailList.push(
    aLine('双床房', 32800, { GetState: '1', RoomId, Name: '林小满', Telephone: READY.phone }),
  )

/**
 * Returns a function so that the reply is queued inside the test that needs it, and not while the
 * table of faults is being built.
 */
const withCommand = (Param6: string) => () => {
  const data = [{ RoomInfoDes: { lockInfo: { Param5: 'C4:7C:8D:6A:82:06', Param6 } } }]
  next(ROOMS, { body: JSON.stringify({ resultcode: '200', data }) })
}

const openLocks = (app: App, props = {}) => app.open('BlueLockPage', props, { user: true })

const SENT = '开锁指令已发送'

/**
 * The last entry counts the connection attempts, and leaving it out means none. A lost connection
 * is tried once more: lost once, the second attempt succeeds; lost twice, it ends there with two.
 * The other faults that come after connecting are not retried and stay at one.
 */
const FAULTS: [fault: string, arrange: () => unknown, told: string, connections?: number][] = [
  ['no Bluetooth', () => (bluetooth.obstacle = 'BLE is not supported.'), '该设备不支持蓝牙！'],
  ['no permission', () => (bluetooth.obstacle = 'Permission denied.'), '请在手机设置中允许使用蓝牙和精确定位'],
  ['a lock out of reach', () => (bluetooth.isInReach = false), '未搜索到该房间蓝牙锁蓝牙！'],
  ['location switched off', () => (bluetooth.isLocationOn = false), '未搜索到该房间蓝牙锁蓝牙！请开启手机定位后重试'],
  ['a connection lost once', () => (bluetooth.losses = 1), SENT, 2],
  ['a connection lost twice', () => (bluetooth.losses = 2), '开锁失败！', 2],
  ['a connection that never reports', () => next('connect', { delay: 10_500 }), '开锁失败！', 1],
  ['the wrong service first', () => bluetooth.services.unshift(aService('ffb0', 'ffb2')), '开锁失败！', 1],
  ['a failing write', () => next('write', { refuse: 'Write failed.' }), '开锁失败！', 1],
  ['a bad command', withCommand('A5 1FF'), '开锁失败！'],
  ['no command', withCommand(''), '当前房间未绑定蓝牙锁！'],
]

for (const [fault, arrange, told, connections = 0] of FAULTS)
  test(`with ${fault} the attempt ends, says how, and leaves no connection`, async ({ app }) => {
    // Has to come before the page opens, because opening it already starts Bluetooth.
    arrange()
    await openLocks(app)
    await expect(app.button('开锁')).toBeVisible()
    // The fault exists by now, but the guest is told only on trying to open the door.
    await expect(app.toast).toHaveCount(0)
    await app.tap('开锁')
    await expect(app.toast).toHaveText(told, { timeout: 20_000 })
    await expect(app.loading).toHaveCount(0)
    await expect.poll(() => bluetooth.connected).toEqual([])
    // A command is written only where success is reported: a connection lost once gives [2, 1],
    // one lost twice [2, 0].
    expect([sent('/connect').length, bluetooth.written.length]).toEqual([connections, told === SENT ? 1 : 0])
  })

test('a question for the permission that is left standing does not say that the phone lacks Bluetooth', async ({
  app,
  page,
}) => {
  await page.clock.install()
  // Leaves the question for the permission unanswered for as long as the test likes.
  const grant = hold('bluetooth/initialize')
  await openLocks(app)
  await expect.poll(() => sent('bluetooth/initialize')).toHaveLength(1)
  // A minute is past the time the app waits for an answer, so it gives up and says why.
  await page.clock.fastForward(60_000)
  await expect(app.toast).toHaveText('请在手机设置中允许使用蓝牙和精确定位')
  grant()
  await app.tap('开锁')
  // The earlier timeout must not stick: once the permission is given, a new attempt works.
  await expect.poll(() => bluetooth.written).not.toEqual([])
})

test('Bluetooth is asked for at each attempt, and the scan ends with the screen', async ({ app }) => {
  await openLocks(app)
  await expect.poll(() => bluetooth.isScanning).toBe(true)
  bluetooth.isOn = false
  await app.tap('开锁')
  await expect(app.toast).toContainText('蓝牙未开启')
  await expect(app.text('请到手机设置、上滑或下滑找到蓝牙并开启')).toBeVisible()
  // With Bluetooth off the scan has to end, and further down it resumes without another tap on 开锁.
  await expect.poll(() => bluetooth.isScanning).toBe(false)
  await app.tap('确定')

  bluetooth.isOn = true
  await expect.poll(() => bluetooth.isScanning).toBe(true)
  await app.tap('返回')
  await expect.poll(() => bluetooth.isScanning).toBe(false)
})

test('the chosen room outlasts a refresh, also one without a reply, and its door is the one that opens', async ({
  app,
}) => {
  // Two hotels make the app ask for the hotel first, and two rooms in one of them make it ask for
  // the room.
  moveInto(RUNNING_STAY, '8207')
  moveInto(PAID_STAY, '1501')
  await openLocks(app)
  await expect(app.text('请选择酒店')).toBeVisible()
  await expect(app.page.getByText('您还没有入住的酒店')).toHaveCount(0)
  await app.tap(RUNNING_STAY)
  await app.radio('双床房/8207').tap()

  // The refresh brings up the question for the hotel again. It is waited for alongside the pull
  // and left with the back key, which must keep the earlier choice.
  await Promise.all([
    pullDown(app),
    app
      .text(PAID_STAY)
      .waitFor()
      .then(() => app.back()),
  ])
  next(ROOMS, { drop: true })
  await pullDown(app)
  await expect(app.toast).toHaveText('请求失败')
  await app.tap('开锁')
  // The address ending in 07 belongs to room 8207; the other room of this stay has the one ending
  // in 06.
  await expect.poll(() => bluetooth.written).toMatchObject([{ address: 'C4:7C:8D:6A:82:07' }])
})

test('days later the door opens to a guest who stays on, but not to one who has left, nor without a network', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await openLocks(app)
  await expect(app.button('开锁')).toBeVisible()

  // Cuts off the request for the rooms alone; the rest of the app keeps its connection.
  await page.route(`**/*${ROOMS}`, (route) => route.abort())
  await page.clock.fastForward(3 * DAY)
  await comeBack(app)
  await app.tap('开锁')
  await expect(app.toast).toHaveText('无法确认您仍在入住，请联网后重试')
  // The refusal must come before the lock is touched, not after.
  expect(bluetooth.written).toEqual([])
  await page.unroute(`**/*${ROOMS}`)
  await app.tap('开锁')
  await expect.poll(() => bluetooth.written).toHaveLength(1)

  // From here on the guest counts as having left, so the next waking must empty the screen.
  orderNamed(RUNNING_STAY).OrderDetailList[0]!.UseState = '2'
  await page.clock.fastForward(DAY)
  await comeBack(app)
  await expect(app.text('您还没有入住的酒店')).toBeVisible()
})

test('no other door opens in the place of a room that the guest has left', async ({ app, page }) => {
  moveInto(RUNNING_STAY, '8207')
  await page.clock.install({ time: TEN_O_CLOCK() })
  await openLocks(app)
  await app.radio('双床房/8207').tap()
  // Index 1 is the line that `moveInto` appended, the very room that was chosen.
  orderNamed(RUNNING_STAY).OrderDetailList[1]!.UseState = '2'
  // The app is not woken here, so the tap itself has to find out that the room is gone.
  await page.clock.fastForward('03:00:00')
  await app.tap('开锁')
  await expect(app.toast).toHaveText('您已不在该房间入住')
  await expect(app.button('开锁')).toHaveCount(0)
  await pullDown(app)
  await app.tap('开锁')
  // Only after the pull is the remaining room on offer, and the tap then opens its own door.
  await expect.poll(() => bluetooth.written).toMatchObject([{ address: 'C4:7C:8D:6A:82:06' }])
})

test('the chosen room stays while the service refuses its list', async ({ app, page }) => {
  moveInto(RUNNING_STAY, '8207')
  await page.clock.install()
  await openLocks(app)
  await app.radio('双床房/8207').tap()
  next(ROOMS, { refuse: '系统繁忙' })
  await page.clock.fastForward('00:05:00')
  // Waiting starts before the app wakes, so that a quick reply is not missed; the tap must come
  // after the refusal has arrived.
  const refused = page.waitForResponse(`**/*${ROOMS}`)
  await comeBack(app)
  await refused
  await app.tap('开锁')
  await expect.poll(() => bluetooth.written).toMatchObject([{ address: 'C4:7C:8D:6A:82:07' }])
})

test("an order's room opens without a network until the day of leaving", async ({ app, page }) => {
  await page.clock.install({ time: TEN_O_CLOCK() })
  // The stay ends tomorrow at 14:00. At 13:00 today the door opens without a network; a day later,
  // at 13:00, it no longer does, although the hour has not come: the limit is the day of leaving.
  await openLocks(app, { roomLine: { RoomId: '8206', UseDateTo: `${day(1)} 14:00:00` } })
  await expect(app.button('开锁')).toBeVisible()
  await page.route(`**/*${ROOMS}`, (route) => route.abort())
  await page.clock.fastForward('03:00:00')
  await app.tap('开锁')
  await expect.poll(() => bluetooth.written).toHaveLength(1)
  await page.clock.fastForward(DAY)
  await app.tap('开锁')
  await expect(app.toast).toHaveText('无法确认您仍在入住，请联网后重试')
})

test("opened for an order's room, no other room is offered in its place", async ({ app }) => {
  // The user does have another room, but the screen was opened for this one, which is not among
  // them.
  await openLocks(app, { roomLine: { RoomId: '9999' } })
  await expect(app.text('您还没有入住的酒店')).toBeVisible()
})

test('locks are not asked for without a user, nor for one without a phone', async ({ app }) => {
  // With both fields blank, the second round has a user but no number to look rooms up by.
  Object.assign(users[0]!.profile, { sm_ui_Phone: '', sm_ui_UserCode: '' })
  for (const user of [false, true]) {
    await app.open('BlueLockPage', {}, { user })
    await expect(app.toast).toHaveText('获取用户信息失败')
  }
  expect(sent(ROOMS)).toEqual([])
})
