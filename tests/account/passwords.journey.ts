/*
 * Checks the screens for the login password and the pay password, above all what they keep and
 * what they clear when an attempt fails. The journeys type into the app, arrange single failures
 * with `next`, and compare the result with the sandbox's `users`.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { md5 } from '../../sandbox/kit/md5'
import { READY, users } from '../../sandbox/kit/users'
import { expectOnlyLogin } from '../support/account'
import { expect, test } from '../support/test'

test('a change of password keeps its entries until the service accepts them', async ({ app }) => {
  await app.open('ModifyPasswordPage', {}, { user: true })
  // Entries stay from round to round. In the third, 'cuiling45' lacks the last character of the
  // confirmation; the fourth reaches the service, which refuses the old password.
  for (const [entries, message] of [
    [{ 确认新密码: 'cuiling456' }, '请输入原密码！'],
    [{ 原密码: 'wrong-one' }, '请输入新密码！'],
    [{ 新密码: 'cuiling45' }, '确认密码不正确！'],
    [{ 新密码: 'cuiling456' }, '原密码错误'],
  ] as const) {
    await app.fill(entries)
    await app.tap('提交')
    await expect(app.toast).toHaveText(message)
  }

  await app.button('显示密码').first().tap()
  await expect(app.field('原密码')).toHaveAttribute('type', 'text')
  await expect(app.field('新密码')).toHaveAttribute('type', 'password')
  await app.field('原密码').tap()
  await app.tap('清除')
  await app.page.keyboard.type(READY.password)
  // A 502 leaves open whether the change took effect, and the toast says so. The entries stay, so
  // a second tap is enough.
  next('UpdatePassword', { status: 502 })
  await app.tap('提交')
  await expect(app.toast).toHaveText('请求失败，新密码可能已生效')
  await app.tap('提交')

  await expectOnlyLogin(app)
  expect(users[0]).toMatchObject({ password: 'cuiling456', token: '' })
})

test('the pay password starts over after a refusal, but not after a lost connection', async ({ app }) => {
  async function press(...keys: string[]) {
    for (const key of keys) await app.tap(key)
  }
  await app.open('PayPasswordPage', {}, { user: true })
  // Six digits complete the first entry and lead to the second; deleting there, with nothing
  // typed, must not lead back.
  await press(...'135790', '删除')
  await expect(app.text('再次输入密码')).toBeVisible()
  await press(...'135799')
  await expect(app.toast).toHaveText('两次输入的密码不一致')
  await expect(app.text('密码为6位数字')).toBeVisible()

  next('SetPayPassword', { drop: true })
  // 2 and 9 less the deleted 9, then 46802, make 246802; the same six digits follow as
  // confirmation.
  await press(...'29', '删除', ...'46802', ...'246802')
  await expect(app.toast).toHaveText('请求失败，新密码可能已生效')
  // After the lost connection both entries are still full, so this key sends them again and is not
  // added: the stored hash is that of 246802. The three requests are the refused, the dropped and
  // the repeated one.
  await press('7')

  await expect(app.screens).toHaveCount(1)
  expect(users[0]!.payPassword).toBe(md5('246802'))
  expect(sent('SetPayPassword')).toHaveLength(3)
})
