/*
 * Tests the rewards screen and what opens from it: recharging through WeChat, the three totals,
 * entering a promoter, and the QR codes. Most tests start from openRewards, whose known totals
 * make each later amount a plain sum. The sandbox counts in fen while the screen shows yuan. Many
 * cases turn on whether a request failed, or took effect and only lost its reply, as the app must
 * neither show stale money nor claim a failure it cannot know of.
 */
import decodeQR from 'qr/decode.js'
import { PROMOTER } from '../../sandbox/earnings'
import { potOf } from '../../sandbox/earnings/pots'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { charges } from '../../sandbox/kit/prepay'
import { aUser, READY, users } from '../../sandbox/kit/users'
import { logIn, openMine } from '../support/account'
import { pullDown } from '../support/fingers'
import { expect, test } from '../support/test'
import { answerInWeChat, weChat } from '../support/wechat'
import { expectToast, expectTotals, leave, openRewards, press } from './support'

const TOTALS = 'UserPot/SelectUserFeeAndOld'
const AMOUNT = '请输入充值金额'

test('a recharge asks for whole fen, and the totals follow it, also where the login was renewed on the way', async ({
  app,
}) => {
  await openRewards(app)
  await press(app, '充值')
  // A lone point counts as no amount at all, while 0.00 is an amount that is too small, so the
  // messages differ.
  for (const [typed, told] of [
    ['.', AMOUNT],
    ['0.00', '充值金额必须大于0'],
  ] as const) {
    await app.fill({ [AMOUNT]: typed })
    await expectToast(app, '充值', told)
  }

  // In floating point 0.29 * 100 is 28.999999999999996, so cutting off the decimals instead of
  // rounding would charge 28 fen.
  await app.fill({ [AMOUNT]: '0.29' })
  await press(app, '充值')
  await answerInWeChat(app, '取消')
  await expect(app.field(AMOUNT)).toHaveValue('0.29')
  // The service now expects another token, so the next request fails until the app has logged in
  // again.
  users[0]!.token = 'of a later login'
  await press(app, '充值')
  await answerInWeChat(app, '确认支付')
  await expect(app.toast).toHaveText('支付成功')
  await expectTotals(app, '268.74', '860.0', '42.8')
  // One request was cancelled in WeChat, one met the changed token, and one was repeated after the
  // renewed login. The total rises by 0.29, from 268.45 to 268.74.
  expect(sent('MakePotChargeParam').map(({ totalFee }) => totalFee)).toEqual([29, 29, 29])
})

test('a recharge that WeChat never reports shows in the totals all the same', async ({ app }) => {
  await openRewards(app)
  await press(app, '充值')
  await app.fill({ [AMOUNT]: '12.' })
  await press(app, '充值')
  await expect(weChat(app).getByText('￥12.00')).toBeVisible()
  // Settles the charge in the sandbox without WeChat telling the app anything. Leaving both
  // screens must still bring 268.45 + 12 = 280.45.
  Object.values(charges)[0]!.onPaid()
  await leave(app)
  await leave(app)
  await expectTotals(app, '280.45', '860.0', '42.8')
})

test('a recharge whose new totals never come is told as paid, and leaves no old amount', async ({ app }) => {
  await openRewards(app)
  await press(app, '充值')
  await app.fill({ [AMOUNT]: '50' })
  await press(app, '充值')
  // Queued only after the payment has been started, so that it hits the refresh of the totals that
  // follows it.
  next(TOTALS, { drop: true })
  await answerInWeChat(app, '确认支付')
  await expect(app.button('奖励金额获取失败')).toBeVisible()
  // The old amount is known to be wrong once the payment went through, so it must go, even with
  // nothing to replace it.
  await expect(app.text('268.45')).toBeHidden()
  await expect(app.toast).toHaveText('支付成功')
  await pullDown(app)
  await expectTotals(app, '318.45', '860.0', '42.8')
})

test('amounts that never came are not shown as zero, and a tap brings them', async ({ app }) => {
  next(TOTALS, { drop: true })
  await app.start({ user: true })
  await app.tab('推广').tap()
  await app.button('奖励金额获取失败').tap()
  await expectTotals(app, '268.45', '860.0', '42.8')
})

test('a pull without a reply keeps the amounts and says so', async ({ app }) => {
  await openRewards(app)
  // Changes the total behind the app's back. The lost reply keeps the old 42.8 on screen, and the
  // next pull shows the 5 fen as 0.05.
  potOf(READY.id).NoMakeMoney = 5
  next(TOTALS, { drop: true })
  await pullDown(app)
  await expect(app.toast).toHaveText('请求失败')
  await expectTotals(app, '268.45', '860.0', '42.8')
  await pullDown(app)
  await expectTotals(app, '268.45', '860.0', '0.05')
})

