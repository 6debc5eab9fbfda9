/*
 * Tries the sheets for the way to pay and for the password on WalletBench, whose output element
 * shows in order what they handed over.
 */
import { expect, test } from '../support/test'

const wallets = [{ OrganName: '翠岭文旅集团' }, { OrganName: '江阳区总工会' }]

test('one way to pay is chosen at a time, and the sheet stays until its opener closes it', async ({ app, page }) => {
  await app.open('WalletBench', { wallets })
  await app.tap('付款')
  await app.tap('确认支付')
  for (const way of ['江阳区总工会', '微信支付']) {
    await app.tap(way)
    await expect(app.top.getByRole('radio', { checked: true })).toHaveText(way)
    await app.tap('确认支付')
  }
  // One entry for each confirmation: wallet 0 was chosen from the start, 江阳区总工会 is at index 1, and
  // WeChat came last.
  await expect(page.locator('output')).toHaveText('0 1 weChat')
  await expect(app.screens).toHaveCount(2)
})

test('without a wallet nothing is chosen for the user', async ({ app, page }) => {
  await app.open('WalletBench', { wallets: [] })
  await app.tap('付款')
  await expect(app.button('确认支付')).toBeDisabled()
  await app.back()
  await expect(page.locator('output')).toHaveText('left')
})

test('six digits are handed over, again at a seventh, and never once the sheet closes', async ({ app, page }) => {
  await app.open('WalletBench', { wallets })
  await app.tap('密码')
  // 1, 2 and 9 less the deleted 9, then 0, leave 120; 456 completes the six digits.
  for (const key of ['1', '2', '9', '删除', '0', '收起键盘']) await app.tap(key)
  await expect(app.button('删除')).toBeHidden()
  await app.tap('支付密码，已输入3位')
  for (const key of '456') await app.tap(key)
  await expect(page.locator('output')).toHaveText('120456')

  // Both clicks run in one go, yet the six digits are handed over just once more.
  await app.button('7').evaluate((key: HTMLElement) => [key.click(), key.click()])
  await expect(app.screens).toHaveCount(2)
  await expect(page.locator('output')).toHaveText('120456 120456')
})
