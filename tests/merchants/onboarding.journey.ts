/*
 * Follows a merchant from the phone number to an opened channel, and then repeats the steps with
 * lost, refused or late replies. The form begins as a login and becomes a sign-up when
 * `ExistsUserName` finds no account, so much depends on how that answer is handled. `signIn` is
 * the short way to the list of merchants. `playOtherSide` does the approving that the app itself
 * cannot do, and a pull down then fetches the result.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { endSessions } from '../../sandbox/kit/saas'
import { smsCodes } from '../../sandbox/kit/sms'
import { READY } from '../../sandbox/kit/users'
import type { App } from '../support/App'
import { pullDown } from '../support/fingers'
import { expect, test, UNANSWERED } from '../support/test'

const NEW = '13612345678'
/**
 * The keys are the labels of the fields, so filling both also requires the sign-up form, the one
 * that asks for the password twice.
 */
const PASSWORDS = { 密码: 'shanju88', 确认密码: 'shanju88' }

const channel = (app: App, name: string) => app.top.getByRole('listitem', { name })
const applyFor = (app: App, name: string) => channel(app, name).getByRole('button').tap()
const cards = (app: App) => app.top.getByRole('article')
const openForm = (app: App) => app.open('ApplyEnterPage', {}, { user: true })

async function expectToast(app: App, control: string, told: string) {
  await app.tap(control)
  await expect(app.toast).toHaveText(told)
}

/**
 * The toast has to come first: only then is there a code for this number in the sandbox to read.
 */
async function enterCode(app: App, phone: string) {
  await expectToast(app, '获取验证码', '验证码已发送')
  await app.fill({ 验证码: smsCodes[phone]!.code })
}

async function signIn(app: App) {
  await openForm(app)
  await app.fill({ 手机号码: READY.phone })
  await enterCode(app, READY.phone)
  await app.tap('登陆')
  await expect(cards(app)).toHaveText([/小满山居/, /小满茶舍/])
}

test('a new merchant signs up, applies, is passed and opens a channel', async ({ app, page }) => {
  await app.start({ user: true })
  await app.tab('推广').tap()
  await app.button('商家入驻').tap()
  await expectToast(app, '获取验证码', '请输入手机号码')
  await app.fill({ 手机号码: NEW })
  await expectToast(app, '注册', '请输入验证码')
  await enterCode(app, NEW)
  await expect(app.button(/秒后重新获取/)).toBeDisabled()
  await expectToast(app, '注册', '请输入密码')
  await app.fill({ 密码: PASSWORDS.密码 })
  // The password is filled in but its repetition is still empty, which counts as a mismatch.
  await expectToast(app, '注册', '确认密码错误')
  await app.fill(PASSWORDS)
  await app.tap('注册')
  await expect(app.text('暂无相关数据')).toBeVisible()

  await app.tap('创建商户')
  await expectToast(app, '提交申请', '请输入名称！')
  await app.fill({ 名称: '云上山居', 联系电话: '0830-123' })
  await app.tap('酒店')
  await app.tap('提交申请')
  // One request comes from opening the list and one from returning to it after the application.
  // Only then does the empty list mean that the merchant still awaits approval.
  await expect.poll(() => sent('GetManagerRelOrganize')).toHaveLength(2)
  await expect(app.text('暂无相关数据')).toBeVisible()
  // The token differs from run to run and is taken out, so the rest can be compared exactly. The
  // default `{}` lets a missing request fail in the comparison and not in the destructuring.
  const [{ Token, ...application } = {}] = sent('ApplyOrganize')
  expect(application).toEqual({
    Name: '云上山居',
    SysType: '4',
    GroupId: '',
    ModuleIdArry: [],
    Description: '',
    Telephone: '0830-123',
  })

  playOtherSide()
  await pullDown(app)
  // The reply is held before the tap, or the waiting text might be gone before it is checked.
  const release = hold('GetAllDistributor')
  await app.tap('开通渠道')
  await expect(channel(app, '携程')).toHaveText('获取数据中...')
  release()
  await applyFor(app, '携程')
  await expect(channel(app, '携程')).toHaveText('审核中...')
  // One of the five channels is now under review, which leaves four to apply for.
  await expect(app.button('申请开通')).toHaveCount(4)
  playOtherSide()
  await pullDown(app)
  await expect(channel(app, '携程')).toHaveText('已开通')

  // Neither the token of the application nor that of the channel request may outlive the page, so
  // both storages and the history entry are searched for them.
  const kept = await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, history.state]))
  for (const token of [Token, sent('ApplyDistributor')[0]!.Token]) expect(kept).not.toContain(token)
  await app.tap('返回')
  await expect(app.button('创建商户')).toBeVisible()
  await app.back()
  await expect(app.tab('推广')).toBeVisible()
})

test('lost replies neither turn a sign-in into a sign-up nor leave the code button dead', async ({ app }) => {
  await openForm(app)
  next('ExistsUserName', { drop: true })
  next('SendRegisterCode', { drop: true })
  await app.fill({ 手机号码: READY.phone })
  await expectToast(app, '获取验证码', '请求失败，但验证码可能已发送')
  // Asking for a second code at once works only because the failed request did not start the
  // countdown.
  await enterCode(app, READY.phone)

  // The status says success but the data holds nothing except an id, so the app has to treat it as
  // a failure.
  next('LoginUser', { body: '{"resultcode":"200","data":{"Id":1}}' })
  await expectToast(app, '登陆', '请求失败')
  await app.button('登陆').dblclick()
  await expect(cards(app)).toHaveCount(2)
  // One request was the malformed login above and one is the double tap, whose second half must
  // send nothing.
  expect(sent('LoginUser')).toHaveLength(2)
  expect(sent('ExistsUserName')).toHaveLength(2)
})

