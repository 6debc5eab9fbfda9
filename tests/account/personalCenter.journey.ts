/*
 * Walks through the user's own area: its rows, the profile form and the cancelling of the account.
 * Profiles are changed straight in the sandbox's `users`, which the app sees after its next login
 * or restart. A saved profile and a cancelled account both end at the login screen, so whatever
 * follows has to log in again.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { READY, users } from '../../sandbox/kit/users'
import { expectOnlyLogin, logIn, openMine } from '../support/account'
import { aPhoto, pickFile } from '../support/files'
import { pullDown } from '../support/fingers'
import { expect, test, UNANSWERED } from '../support/test'

test('a guest has two rows, a user all of them', async ({ app }) => {
  // A locator is looked up afresh at each use, so this one serves for the guest's rows and the
  // user's alike.
  const rows = app.top.locator('.form-row:visible .label')
  await app.start()
  await openMine(app, '登录')
  await app.tap('关闭')
  await expect(rows).toHaveText(['检查更新', '联系客服'])
  await app.button('检查更新').tap()
  await expect(app.toast).toHaveText('已经是最新版本')

  // Set before the login, which brings the profile to the app. The name is a single character made
  // of two UTF-16 units, so masking or cutting by units would break it.
  Object.assign(users[0]!.profile, { pass_real_cert: '1', sm_ui_Name: '𠮷' })
  await app.tap('登录')
  await logIn(app)
  await expect(rows).toHaveCount(12)
  await expect(app.text(/^𠮷$/)).toBeVisible()
  await expect(app.text('已认证')).toBeVisible()
  // The label of a certified user's row remains, but it can no longer be tapped.
  await expect(app.button('实名认证')).toHaveCount(0)
  await app.tap('常见问题')
  await expect(app.top.frameLocator('iframe').getByText('忘记密码怎么办？')).toBeVisible()
})

test('every row leads to its screen, or says why not', async ({ app }) => {
  Object.assign(users[0]!.profile, { proxyInfoName: 'null' })
  await app.start({ user: true })
  await app.tab('我的').tap()
  await expect(app.button('头像')).toHaveText(/林\*{3}ID 20001 ?13800138000$/)
  // A row without a second entry is expected to lead to a screen titled like itself.
  for (const [row, title = row] of [
    ['我的订单', '全部订单'],
    ['实名认证', '身份证'],
    ['支付'],
    ['修改密码'],
    ['设置支付密码'],
    ['常用信息'],
    ['用户反馈'],
    ['注销账号'],
  ]) {
    await app.tap(row!)
    await expect(app.top.locator('header').first()).toContainText(title!)
    await app.tap('返回')
  }
  await app.tap('联系客服')
  await expect(app.toast).toContainText('请用手机拨打 1')
  await app.tap('我的入住')
  await expect(app.text('临江悦庭酒店欢迎您')).toBeVisible()

  // Without phone and user code there is nothing to look up a stay by; the restart makes the app
  // fetch the changed profile.
  Object.assign(users[0]!.profile, { sm_ui_Phone: '', sm_ui_UserCode: '' })
  await app.restart(true)
  await openMine(app, '我的入住')
  await expect(app.toast).toHaveText('未绑定手机号！')
})

test('a pull puts the saved profile back, and ends', async ({ app }) => {
  await app.open('ModifyUserPage', {}, { user: true })
  await app.fill({ 昵称: '山间客' })
  // The pull replaces the unsaved nickname with the one the service has.
  await pullDown(app)
  await expect(app.field('昵称')).toHaveValue('林小满')
})

test('an edited profile survives a lost connection, and is there after the next login', async ({ app, page }) => {
  await app.start({ user: true })
  await openMine(app, '头像')
  await app.tap('头像')
  // The tap is handed over as a function, so `pickFile` decides when the album opens.
  await pickFile(page, await aPhoto(page), () => app.tap('本地相册'))
  await expect(app.toast).toHaveText('上传成功')
  await app.field('昵称').tap()
  await app.tap('清除')
  await app.tap('提交')
  await expect(app.toast).toHaveText('昵称不能为空')

  await app.fill({ 昵称: '山间客' })
  await app.tap('男')
  // The dropped update must cost no entry: the second tap sends nickname, sex and photo without
  // any being entered again.
  next('UserInfo/Update', { drop: true })
  await app.tap('提交')
  await expect(app.toast).toHaveText(UNANSWERED)
  await app.tap('提交')
  await expectOnlyLogin(app)

  await logIn(app)
  await app.tab('我的').tap()
  await expect(app.text('山***')).toBeVisible()
  // A source among the sandbox's files shows the uploaded picture, not a built-in one.
  await expect(app.top.getByAltText('头像')).toHaveAttribute('src', /^\/sandbox\/files\//)
  expect(users[0]!.profile.sm_ui_Sex).toBe('1')
})

test('an account is cancelled only when the user confirms and the service accepts', async ({ app, page }) => {
  // Opens the question and answers it, so each call is one complete attempt.
  async function apply(answer: string) {
    await app.tap('申请注销账号')
    await app.tap(answer)
  }
  await app.start({ user: true })
  await openMine(app, '注销账号')
  await apply('取消')
  next('ApplyCancelInfo/Insert', { refuse: '您有未完成的订单' })
  await apply('确定')
  await expect(app.toast).toHaveText('您有未完成的订单')
  // A lost connection leaves open whether the account still exists, so the toast says it may be
  // gone, and the user can try again.
  next('ApplyCancelInfo/Insert', { drop: true })
  await apply('确定')
  await expect(app.toast).toHaveText('请求失败，但账号可能已注销')
  await apply('确定')

  await expect(app.toast).toHaveText('申请成功')
  await expectOnlyLogin(app)
  // Refused, dropped and accepted make three requests; the attempt answered with 取消 sent none.
  expect(sent('ApplyCancelInfo/Insert')).toHaveLength(3)
  expect(users.map(({ unionId }) => unionId)).not.toContain(READY.unionId)
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(READY.unionId)
})
