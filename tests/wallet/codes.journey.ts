/*
 * Shows payment codes to a till that the sandbox plays, and reads the wallets and their statement
 * afterwards. A test waits for the drawn code, settles it behind the app's back with payShownCode,
 * and calls comeBack so that the app asks how the payment stands. The shared tempOrders list holds
 * the dynamic codes with the newest first, so index 0 is the latest one drawn. Amounts are handed
 * over in fen and read on screen in yuan.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { endSessions } from '../../sandbox/kit/saas'
import { payShownCode, tempOrders } from '../../sandbox/wallet/codes'
import type { App } from '../support/App'
import { comeBack } from '../support/fingers'
import { expect, test } from '../support/test'
import { pickOnWheels } from '../support/wheels'
import { shownCode } from './support'

/**
 * Call this before the app is opened, as an init script runs only in pages loaded later. The
 * returned array keeps growing with each announcement, so it can be polled.
 */
async function listen({ page }: App) {
  const spoken: string[] = []
  await page.exposeFunction('heard', (text: string) => spoken.push(text))
  await page.addInitScript(`addEventListener('speak', ({ detail }) => heard(detail))`)
  return spoken
}

/**
 * Ends on the result screen of a payment of 100 fen; going back from there leads to the code
 * screen.
 */
async function payFirstCode(app: App) {
  await app.open('PaymentCodePage', {}, { user: true })
  await expect(shownCode(app)).toBeVisible()
  payShownCode(tempOrders[0]!.TempOrderId, 100)
  await comeBack(app)
  await expect(app.text('金额:￥1.0')).toBeVisible()
}

/**
 * The code the app asked about last, or undefined while it has not asked at all.
 */
const polled = () => sent('CheckOrderPay').at(-1)?.OrderId

test('a dynamic code is paid, announced once and renewed, and stands in the statement', async ({ app }) => {
  const spoken = await listen(app)
  await app.start({ user: true })
  await app.tab('我的').tap()
  await app.tap('支付')
  await expect(app.text('￥1586.5')).toBeVisible()
  await app.tap('付款码')
  await expect(shownCode(app)).toBeVisible()
  const first = await shownCode(app).getAttribute('src')

  await expect.poll(polled).toBe(tempOrders[0]!.TempOrderId)
  playOtherSide()
  await comeBack(app)
  await expect(app.text('金额:￥12.5')).toBeVisible()
  // Coming back a second time on the result screen must not announce the payment again; the list
  // of spoken texts is compared below.
  await comeBack(app)
  await app.back()
  // The 12.5 paid leave 1274.0 of 1286.5 in this wallet, and the sum of all falls from 1586.5 to
  // 1574.0.
  await expect(app.text('翠岭文旅集团(剩余￥1274.0)')).toBeVisible()
  await expect(shownCode(app)).not.toHaveAttribute('src', first!)
  await comeBack(app)
  await expect.poll(polled).toBe(tempOrders[0]!.TempOrderId)
  // One code before the payment and one after it: coming back did not draw a third.
  expect(tempOrders).toHaveLength(2)
  // The screen has logged in anew since it asked for this code.
  expect(sent('CheckOrderPay').at(-1)!.Token).toBe(sent('QueryStaffWallet').at(-1)!.Token)
  expect(spoken).toEqual(['付款12.5元'])

  await app.back()
  await expect(app.text('￥1574.0')).toBeVisible()
  await app.tap('钱包')
  await expect(app.text('余1274.0元')).toBeVisible()
  await app.tap('明细')
  await expect(app.top.locator('.ledger-row').first()).toHaveText(/翠岭文旅集团.*-12\.5\s*已支付/)
})

