/*
 * Checks signing up and logging in by SMS code, with the boxes the code is typed into. Codes are
 * made by the sandbox and read back through `codeOf`, which gives the latest one for a phone, so
 * it has to be called after a code was sent. Failures come in two kinds: after `drop` the request
 * has had no effect and the same code still works, while after `lose` the service has acted and
 * just its reply is missing.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { sendCode, smsCodes } from '../../sandbox/kit/sms'
import { READY } from '../../sandbox/kit/users'
import { agreement, logIn, openMine } from '../support/account'
import type { App } from '../support/App'
import { expect, test } from '../support/test'

const NEWCOMER = '13912345678'
const codeOf = (phone: string) => smsCodes[phone]!.code
/**
 * Wraps from 9 to 0, so the result is a different digit and still a single one.
 */
const nextDigit = (digit: string) => `${(Number(digit) + 1) % 10}`
/** With another digit in the middle. */
const mistyped = (code: string) => code.replace(/(?<=^..)./, nextDigit)
const box = (app: App, place: number) => app.field(`验证码第${place}位`)

/**
 * Opens the screen by itself, without the button that would have asked for a code, so the code is
 * made in the sandbox directly.
 */
async function openCodeScreen(app: App, phone: string) {
  await app.open('VerificationCodePage', { phone })
  sendCode(phone)
  await expect(box(app, 1)).toBeFocused()
}

test('a newcomer signs up by code, sets a first password and logs in with it', async ({ app, page }) => {
  await app.start()
  await openMine(app, '登录')
  await app.tap('注册')
  await app.fill({ 输入手机号: NEWCOMER })
  await agreement(app).tap()
  await app.tap('注册')
  await expect(box(app, 1)).toBeFocused()
  const firstCode = codeOf(NEWCOMER)
  // Tapping the fourth box first must not matter: the code still fills the boxes from the first
  // one.
  await box(app, 4).tap()
  await page.keyboard.type(firstCode)

  await expect(app.text('是否前去设置密码！')).toBeVisible()
  await app.tap('确定')
  // The space at the end counts as a difference; the confirmation is not trimmed before it is
  // compared.
  await app.fill({ 新密码: 'first-pass', 确认密码: 'first-pass ' })
  await app.tap('提交')
  await expect(app.toast).toHaveText('确认密码不正确！')
  // The sign-up has used this code up, so it must not serve for the password too.
  await app.fill({ 确认密码: 'first-pass', 验证码: firstCode })
  await app.tap('提交')
  await expect(app.toast).toHaveText('验证码已失效，请重新获取')
  await app.tap('获取验证码')
  await expect(app.button(/秒后重新获取验证码/)).toBeDisabled()
  await app.fill({ 验证码: codeOf(NEWCOMER) })
  // The dropped request did not use up the new code, so the second tap succeeds with the same
  // entries.
  next('ForgetPassword', { drop: true })
  await app.tap('提交')
  await expect(app.toast).toHaveText('请求失败，新密码可能已生效')
  await app.tap('提交')
  await expect(app.toast).toHaveText('密码设置成功')
  await expect(app.screens).toHaveCount(1)

  // A code cannot be sent again, so the next start is a guest's.
  await app.restart()
  await openMine(app, '登录')
  await logIn(app, { phone: NEWCOMER, password: 'first-pass' })
  await expect(app.text(NEWCOMER)).toBeVisible()
})

test('a forgotten password leads to the offer of a new one by an SMS code, also if only the code arrives', async ({
  app,
  page,
}) => {
  await app.start()
  await openMine(app, '登录')
  await app.fill({ 输入手机号: READY.phone })
  await agreement(app).tap()
  await app.tap('忘记密码')
  // The SMS is sent although the reply is lost, so the app has to open the code boxes even without
  // a confirmation.
  next('SendMessage', { lose: true })
  await app.tap('获取验证码')
  await expect(app.toast).toHaveText('请求失败，但验证码可能已发送')
  await expect(app.button('重新获取验证码')).toBeEnabled()
  await expect(box(app, 1)).toBeFocused()
  await page.keyboard.type(codeOf(READY.phone))
  await expect(app.text('是否前去设置密码！')).toBeVisible()
})

test('the cross of a login screen that stands alone opens the home to a guest', async ({ app }) => {
  await app.open('LoginPage', { popOnSuccess: false })
  await app.tap('关闭')
  await expect(app.tab('首页')).toBeVisible()
  await expect(app.screens).toHaveCount(1)
})