test('the totals belong to whoever has logged in, wherever that was', async ({ app }) => {
  const other = { ...aUser('13500135000'), password: 'another123' }
  other.profile.openEwallet = '0'
  users.push(other)
  // 100 fen, shown as 1.0 yuan, which cannot be mistaken for the first user's 268.45.
  potOf(other.profile.sm_ui_ID).freeMoney = 100

  await app.start()
  await app.tab('推广').tap()
  await expect(app.button('登录')).toBeVisible()
  // Without a login there is nobody whose totals could be asked for.
  expect(sent(TOTALS)).toEqual([])
  await openMine(app, '登录')
  await logIn(app)
  await app.tab('推广').tap()
  await expectTotals(app, '268.45', '860.0', '42.8')

  await openMine(app, '退出登录')
  // Holding the reply opens a gap in which the first user's amounts would show if they were not
  // cleared at logout.
  const answer = hold(TOTALS)
  await logIn(app, { phone: '13500135000', password: other.password })
  await app.tab('推广').tap()
  await expectTotals(app, '--', '--', '--')
  answer()
  await expectTotals(app, '1.0', '0.0', '0.0')
  await expectToast(app, '提现', '未开通钱包信息')
})

test('a promoter is entered once, and never asked for while it is unknown whether there is one', async ({ app }) => {
  const HINT = '请输入您的推广人ID或者手机号码'
  await openRewards(app)
  next('getExtender', { drop: true })
  await expectToast(app, '我的推广人', '请求失败')
  // After a failed lookup the entry form stays closed, because a promoter may already be set.
  await expect(app.screens).toHaveCount(1)

  // A successful reply without data means that there is no promoter yet, and only then does the
  // form open.
  next('getExtender', { body: '{"resultcode":"200"}' })
  await app.tap('我的推广人')
  await expect(app.field(HINT)).toBeFocused()
  await expectToast(app, '确定', HINT)
  await app.fill({ [HINT]: READY.id })
  await expectToast(app, '确定', '不能填写自己')
  await app.fill({ [HINT]: PROMOTER.phone })
  await expectToast(app, '确定', '绑定成功')

  await app.tap('我的推广人')
  await expect(app.text(`我的推广人：${PROMOTER.id}`)).toBeVisible()
})

test('a promoter whose entry got no reply is looked up', async ({ app }) => {
  await openRewards(app)
  await app.tap('我的推广人')
  await app.fill({ 请输入您的推广人ID或者手机号码: PROMOTER.id })
  // The entry is carried out but its reply is lost, and the lookup that would confirm it is
  // dropped as well. The message can therefore say only that the entry was submitted, not that it
  // was bound.
  next('EnterExtender', { lose: true })
  next('getExtender', { drop: true })
  await press(app, '确定')
  // The text is read once, without the retries of toHaveText, so a wrong first message cannot be
  // replaced by a right one later.
  expect(await app.toast.textContent()).toBe('提交成功')
  await expect(app.screens).toHaveCount(1)
})

for (const [screen, page] of [
  ['QRCodePage', `PromotionRegistration/index.html?appId=20210329&userId=${READY.id}`],
  ['ApplyEnterPage', 'downApp?id=20200423&isTest=0'],
] as const)
  test(`the code on ${screen} leads to a page at the root of the platform's host`, async ({ app, baseURL }) => {
    await app.open(screen, {}, { user: true })
    // The code is drawn on white so that transparent parts do not turn out black. Only every
    // fourth byte, the red one, is returned, which is enough for black and white and keeps the
    // result small.
    const data = await app.top.getByAltText('二维码').evaluate(async (code: HTMLImageElement) => {
      await code.decode()
      const canvas = new OffscreenCanvas(400, 400).getContext('2d')!
      canvas.fillStyle = '#fff'
      canvas.fillRect(0, 0, 400, 400)
      canvas.drawImage(code, 0, 0, 400, 400)
      return [...canvas.getImageData(0, 0, 400, 400).data].filter((_, index) => index % 4 === 0)
    })
    // Each single value is spread over red, green and blue again, with full opacity, because the
    // decoder takes four bytes per pixel.
    expect(
      decodeQR({ width: 400, height: 400, data: Uint8Array.from(data.flatMap((grey) => [grey, grey, grey, 255])) }),
    ).toBe(new URL(page, baseURL).href)
  })