test('no code is drawn before there is one, and a label changes only with its code', async ({ app }) => {
  next('ZPWTokenLogin', { drop: true })
  await app.open('PaymentCodePage', {}, { user: true })
  await expect(app.button('付款码获取失败')).toBeVisible()
  await expect(app.toast).toBeHidden()
  await expect(shownCode(app)).toBeHidden()

  await app.button('刷新').tap()
  const dynamic = await shownCode(app).getAttribute('src')
  await app.button('翠岭文旅集团').tap()
  await app.tap('江阳区总工会')
  await expect(app.text('江阳区总工会(剩余￥300.0)')).toBeVisible()
  // The switch to the fixed code fails, so label, refresh button and picture must all stay those
  // of the dynamic code. Changing one alone would put the wrong name to the code.
  next('GetMyDocument', { refuse: '账号已停用' })
  await app.tap('固定付款码')
  await expect(app.toast).toHaveText('账号已停用')
  await expect(app.button('刷新')).toBeVisible()
  await expect(shownCode(app)).toHaveAttribute('src', dynamic!)

  await app.tap('固定付款码')
  await expect(app.button('刷新')).toBeHidden()
  await expect(shownCode(app)).not.toHaveAttribute('src', dynamic!)
  // Neither the change of wallet nor the fixed code has drawn another dynamic one.
  expect(tempOrders).toHaveLength(1)

  // The till had read the dynamic code before the change.
  payShownCode(tempOrders[0]!.TempOrderId, 100)
  await comeBack(app)
  await expect(app.text('金额:￥1.0')).toBeVisible()
  await app.tap('返回翠岭游方首页')
  await expect(app.tab('首页')).toBeVisible()
  await expect(app.screens).toHaveCount(1)
})

test('a code that was paid just before the next one came is announced', async ({ app }) => {
  await app.open('PaymentCodePage', {}, { user: true })
  await expect(shownCode(app)).toBeVisible()
  payShownCode(tempOrders[0]!.TempOrderId, 100)
  const first = await shownCode(app).getAttribute('src')
  // The refresh replaces a code that is already paid. The app must still ask about the old one, or
  // this payment would go unannounced.
  await app.tap('刷新')
  await expect(shownCode(app)).not.toHaveAttribute('src', first!)
  await comeBack(app)
  await expect(app.text('金额:￥1.0')).toBeVisible()
})

test('who comes back to the till after a while shows a new code, and the one before it can still be paid', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await app.open('PaymentCodePage', {}, { user: true })
  await expect(shownCode(app)).toBeVisible()
  const first = await shownCode(app).getAttribute('src')
  await page.clock.fastForward('10:00')
  await comeBack(app)
  await expect(shownCode(app)).not.toHaveAttribute('src', first!)
  // The newest code stands first, so the last entry is the one shown before the break of ten
  // minutes.
  payShownCode(tempOrders.at(-1)!.TempOrderId, 100)
  await comeBack(app)
  await expect(app.text('金额:￥1.0')).toBeVisible()
})

test('a spent code goes even when no new one comes', async ({ app }) => {
  await payFirstCode(app)
  next('GetPayMoneyParam', { refuse: '系统繁忙' })
  await app.back()
  await expect(app.text('向商家付款')).toBeVisible()
  // Waiting for the second request proves that a new code was asked for before the old one is
  // looked for.
  await expect.poll(() => sent('GetPayMoneyParam')).toHaveLength(2)
  await expect(shownCode(app)).toBeHidden()
})

test('a code is announced as paid also where no new login came before it', async ({ app }) => {
  await payFirstCode(app)
  // The refusal falls on the return from the result screen. The earlier login must go on serving,
  // and the user is not told.
  next('ZPWTokenLogin', { refuse: '系统繁忙' })
  await app.back()
  await expect(shownCode(app)).toBeVisible()
  payShownCode(tempOrders[0]!.TempOrderId, 200)
  await comeBack(app)
  await expect(app.text('金额:￥2.0')).toBeVisible()
  await expect(app.toast).toBeHidden()
})

test('a login that has run out at the till is renewed for the next code, and for the news of its payment', async ({
  app,
}) => {
  await app.open('PaymentCodePage', {}, { user: true })
  await expect(shownCode(app)).toBeVisible()
  endSessions()
  await app.button('刷新').tap()
  await expect.poll(() => tempOrders.length).toBe(2)
  await expect(app.loading).toBeHidden()
  // Ended again only after the second code has arrived, so this time it is the question about the
  // payment that meets a dead login.
  endSessions()
  payShownCode(tempOrders[0]!.TempOrderId, 100)
  await comeBack(app)
  await expect(app.text('金额:￥1.0')).toBeVisible()
})

