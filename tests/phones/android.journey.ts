/*
 * Runs whole journeys of the app on a simulated Android phone. The phone fixture puts Phone behind
 * Capacitor's bridge before the app is loaded. A test sets the phone's state, drives the app by
 * taps and the back key, and reads what came of it from the phone, from the requests in sent and
 * from the sandbox's lists. Phone and sandbox live in Node, so preferences, recordings and
 * requests outlast a restart of the app. Tests that move the page's clock install it before the
 * app starts.
 */
import { ring } from '../../sandbox/calls'
import { potOf } from '../../sandbox/earnings/pots'
import { uploads } from '../../sandbox/files'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { READY } from '../../sandbox/kit/users'
import { bluetooth } from '../../sandbox/locks'
import { connections } from '../../sandbox/notifications'
import { alarms, recordings } from '../../sandbox/sos/alarms'
import { closeAlarm } from '../../sandbox/sos/desk'
import { messages } from '../../sandbox/sos/messages'
import { payments, RESTAURANT } from '../../sandbox/wallet/books'
import { STICKER } from '../../sandbox/wallet/codes'
import { say } from '../message/support'
import { badge, INSERT, raise, RECORD } from '../sos/support'
import { logIn, openMine } from '../support/account'
import type { App } from '../support/App'
import { tapOnAndOn } from '../support/fingers'
import { test as base, expect } from '../support/test'
import { book } from '../support/tickets'
import { press } from '../wallet/support'
import { Phone } from './android/Phone'

const test = base.extend<{ phone: Phone }>({
  phone: async ({ page, site }, use) => {
    const phone = new Phone(page, site)
    // Has to be done before the first page is loaded, because the bridge comes in by an init
    // script, which runs only in documents loaded after it was added.
    await phone.switchOn()
    await use(phone)
    // Fails a test in which the app called a plugin method that Phone does not play, or asked the
    // sandbox for anything but images and media. The app itself may hide such a failed call.
    expect(phone.bridge.unplayed).toEqual([])
  },
})

async function startAsUser(app: App, phone: Phone) {
  // Stored before the restart, because the app is to find them as it starts.
  phone.preferences.set('privacyPolicy', 'true').set('unionid', READY.unionId)
  await app.restart()
  await expect.poll(() => connections(READY.id)).toHaveLength(2)
}

test('from the first start to a paid ticket, which is there after a restart', async ({ app, page, phone }) => {
  test.slow()
  await page.goto('/')
  await app.tap('同意')
  await expect(app.tab('首页')).toBeVisible({ timeout: 20_000 })
  await expect.poll(() => sent('regeo')).not.toEqual([])
  await openMine(app, '登录')
  await logIn(app)

  await app.tab('首页').tap()
  await app.tap('景区')
  await expect(app.field('请输入景区关键字搜索')).toBeVisible()
  await (await app.reach(app.button(/月亮湾湿地公园/))).tap()
  await book(app)
  await app.tap('立即付款')
  await expect(app.text('支付金额')).toBeVisible()
  await app.tap('立即支付')
  await expect(app.text('预约成功')).toBeVisible()
  // The password belongs in the keystore alone, and the plain preferences must not hold it.
  expect([...phone.keystore.values()].join()).toContain(READY.password)
  expect([...phone.preferences.values()].join()).not.toContain(READY.password)

  await app.restart()
  // Index 1 is the second login, which the restarted app makes by itself with the password it
  // kept.
  await expect.poll(() => sent('UserInfo/Login').at(1)).toMatchObject({ password: READY.password })
  await expect.poll(() => connections(READY.id)).toHaveLength(2)
  await openMine(app, '我的订单')
  await expect(app.top.getByRole('article').first()).toContainText(new RegExp(`${orders[0]!.oi_OrderName}.*待确认`))
  phone.pressBack()
  await expect(app.screens).toHaveCount(1)
  await leaveByBackKey(phone, 'ended')
})