test('deleting walks back, what is typed over a code without a reply is a new one, and a refused one leaves empty boxes', async ({
  app,
  page,
}) => {
  await openCodeScreen(app, READY.phone)
  const code = codeOf(READY.phone)
  // The x is passed over, which puts 7 and 8 in the first two boxes and the focus on the third.
  // Each Backspace then goes back by one.
  await page.keyboard.type('7x8')
  await page.keyboard.press('Backspace')
  await expect(box(app, 2)).toBeFocused()
  await page.keyboard.press('Backspace')
  await expect(box(app, 1)).toBeFocused()

  const wrong = mistyped(code)
  next('UserInfo/Login', { drop: true })
  await page.keyboard.type(wrong)
  await expect(app.toast).toHaveText('请求失败')
  // Raises every digit, so no place keeps its old value: a code beginning 123 is mistyped as 124
  // and becomes 235 here. Leftovers of the first attempt would show in the requests compared
  // below.
  const other = wrong.replace(/\d/g, nextDigit)
  // The boxes are still full after the lost reply; typing begins a new code from the first box,
  // even from a tap on the fifth.
  await box(app, 5).tap()
  await page.keyboard.type(other)
  await expect(app.toast).toHaveText('验证码错误')
  await expect(box(app, 1)).toBeFocused()
  // Whoever would correct only the end of it finds nothing to delete.
  await box(app, 5).tap()
  for (let digit = 0; digit < 3; digit++) await page.keyboard.press('Backspace')
  await page.keyboard.type(`x${code}`)

  await expect(app.text('是否前去设置密码！')).toBeVisible()
  expect(sent('UserInfo/Login').map(({ validateNo }) => validateNo)).toEqual([wrong, other, code])
})

test('a pasted code that got no reply registers nobody, and is sent again as it stands', async ({ app, page }) => {
  await openCodeScreen(app, READY.phone)
  next('UserInfo/Login', { drop: true })
  // Inserts the whole code at once without single key presses, as a paste does.
  await page.keyboard.insertText(codeOf(READY.phone))
  await expect(app.toast).toHaveText('请求失败')
  await expect(app.button('重新获取验证码')).toBeEnabled()
  await app.tap('重新提交')

  await expect(app.text('是否前去设置密码！')).toBeVisible()
  // A missing reply says nothing about whether the phone is known, so it must not lead to a
  // registration.
  expect(sent('RegByCode')).toEqual([])
})

test('a code that a login without a reply has used up is replaced at once', async ({ app, page }) => {
  await openCodeScreen(app, READY.phone)
  // The service accepts this code and uses it up, though the app sees no reply. Sending it again
  // is therefore refused as expired.
  next('UserInfo/Login', { lose: true })
  await page.keyboard.type(codeOf(READY.phone))
  await app.tap('重新提交')
  await expect(app.toast).toHaveText('验证码已失效，请重新获取')
  await app.tap('重新获取验证码')
  await expect(app.button(/^1\d\d秒后重新获取验证码/)).toBeDisabled()
  await page.keyboard.type(codeOf(READY.phone))
  await expect(app.text('是否前去设置密码！')).toBeVisible()
})

test('a new code can be asked for after two minutes, and is typed into empty boxes', async ({ app, page }) => {
  await page.clock.install()
  await openCodeScreen(app, NEWCOMER)
  await page.keyboard.type(mistyped(codeOf(NEWCOMER)))
  await expect(app.toast).toHaveText('验证码错误')
  await expect(app.button(/^1\d\d秒后重新获取验证码/)).toBeDisabled()
  // One second more than the two minutes for which the button stays disabled.
  await page.clock.fastForward(121_000)
  next('SendMessage', { refuse: '发送过于频繁' })
  await app.tap('重新获取验证码')
  await expect(app.toast).toHaveText('发送过于频繁')
  // Tapped again without moving the clock: a refused request must not start the countdown.
  await app.tap('重新获取验证码')
  await expect(app.button(/^1\d\d秒后重新获取验证码/)).toBeDisabled()
  await expect(box(app, 1)).toBeFocused()
  // Typed without deleting anything, so the mistyped code must already be gone from the boxes.
  await page.keyboard.type(codeOf(NEWCOMER))
  await expect(app.text('是否前去设置密码！')).toBeVisible()
})
