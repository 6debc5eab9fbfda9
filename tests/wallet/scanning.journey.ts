/*
 * Pays and collects with scanned codes: a merchant's sticker or bill takes money from the user,
 * while a customer's code lets the user collect for an organisation. Most tests open the pay
 * screen with a code directly; a few hold a drawn code before a fake camera. What counts is that
 * money moves once, so the tests compare the payments sent with the balances in the shared
 * wallets. A reply that is lost leaves the money moved, and the later steps show how the app deals
 * with that doubt.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { md5 } from '../../sandbox/kit/md5'
import { aUser, FRIEND, PAY_PASSWORD, READY, users } from '../../sandbox/kit/users'
import { managerOf, RESTAURANT, TEA_HOUSE, wallets } from '../../sandbox/wallet/books'
import { billCode, dynamicPaymentCode, fixedPaymentCode, STICKER, tempOrders } from '../../sandbox/wallet/codes'
import { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { comeBack, tapOnAndOn } from '../support/fingers'
import { expect, test } from '../support/test'
import { answerInWeChat } from '../support/wechat'
import { enterPassword, press, shownCode } from './support'

test.use({ permissions: ['camera'] })

const CUSTOMER = managerOf(FRIEND.id)
/**
 * In fen and in the order of the sandbox: index 0 is 翠岭文旅集团, 1 is 江阳区总工会 and 3 is the wallet of
 * CUSTOMER.
 */
const balances = () => wallets.map(({ Balance }) => Balance)
const paid = () => sent('OnlinePayMoney')

const scanned = (app: App, code: string) => app.open('WalletScanPayPage', { code }, { user: true })

/**
 * The payee is awaited first, so that no digit is typed before the screen is ready. An empty
 * amount types nothing.
 */
async function payAmount(app: App, payee: string, yuan: string) {
  await expect(app.top.locator('.payee')).toHaveText(payee)
  await press(app, yuan)
  await app.tap('付款')
}

test('a merchant is paid after a wrong password, from the wallet chosen, in whole fen and once', async ({
  app,
  page,
}) => {
  const camera = await fakeCamera(page)
  camera.showCode(STICKER)
  await app.start({ user: true })
  await app.tap('扫一扫')
  await payAmount(app, RESTAURANT.Name, '')
  await expect(app.toast).toHaveText('请输入金额!')
  // In floating point 0.29 * 100 is slightly less than 29, so cutting off the fraction would
  // charge 28 fen.
  await payAmount(app, RESTAURANT.Name, '0.29')
  await app.tap('江阳区总工会')
  await app.tap('确认支付')
  await enterPassword(app, '000000')
  await expect(app.toast).toHaveText('支付密码错误')

  await app.tap('付款')
  await expect(app.top.getByRole('radio', { checked: true })).toHaveText('江阳区总工会')
  await app.tap('确认支付')
  // Five digits are typed, then the sixth is clicked twice within one script, leaving the app no
  // time to redraw in between. A full password must still send one payment.
  await enterPassword(app, PAY_PASSWORD.slice(0, 5))
  await app
    .button(PAY_PASSWORD[5]!)
    .last()
    .evaluate((key: HTMLElement) => [key.click(), key.click()])
  await expect(app.toast).toHaveText('支付成功')
  await expect(app.tab('首页')).toBeVisible()
  // The attempt with the wrong password and the one that went through.
  expect(paid()).toHaveLength(2)
  expect(paid()[1]).toEqual({
    Token: expect.any(String),
    DesOrganId: RESTAURANT.Id,
    WalletId: '802',
    PassWord: md5(PAY_PASSWORD),
    TempPassWord: '',
    PayAmount: 29,
    TempOrderId: '',
    ManagerId: '',
  })
  // 30000 less 29 fen; the other wallets are untouched.
  expect(balances()).toEqual([128_650, 29_971, 8000, 50_000])
})