/** The home asks for a second press within a second. */
const leaveByBackKey = (phone: Phone, outcome: Phone['app']) =>
  expect.poll(() => (phone.pressBack(), phone.app), { intervals: [300] }).toBe(outcome)

test('the first start and the SOS dialog ask one question at a time, and leave none out', async ({ app, phone }) => {
  const { permissions } = phone
  for (const name of ['position', 'microphone']) permissions.open.add(name)
  await startAsUser(app, phone)
  await app.button(/救助/).tap()
  await expect(app.text('电话报警')).toBeVisible()
  // While one question stands, Permissions answers a second one at once without granting it. A
  // question asked too early would therefore stay in open, and the check for an empty set below
  // would fail.
  for (const name of ['position', 'microphone']) {
    await expect.poll(() => permissions.asked).toBe(name)
    permissions.grant()
  }
  await expect.poll(() => permissions.open.size).toBe(0)
  await expect(app.text('暂未获取到位置，仍可报警')).toBeHidden()
})

test('a room is unlocked, though only about where was granted, and the first connection fails', async ({
  app,
  phone,
}) => {
  // Bluetooth refuses to initialize until the app has asked for the location again, which makes it
  // precise.
  phone.isPrecise = false
  // The first connect is answered as lost, so the room opens only if the app tries once more.
  bluetooth.losses = 1
  await app.open('BlueLockPage', {}, { user: true })
  await app.tap('开锁')
  await expect
    .poll(() => bluetooth.written)
    .toEqual([{ address: 'C4:7C:8D:6A:82:06', bytes: [0xa5, 1, 0x82, 6, 0x5a] }])
  await expect(app.loading).toHaveCount(0)
  phone.pressBack()
  await expect(app.screens).toHaveCount(1)
  await expect.poll(() => bluetooth).toMatchObject({ connected: [], isScanning: false })
})

test("a traveller's number from the address book is taken over as it is typed", async ({ app, phone }) => {
  await app.open('AddTheVisitorsPage', {}, { user: true })
  await app.tap('通讯录')
  // The contact's number is +86 191 0000-1111. The country code, the spaces and the hyphen have to
  // go.
  await expect(app.field('手机号码')).toHaveValue('19100001111')
  await expect(app.field('中文姓名')).toHaveValue(phone.contact.name.display)
})

test('a phone that hears no satellites is found by the networks around it', async ({ app, context, phone }) => {
  await context.grantPermissions(['geolocation'])
  // The browser's own geolocation is in 成都市, while the phone's position is elsewhere. The city on
  // the screen thus tells which of the two the app used.
  await context.setGeolocation({ longitude: 104.07, latitude: 30.66 })
  phone.hearsSatellites = false
  phone.preferences.set('privacyPolicy', 'true')
  await app.restart()
  await expect(app.text('定位显示你在"成都市"')).toBeVisible()
})

test('a silent alarm outlives the back key, sends every segment and leaves no file', async ({ app, page, phone }) => {
  const { recorder } = phone
  await page.clock.install()
  await startAsUser(app, phone)
  await app.button(/救助/).tap()
  await raise(app, '静默报警')
  await expect(badge(app, '静默报警等待处理')).toBeVisible()
  await expect.poll(() => phone.foregroundService).toMatchObject({ serviceType: 128 })
  await leaveByBackKey(phone, 'hidden')

  // Each try jumps 30 seconds ahead and then checks. Several tries give the replies from Node,
  // which come in real time, a chance to arrive between the jumps.
  const passUntil = (check: () => void) => expect(() => page.clock.fastForward(30_000).then(check)).toPass()
  await passUntil(() => expect(recordings.length).toBeGreaterThan(1))
  closeAlarm(alarms.at(-1)!)
  await passUntil(() => expect([recorder.isRecording, phone.foregroundService]).toEqual([false, undefined]))
  const heard = () => Promise.all(recordings.map(({ address }) => uploads[address]!.text()))
  // The last one may have been too short to send.
  const whole = Array.from({ length: recorder.begun - 1 }, (_, index) => `sound ${index + 1}`)
  // With begun at 4, sound 1 to sound 3 must have arrived in this order, and a fourth may have or
  // not. As all recordings share one file name and deleting takes 100 ms, a segment started too
  // early would lose its file.
  await expect.poll(async () => (await heard()).slice(0, whole.length)).toEqual(whole)
  await expect.poll(() => recorder.files.size).toBe(0)
})

