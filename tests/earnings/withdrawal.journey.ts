/*
 * Drives the withdrawal screens against a sandbox whose data and replies the tests steer. A test
 * changes pots and cards directly or queues a mishap with `next`, works the screen, and then
 * checks both what is shown and, through `sent`, what was asked of the server. A mishap has to be
 * queued before the tap or the opening that sends the request.
 */
import { potOf } from '../../sandbox/earnings/pots'
import { next, sent } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import { audit, bankCards, withdrawals } from '../../sandbox/withdrawals'
import { expect, test } from '../support/test'
import { expectToast, expectTotals, leave, openRewards, rows } from './support'

const APPLY = 'UserPot/ApplayCash'
const LIMIT = '本次最多可提现268.45元'

test('a withdrawal to another card is refused, then carried out without a reply, and found in the records', async ({
  app,
}) => {
  await openRewards(app)
  await app.tap('提现')
  await app.button('普通提现').tap()
  await app.button('招商银行(621***678)').tap()
  await app.radio('泸州银行').tap()
  await expect.poll(() => bankCards.find(({ IsDefault }) => IsDefault)?.Id).toBe('503')

  // The trailing dot must survive the refusal in the field, while the request further down carries
  // plain '100'.
  await app.fill({ [LIMIT]: '100.' })
  next(APPLY, { refuse: '银行系统维护中' })
  await expectToast(app, '提现', '银行系统维护中')
  await expect(app.field(LIMIT)).toHaveValue('100.')

  next(APPLY, { lose: true })
  // Both clicks run in one go inside the page, so the second comes before a reply could have
  // locked the button.
  await app.button(/^提现$/).evaluate((button: HTMLElement) => [button.click(), button.click()])
  await expect(app.toast).toHaveText('请求失败，请核对明细后再试')
  await expect(rows(app).first()).toContainText(/用户提现.*-100.*待审核/)
  // The empty object stands for the refused attempt. An array must match in length too, so a
  // request from the second click would fail this.
  expect(sent(APPLY)).toMatchObject([{}, { bankId: '503', cashMoney: '100', userId: READY.id }])

  await leave(app)
  await expect(app.text('可提现：￥168.45')).toBeVisible()
  audit(withdrawals[0]!, '已到账')
  await leave(app)
  // Free money is 268.45 − 100 = 168.45, and the second total is 100 above the 860.0 that stands
  // where no withdrawal succeeds.
  await expectTotals(app, '168.45', '960.0', '42.8')
})

test('a withdrawal that is refused for one on another phone brings the amount that is left', async ({ app }) => {
  await openRewards(app)
  await app.tap('提现')
  await app.button('普通提现').tap()
  await expect(app.text('招商银行')).toBeVisible()
  // Lowered behind the app's back once the screen has loaded. The pot counts in hundredths of a
  // yuan: 5000 shows as 50.0.
  potOf(READY.id).freeMoney = 5000
  await app.tap('全部')
  await expectToast(app, '提现', '可提现余额不足')
  await leave(app)
  await expect(app.text('可提现：￥50.0')).toBeVisible()
  await leave(app)
  await expectTotals(app, '50.0', '860.0', '42.8')
})

test('between one yuan and all there is can be withdrawn', async ({ app }) => {
  potOf(READY.id).freeMoney = 10_000
  const limit = '本次最多可提现100.0元'
  await app.open('WithdrawalPage', {}, { user: true })
  await app.button('普通提现').tap()
  await expect(app.text('招商银行')).toBeVisible()
  // One value for each check: empty, just below 1, and just above the 100.0 in the pot. The
  // limit's text is both the field's label and the message.
  for (const [typed, told] of [
    ['', '请输入提现金额'],
    ['0.99', '提现金额不能小于1'],
    ['100.01', limit],
  ] as const) {
    await app.fill({ [limit]: typed })
    await expectToast(app, '提现', told)
  }

  await app.tap('全部')
  await expectToast(app, '提现', '提现申请已提交')
  expect(sent(APPLY)).toMatchObject([{ bankId: '502', cashMoney: '100.0' }])
  await app.button('可提现：￥0.0').tap()
  await expect(app.toast).toHaveText('金额小于1不能提现')
})

test('a withdrawal does not look failed when the new amount is not fetched', async ({ app }) => {
  await app.open('WithdrawalPage', {}, { user: true })
  await app.button('普通提现').tap()
  await expect(app.text('招商银行')).toBeVisible()
  await app.fill({ [LIMIT]: '100.29' })
  next('SelectUserFeeAndOld', { drop: true })
  await expectToast(app, '提现', '提现申请已提交')
  await expect(app.text('可提现：￥168.16')).toBeVisible()
  // The next line reads the toasts once without waiting, so the fetching must have ended first.
  await expect(app.loading).toBeHidden()
  expect(await app.toast.allTextContents()).not.toContain('请求失败')
})

test('cards that were refused for the moment are asked for again at a tap', async ({ app }) => {
  next('BankInfo/Select', { refuse: '系统繁忙' })
  await app.open('WithdrawalDetailsPage', { most: '268.45' }, { user: true })
  await expectToast(app, '提现', '请选择到账银行卡')
  await app.button('到账银行卡').tap()
  await expect(app.radio('招商银行')).toBeVisible()
})

test('cards that did not arrive are asked for again at a tap', async ({ app }) => {
  // Two drops keep the cards away through the opening and through 提现, so that the tap on the card
  // button is what brings them.
  next('BankInfo/Select', { drop: true })
  next('BankInfo/Select', { drop: true })
  await app.open('WithdrawalDetailsPage', { most: '268.45' }, { user: true })
  await expect(app.button('到账银行卡')).toContainText('请求失败，点击重试')
  await expectToast(app, '提现', '请求失败')
  await expect(app.button('到账银行卡')).toContainText('请求失败，点击重试')
  await app.button('到账银行卡').tap()
  await expect(app.top.getByRole('radio', { checked: true })).toContainText('招商银行(621***678)(当前默认)')
})