test('one user collects from the code that the screen of another drew', async ({ app, page, context }) => {
  const customer = new App(await context.newPage())
  await customer.open('PaymentCodePage', {}, { user: FRIEND })
  const drawing = await shownCode(customer).getAttribute('src')

  const camera = await fakeCamera(page)
  // The camera gets the very picture the customer's screen drew, so drawing and reading are tested
  // against each other.
  camera.show(`<image href="${drawing}" x="240" y="660" width="600" height="600"/>`)
  await app.start({ user: true })
  await app.tap('扫一扫')
  await app.tap(RESTAURANT.Name)
  // A trailing point is accepted: 68. counts as 6800 fen, and 50000 falls to 43200.
  await payAmount(app, RESTAURANT.Name, '68.')
  await expect(app.toast).toHaveText('支付成功')
  expect(balances()).toEqual([128_650, 30_000, 8000, 43_200])

  await comeBack(customer)
  await expect(customer.text('金额:￥68.0')).toBeVisible()
})

test('a fixed code takes the password of the customer, whose wallet must cover the amount', async ({ app }) => {
  await scanned(app, fixedPaymentCode(CUSTOMER))
  await app.tap(RESTAURANT.Name)
  // One fen more than the 500.00 in the customer's wallet.
  await payAmount(app, RESTAURANT.Name, '500.01')
  await expect(app.text('请顾客输入支付密码')).toBeVisible()
  // Three digits less one leave two, which must outlast the hiding of the keys. Four more make
  // six, and the sixth starts the check without a further tap.
  await enterPassword(app, '139')
  for (const key of ['删除', '收起键盘']) await app.tap(key)
  await expect(app.button('删除')).toBeHidden()
  await app.tap('支付密码，已输入2位')
  await press(app, '5790')
  await expect(app.toast).toHaveText('用户余额不足!')
  // A seventh digit asks again with the six that stand.
  await expect(app.toast).toBeHidden()
  await press(app, '7')
  await expect(app.toast).toHaveText('用户余额不足!')
  await expect(app.button('支付密码，已输入6位')).toBeVisible()
  // The balance is compared before anything is sent, so the refusals above cost no request.
  expect(paid()).toEqual([])

  await app.tap('关闭')
  await expect(app.text('付款给商户')).toBeVisible()
  // Deleting the last digit turns 500.01 into 500.0, exactly what the wallet holds.
  await app.tap('删除')
  await app.tap('付款')
  await enterPassword(app, PAY_PASSWORD)
  expect(await app.result()).toBe(true)
  expect(balances()[3]).toBe(0)
})

test('a double tap collects once from a dynamic code, and a lost reply is not sent again', async ({ app }) => {
  await scanned(app, dynamicPaymentCode(CUSTOMER))
  await app.tap(RESTAURANT.Name)
  await expect(app.top.locator('.payee')).toHaveText(RESTAURANT.Name)
  await press(app, '1.15')
  next('OnlinePayMoney', { lose: true })
  await tapOnAndOn(app, app.button(/^付款$/), 50)
  await expect(app.toast).toHaveText('请求失败，请核对明细后再试')
  await expect(app.toast).toBeHidden()
  const { TempOrderId, TempPassWord } = tempOrders[0]!
  // One request in spite of the repeated taps and the lost reply. A dynamic code brings its own
  // password, so the customer is not asked for one.
  expect(paid()).toMatchObject([{ PayAmount: 115, PassWord: '', TempPassWord, TempOrderId, ManagerId: CUSTOMER }])
  expect(balances()[3]).toBe(49_885)
})

test('a payment is confirmed also where the service has no words for it', async ({ app }) => {
  await scanned(app, dynamicPaymentCode(CUSTOMER))
  await app.tap(RESTAURANT.Name)
  next('OnlinePayMoney', { body: '{"resultcode":"200","resultcontent":""}' })
  await payAmount(app, RESTAURANT.Name, '5')
  await expect(app.toast).toHaveText('支付成功')
  expect(await app.result()).toBe(true)
})

test('a sticker asks for refused wallets anew, and before a second payment while the first may have gone through', async ({
  app,
}) => {
  // The refusal meets the first request for wallets; tapping 付款 must ask for them again.
  next('QueryStaffWallet', { refuse: '系统繁忙' })
  await scanned(app, STICKER)
  await expect(app.toast).toHaveText('系统繁忙')
  await payAmount(app, RESTAURANT.Name, '5')
  await app.tap('确认支付')
  next('OnlinePayMoney', { lose: true })
  await enterPassword(app, PAY_PASSWORD)
  await expect(app.toast).toHaveText('请求失败，请核对明细后再试')

  await app.tap('付款')
  await app.tap('确认支付')
  await expect(app.text('上一笔付款可能已成功')).toBeVisible()
  // Cancelling leads back to the choice of wallet and does not settle the doubt: the next
  // confirmation asks again.
  await app.tap('取消')
  await app.tap('确认支付')
  await app.tap('再次支付')
  await enterPassword(app, PAY_PASSWORD)
  await expect(app.toast).toHaveText('支付成功')
  // Both payments of 500 fen were taken, the one without a reply included.
  expect(balances()[0]).toBe(127_650)
})