test('a payment that is reported after the screen was left is only spoken', async ({ app }) => {
  const spoken = await listen(app)
  const release = hold('CheckOrderPay')
  await app.open('PaymentCodePage', {}, { user: true })
  await expect(shownCode(app)).toBeVisible()
  payShownCode(tempOrders[0]!.TempOrderId, 125)
  await comeBack(app)
  // The held question must be on its way before the screen is left; otherwise no answer would come
  // in afterwards.
  await expect.poll(polled).toBeDefined()
  await app.back()
  await expect(app.screens).toHaveCount(1)
  release()
  await expect.poll(() => spoken).toEqual(['付款1.25元'])
  await expect(app.screens).toHaveCount(1)
})

test('who has no enterprise account is told so at a tap', async ({ app }) => {
  // One refusal is for opening the screen, which shows it as plain text, and one for the tap,
  // which is answered with a toast.
  next('ZPWTokenLogin', { refuse: '没有企业账号' })
  next('ZPWTokenLogin', { refuse: '没有企业账号' })
  await app.open('PaymentCodePage', {}, { user: true })
  await expect(app.text('暂无企业钱包')).toBeVisible()
  await expect(app.toast).toBeHidden()
  await app.button('刷新').tap()
  await expect(app.toast).toHaveText('没有企业账号')
})

test('a retry brings the code last asked for, and the wallets that had not arrived', async ({ app }) => {
  next('QueryStaffWallet', { drop: true })
  await app.open('PaymentCodePage', {}, { user: true })
  await expect(app.button('付款码获取失败')).toBeVisible()
  next('GetMyDocument', { drop: true })
  await app.tap('固定付款码')
  // The fixed code was asked for last, so the retry must bring that one, along with the wallets
  // lost at the start.
  await app.button('付款码获取失败').tap()
  await expect(shownCode(app)).toBeVisible()
  await expect(app.button('刷新')).toBeHidden()
  await expect(app.button('翠岭文旅集团')).toBeVisible()
})

test('a lost connection does not look like having no wallets', async ({ app }) => {
  next('QueryStaffWallet', { drop: true })
  await app.open('WalletPage', {}, { user: true })
  await expect(app.button('重试')).toBeVisible()
  await expect(app.toast).toBeHidden()
  // A refusal counts as having no wallets, while the dropped connection above offered a retry.
  next('ZPWTokenLogin', { refuse: '没有企业账号' })
  await app.tap('重试')
  await expect(app.text('暂无相关数据')).toBeVisible()
})

test('the statement logs in where the list could not, and pages through the month chosen', async ({ app }) => {
  next('ZPWTokenLogin', { drop: true })
  await app.open('WalletPage', {}, { user: true })
  await expect(app.button('重试')).toBeVisible()
  await app.tap('明细')
  await expect(app.text('已取消')).toBeVisible()
  // A single scroll may come before the next rows are there, so it is repeated. The exact list
  // also fails if a page is asked for twice.
  await expect(async () => {
    await app.scrollToEnd()
    expect(sent('QueryOrderPage').map(({ PageIndex }) => PageIndex)).toEqual([1, 2, 3])
  }).toPass()
  await app.expectRows(23)

  const year = new Date().getFullYear() - 2
  await app.tap('选择查询日期')
  await pickOnWheels(app, `${year}年`, '04月')
  await expect(app.text('暂无相关数据')).toBeVisible()
  // The first day is sent without a zero, the last one is the true end of April, and paging starts
  // again at 1.
  expect(sent('QueryOrderPage').at(-1)).toMatchObject({
    BeginTime: `${year}-04-1`,
    EndTime: `${year}-04-30`,
    PageIndex: 1,
  })
})