test('a form in doubt is checked first, and nothing is sent from the wrong one', async ({ app }) => {
  await openForm(app)
  next('ExistsUserName', { drop: true })
  await app.fill({ 手机号码: NEW })
  await enterCode(app, NEW)
  // Whether the number has an account is still unknown, so this tap has to find out first. There
  // is none, so the form turns into a sign-up and no login is sent.
  await app.tap('登陆')
  await app.fill(PASSWORDS)
  expect(sent('LoginUser')).toEqual([])

  // The account is created but the reply is lost. The next tap has to notice that it exists and
  // switch to the login, so `Registered` is sent once.
  next('Registered', { lose: true })
  await expectToast(app, '注册', UNANSWERED)
  await app.tap('注册')
  await expect(app.button('登陆')).toBeVisible()
  expect(sent('Registered')).toHaveLength(1)
})

test('a merchant whose account was not found for the moment gets from the sign-up to the login', async ({ app }) => {
  await openForm(app)
  // A refusal is taken for an unknown number, so this existing merchant lands on the sign-up form.
  next('ExistsUserName', { refuse: '系统繁忙' })
  await app.fill({ 手机号码: READY.phone })
  await enterCode(app, READY.phone)
  await app.fill(PASSWORDS)
  await expectToast(app, '注册', '该手机号已注册')
  // The second tap leads over to the login, where the number, code and password typed before still
  // serve.
  await app.tap('注册')
  await app.tap('登陆')
  await expect(cards(app)).toHaveCount(2)
})

test('the answer for a number that has left the field changes nothing', async ({ app }) => {
  await openForm(app)
  const release = hold('ExistsUserName')
  await app.fill({ 手机号码: NEW })
  await expect(app.loading).toBeVisible()
  // The number is changed by script while its check is still held, so the reply arrives for a
  // number no longer in the field. Applied anyway, it would turn the login into a sign-up.
  await app.field('手机号码').evaluate((field: HTMLInputElement) => {
    field.value = '138'
    field.dispatchEvent(new Event('input'))
  })
  release()
  await expect(app.loading).toBeHidden()
  await expect(app.button('登陆')).toBeVisible()
})

test('an application whose reply is lost is made once, and all come page by page', async ({ app }) => {
  await signIn(app)
  await app.tap('创建商户')
  await app.fill({ 名称: '小满山居', 联系电话: '1' })
  // The application is stored although its reply is lost, and the app still has to report success.
  next('ApplyOrganize', { lose: true })
  await expectToast(app, '提交申请', '提交成功')

  await app.tap('创建商户')
  await app.tap('我的申请')
  await expect(cards(app).first()).toHaveText(/^小满山居系统：景区.*审核状态：待审核审核人：$/)
  await expect(cards(app).nth(2)).toHaveText(/审核失败.*失败原因：商户名称与营业执照不一致/)
  await app.expectRows(15)
  await app.reach(cards(app).filter({ hasText: /小满山居系统：酒店.*审核通过/ }))
  // The first page holds 15 and the rest bring it to 17; an application sent twice would make it
  // 18.
  await app.expectRows(17)
})

test('a merchant whose login has run out is told so, not that there is nothing', async ({ app }) => {
  await signIn(app)
  await app.tap('开通渠道')
  await expect(app.button('申请开通')).toHaveCount(5)
  endSessions()
  await pullDown(app)
  await expect(app.toast).toHaveText('登录已失效，请重新登录')
  // The next check expects the same words, so this toast has to be gone before it, or it would
  // pass for the new one.
  await expect(app.toast).toBeHidden()

  await app.back()
  await pullDown(app)
  await expect(app.toast).toHaveText('登录已失效，请重新登录')
  await expect(cards(app)).toHaveCount(2)
})

test('a refused list of channels keeps none from being opened', async ({ app }) => {
  await signIn(app)
  // A refused list counts as one with nothing opened yet, so the channels are still offered.
  next('GetAllDistributor', { refuse: '没有数据' })
  await app.tap('开通渠道')
  await applyFor(app, '携程')
  await expect(channel(app, '携程')).toHaveText('审核中...')
})

test('a channel that only looks unopened is not applied for again', async ({ app }) => {
  await signIn(app)
  // The switch to the merchant fails, and the first application has to make it again. That is why
  // `ChangeOrganize` is counted twice at the end.
  next('ChangeOrganize', { refuse: '系统繁忙' })
  await expectToast(app, '开通渠道', '切换商户失败')
  next('ApplyDistributor', { lose: true })
  // The first of the next two lists comes as usual and the second is lost, so the app cannot see
  // that its application for 美团 arrived. The second tap must learn it from a fresh list and not
  // apply again.
  next('GetAllDistributor', {})
  next('GetAllDistributor', { drop: true })
  await applyFor(app, '美团')
  await expect.poll(() => sent('GetAllDistributor')).toHaveLength(2)
  await applyFor(app, '美团')
  await expect(channel(app, '美团')).toHaveText('审核中...')

  next('GetAllDistributor', { refuse: '系统繁忙' })
  await applyFor(app, '翠岭游方')
  await expect.poll(() => sent('GetAllDistributor')).toHaveLength(4)
  await expect(app.text('审核中...')).toHaveCount(2)
  // One application for each of the two channels, although 美团 was tapped twice.
  expect(sent('ApplyDistributor').map(({ ManagerId }) => ManagerId)).toEqual(['1150', '11'])
  expect(sent('ChangeOrganize')).toHaveLength(2)

  next('GetAllDistributor', { drop: true })
  await pullDown(app)
  await expect(app.toast).toHaveText('请求失败')
  // A failed refresh must leave the known states standing.
  await expect(app.text('审核中...')).toHaveCount(2)
})