test('a shop whose payment got no reply is asked about after a look into the statement, until one succeeds', async ({
  app,
}) => {
  async function payShop() {
    await app.openNext('WalletScanPayPage', { code: STICKER })
    await payAmount(app, RESTAURANT.Name, '68')
    await app.tap('确认支付')
  }
  await app.open('WalletPage', {}, { user: true })
  await payShop()
  next('OnlinePayMoney', { lose: true })
  await enterPassword(app, PAY_PASSWORD)
  await expect(app.toast).toHaveText('请求失败，请核对明细后再试')
  // Leaving the screen and reading the statement must not clear the doubt about the first payment.
  await app.back()
  await app.tap('明细')
  await expect(app.top.locator('.ledger-row').first()).toContainText(`翠岭文旅集团 → ${RESTAURANT.Name}`)

  await payShop()
  await expect(app.text('上一笔付款可能已成功')).toBeVisible()
  await app.tap('再次支付')
  await enterPassword(app, PAY_PASSWORD)
  expect(await app.result()).toBe(true)
  // The success just before has ended the doubt, so this round goes straight to the password.
  await payShop()
  await enterPassword(app, PAY_PASSWORD)
  expect(await app.result()).toBe(true)
})

test('a customer whose payment got no reply is asked about, and the next one is not', async ({ app }) => {
  // A second customer with a wallet copied from the first, under its own id and owner. Both must
  // be in the sandbox before that code is scanned.
  const other = { ...aUser('13500135000'), payPassword: md5(PAY_PASSWORD) }
  users.push(other)
  wallets.push({ ...wallets[3]!, Id: '805', ManagerId: managerOf(other.profile.sm_ui_ID) })
  async function collect(customer: string) {
    await app.openNext('WalletScanPayPage', { code: fixedPaymentCode(customer) })
    await app.tap(RESTAURANT.Name)
    await payAmount(app, RESTAURANT.Name, '5')
  }
  await app.open('WalletPage', {}, { user: true })
  await collect(CUSTOMER)
  next('OnlinePayMoney', { lose: true })
  await enterPassword(app, PAY_PASSWORD)
  await expect(app.toast).toHaveText('请求失败，请核对明细后再试')
  await app.back()

  // The doubt belongs to one customer: this one is not asked, and the success here does not clear
  // it for the other.
  await collect(managerOf(other.profile.sm_ui_ID))
  await enterPassword(app, PAY_PASSWORD)
  expect(await app.result()).toBe(true)
  await collect(CUSTOMER)
  await expect(app.text('上一笔付款可能已成功')).toBeVisible()
})

test('after a refusal, or the choice of an organisation without a wallet, collecting begins anew', async ({ app }) => {
  next('ChangeOrganize', { refuse: '机构已停用' })
  await scanned(app, fixedPaymentCode(CUSTOMER))
  await app.tap(RESTAURANT.Name)
  await expect(app.toast).toHaveText('机构已停用')
  expect(sent('QueryStaffWallet')).toEqual([])

  next('QueryStaffWallet', { refuse: '系统繁忙' })
  // The first round uses up the queued refusal; the second gets its wallets but finds none for the
  // organisation chosen. After either, 付款 must offer the choice again.
  for (const [organ, reason] of [
    [RESTAURANT.Name, '系统繁忙'],
    [TEA_HOUSE.Name, '付款方没有该商户的钱包!'],
  ] as const) {
    await app.tap('付款')
    await app.tap(organ)
    await expect(app.toast).toHaveText(reason)
  }
  await app.tap('付款')
  await app.tap(RESTAURANT.Name)
  await payAmount(app, RESTAURANT.Name, '5')
  await expect(app.text('请顾客输入支付密码')).toBeVisible()
})

test('who cannot pay or collect learns why', async ({ app }) => {
  next('ZPWTokenLogin', { refuse: '没有企业账号' })
  await scanned(app, STICKER)
  await expect(app.toast).toHaveText('没有企业账号')

  next('GetZPWUserOrganList', { body: '{"resultcode":"200","data":[]}' })
  await scanned(app, fixedPaymentCode(CUSTOMER))
  await expect(app.toast).toHaveText('您没有可收款的商户!')
})