test('the back key ends the app under no alarm and no word to the desk that is still on its way', async ({
  app,
  phone,
}) => {
  phone.preferences.set('privacyPolicy', 'true').set('unionid', READY.unionId)
  // Keeps the login waiting, so the alarm is raised before the app is logged in. Until it is
  // through, the back key may only hide the app.
  const logIn = hold('UserInfo/Login')
  await app.restart()
  await app.button(/救助/).tap()
  await raise(app, '网络报警')
  await leaveByBackKey(phone, 'hidden')
  logIn()
  await app.expectRows(4)

  // Nothing else brings the app back to the front here. Left at 'hidden', the next check would
  // pass without the back key having done anything.
  phone.app = 'in front'
  const take = hold(RECORD)
  await say(app, '救命')
  await leaveByBackKey(phone, 'hidden')
  take()
  await leaveByBackKey(phone, 'ended')
  expect(messages.at(-1)!.sos_cm_Content).toBe('救命')
})

// A dropped request never reaches the desk, so a second one is needed. With a lost one only the
// reply is missing, and the app has to find the alarm instead of sending it again. Both must end
// with one alarm.
for (const [mishap, tries] of [
  ['drop', 2],
  ['lose', 1],
] as const)
  test(`a silent alarm (${mishap}) whose reply has not come when the phone ends the app reaches the desk once`, async ({
    app,
    page,
    phone,
  }) => {
    await page.clock.install()
    await startAsUser(app, phone)
    const before = alarms.length
    await app.button(/救助/).tap()
    next(INSERT, { [mishap]: true })
    // Never released, so the question about the alarm's status is still open when the app is
    // restarted.
    hold('Alarm/SelectStatus')
    await raise(app, '静默报警')
    await expect(app.text('报警可能未送达，请重试或电话报警')).toBeVisible()

    // The recorder lives in Node and would go on recording over the restart. The new app's start
    // would then fail with 'Recording already in progress.'
    phone.recorder.isRecording = false
    await app.restart()
    await expect(async () => {
      await page.clock.fastForward(15_000)
      await expect(badge(app, '静默报警等待处理')).toBeVisible({ timeout: 1000 })
    }).toPass()
    await expect(async () => {
      await page.clock.fastForward(60_000)
      expect(recordings).not.toEqual([])
    }).toPass()
    expect([alarms.length - before, sent(INSERT).length]).toEqual([1, tries])
  })

test('an alarm is heard although the phone is locked before the desk has answered', async ({ app, page, phone }) => {
  await page.clock.install()
  await startAsUser(app, phone)
  await app.button(/救助/).tap()
  const answer = hold(INSERT)
  await raise(app, '静默报警')
  // The service has to run before the screen goes dark. Without it the phone hears nothing, and
  // the segment would hold 'silence' instead of 'sound 1'.
  await expect.poll(() => phone.foregroundService).toBeDefined()
  await phone.turnScreen('off')
  answer()
  await expect.poll(() => phone.recorder.isRecording).toBe(true)
  await expect(async () => {
    await page.clock.fastForward(30_000)
    expect(recordings).not.toEqual([])
  }).toPass()
  expect(await uploads[recordings[0]!.address]!.text()).toBe('sound 1')
})