test('who is refused any wallets pays a bill in WeChat', async ({ app }) => {
  // Two refusals, so that a repeated request would meet the same answer.
  for (let time = 0; time < 2; time++) next('QueryStaffWallet', { refuse: '暂无数据' })
  await scanned(app, billCode(36_500))
  await app.tap('微信支付')
  await app.tap('确认支付')
  await answerInWeChat(app, '确认支付')
  await expect(app.toast).toHaveText('支付成功')
})

test('a bill offers its ways again after a refusal, but not after a payment without a reply', async ({ app }) => {
  await scanned(app, billCode(36_500))
  await expect(app.text(`付款给${RESTAURANT.Name}`)).toBeVisible()
  // This wallet holds 300.00 and the bill is 365.00, so it is turned down before a password is
  // asked for.
  await app.tap('江阳区总工会')
  await app.tap('确认支付')
  await expect(app.toast).toHaveText('用户余额不足!')
  await app.tap('翠岭文旅集团')
  await app.tap('确认支付')
  await enterPassword(app, '000000')
  await expect(app.toast).toHaveText('支付密码错误')

  next('OnlinePayMoney', { lose: true })
  await app.tap('确认支付')
  await enterPassword(app, PAY_PASSWORD)
  await expect(app.toast).toHaveText('请求失败，请核对明细后再试')
  // After a lost reply the bill closes as unpaid instead of offering its ways again, as a second
  // try could pay twice.
  expect(await app.result()).toBe(false)
  // The wrong password and the lost reply; the wallet that could not cover the bill sent nothing.
  // The balance falls from 128650 by 36500.
  expect(paid()).toHaveLength(2)
  expect(balances()[0]).toBe(92_150)
})

test('without a wallet nothing is chosen for the user; a bill paid in WeChat closes', async ({ app }) => {
  // Emptied in place, because the sandbox works on this same array.
  wallets.length = 0
  users[0]!.profile.openId = ''
  await scanned(app, billCode(3650))
  await expect(app.button('确认支付')).toBeDisabled()
  await app.tap('微信支付')
  await app.tap('确认支付')
  await answerInWeChat(app, '取消')
  // The first round gives consent and then cancels the payment, the second pays. Consent was
  // refused before the loop, so just these two rounds create a WeChat payment.
  for (const answer of ['取消', '确认支付'] as const) {
    await app.tap('确认支付')
    await answerInWeChat(app, '允许')
    await expect(app.top.frameLocator('iframe').getByText('￥36.50')).toBeVisible()
    await answerInWeChat(app, answer)
  }
  expect(await app.result()).toBe(true)
  await expect(app.toast).toHaveText('支付成功')
  await expect(app.screens).toHaveCount(1)
  const { TempOrderId, PayAmount } = tempOrders[0]!
  expect(PayAmount).toBe(3650)
  expect(sent('CreateWeChatPay')).toHaveLength(2)
  expect(sent('CreateWeChatPay')[1]).toMatchObject({
    OpenId: `open-${READY.id}`,
    ShopOrderCode: TempOrderId,
    ProductName: encodeURIComponent(RESTAURANT.Name),
  })
})

test('a bill whose wallets got no answer can be tried again, and left', async ({ app }) => {
  next('QueryStaffWallet', { drop: true })
  await scanned(app, billCode(3650))
  await app.tap('重试')
  await app.tap('关闭')
  // Closing a bill that was not paid hands false back to the screen that opened it.
  expect(await app.result()).toBe(false)
})

// One case spoils the sticker by renaming the field that names its payee; the other has a good
// sticker but no user. Both must stop before the wallet login.
for (const [what, code, user, toast] of [
  ['a code without its payee', STICKER.replace('DesOrganId', 'Organ'), true, '二维码无效!'],
  ['a guest', STICKER, false, '获取用户信息失败'],
] as const)
  test(`nothing is sent for ${what}`, async ({ app, page }) => {
    const camera = await fakeCamera(page)
    camera.showCode(code)
    await app.start({ user })
    await app.tap('扫一扫')
    await expect(app.toast).toHaveText(toast)
    expect(sent('ZPWTokenLogin')).toEqual([])
  })