test('after a night in a pocket the old place is told to nobody', async ({ app, page, phone }) => {
  await page.clock.install()
  await startAsUser(app, phone)
  await expect(app.text('泸州市').first()).toBeVisible()
  await phone.turnScreen('off')
  // Twelve jumps of 3,600,000 ms make twelve hours, with a turn for the app's timers at least once
  // in each.
  for (let hour = 0; hour < 12; hour++) await page.clock.fastForward(3_600_000)
  // The running watch is not told of this, so the app has to locate itself anew when the screen
  // comes on.
  phone.position = { longitude: 104.07, latitude: 30.66, accuracy: 10 }
  await phone.turnScreen('on')
  // One entry means exactly one upload. Its longitude starts with 104, so the old 105.44 was never
  // sent.
  await expect.poll(() => sent('UploadUserLocation')).toMatchObject([{ Lng: expect.stringMatching(/^104/) }])
  await app.button(/救助/).tap()
  await raise(app, '网络报警')
  await expect.poll(() => sent(INSERT)).toMatchObject([{ data: { sm_al_Longitude: expect.stringMatching(/^104/) } }])
})

test('the screen stays lit while a call rings, and a payment is said aloud', async ({ app, phone }) => {
  await startAsUser(app, phone)
  ring(READY.id, 7)
  await expect(app.text('来电')).toBeVisible()
  await expect.poll(() => phone.isKeptAwake).toBe(true)
  phone.pressBack()
  await expect.poll(() => phone.isKeptAwake).toBe(false)

  await app.tab('我的').tap()
  await app.tap('支付')
  await app.tap('付款码')
  // The app must already be asking about the payment code before the other side acts.
  await expect.poll(() => sent('CheckOrderPay')).not.toEqual([])
  playOtherSide()
  phone.bridge.emit('App.resume')
  await expect.poll(() => phone.spoken).toEqual(['付款12.5元'])
})

test('a merchant is not paid twice when WeChat never tells that it was paid', async ({ app, phone }) => {
  async function chooseWeChat() {
    await expect(app.text(RESTAURANT.Name)).toBeVisible()
    await press(app, '8')
    await app.tap('付款')
    await app.tap('微信支付')
  }
  await app.open('WalletScanPayPage', { code: STICKER }, { user: true })
  await chooseWeChat()
  // Counted from here, as the sandbox may hold earlier payments.
  const before = payments.length
  phone.leavesWeChatSilently = true
  await tapOnAndOn(app, app.button('确认支付'), 50)
  await expect.poll(() => payments).toHaveLength(before + 1)
  // The only sign the app gets that the user is back, because the plugin's call is still pending.
  phone.bridge.emit('App.resume')
  await expect(app.toast).toHaveText('未收到微信的支付结果，请先在微信中核对')

  phone.leavesWeChatSilently = false
  // This recharge begins a new WeChat payment, which makes the plugin fail the pending one as
  // superseded. That late failure must not spoil the recharge, nor make the app forget the doubt
  // about the merchant.
  await app.openNext('RechargePage')
  await app.fill({ 请输入充值金额: '8' })
  await app.button(/^充值$/).tap()
  expect(await app.result()).toBe(true)

  await app.openNext('WalletScanPayPage', { code: STICKER })
  await chooseWeChat()
  await app.tap('确认支付')
  await app.tap('取消')
  // Still the one request from the first payment: cancelling the question has sent nothing. Only
  // the choice to pay again may do so.
  expect(sent('CreateWeChatPay')).toHaveLength(1)
  await app.tap('确认支付')
  await app.tap('再次支付')
  await expect(app.toast).toHaveText('支付成功')
  expect(await app.result()).toBe(true)
})

test('a recharge of which WeChat never tells is asked about before another', async ({ app, phone }) => {
  await app.open('RechargePage', {}, { user: true })
  await app.fill({ 请输入充值金额: '8' })
  const before = potOf(READY.id).freeMoney
  phone.leavesWeChatSilently = true
  await app.button(/^充值$/).tap()
  // 8 yuan are 800 fen. The money has arrived although the app was not told, so a second recharge
  // needs a question first.
  await expect.poll(() => potOf(READY.id).freeMoney).toBe(before + 800)
  phone.bridge.emit('App.resume')
  await expect(app.toast).toHaveText('未收到微信的支付结果，请先在微信中核对')

  phone.leavesWeChatSilently = false
  await app.button(/^充值$/).tap()
  await app.tap('取消')
  expect(sent('MakePotChargeParam')).toHaveLength(1)
})
