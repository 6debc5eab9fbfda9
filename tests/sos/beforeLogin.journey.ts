/*
 * Raises alarms while the login is still on its way, refused or waiting for the user, and checks
 * what reaches the sandbox and under which user. A test settles the fate of the login first, then
 * starts the app, raises the alarm and only then lets a login through; in another order the login
 * could be over before there is an alarm to wait for it. What the page shows is checked against
 * the requests listed by sent and the alarms and recordings arrays imported from the sandbox. The
 * tests with a microphone also move the page's clock, so that hours pass in moments.
 */
import type { Page } from '@playwright/test'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { smsCodes } from '../../sandbox/kit/sms'
import { READY, users } from '../../sandbox/kit/users'
import { alarms, recordings } from '../../sandbox/sos/alarms'
import { agreement, logIn } from '../support/account'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { setHidden } from '../support/fingers'
import { expect, test } from '../support/test'
import { badge, giveTelephone, INSERT, raise } from './support'

const LOGIN = 'UserInfo/Login'

/** Goes on to the home while the stored login is still on its way. */
const startAhead = (app: App) => app.start({ stored: { unionid: READY.unionId } })

test('before the stored login has come, the telephone works at once, and an alarm waits for it', async ({
  app,
  page,
}) => {
  const answer = hold(LOGIN)
  await startAhead(app)
  await app.button(/救助/).tap()
  await giveTelephone(page)
  await app.tap('电话报警')
  await expect.poll(() => page.evaluate('window.dialled')).toBe('tel:110')

  await raise(app, '网络报警')
  // The disabled button shows that the tap was taken, so the empty list after it means an alarm
  // that waits and not a tap still to arrive.
  await expect(app.button('网络报警')).toBeDisabled()
  expect(sent(INSERT)).toEqual([])
  answer()
  await expect(app.button('更多')).toBeVisible()
  // Both alarms come in the order of the taps, '2' for the telephone and '0' for the network,
  // under the user whom the login named.
  expect(sent(INSERT).map(({ data }) => [data.sm_al_usID, data.sm_al_IsSosType])).toEqual([
    [READY.id, '2'],
    [READY.id, '0'],
  ])
  expect(sent(LOGIN)).toHaveLength(1)
})

test('alarms whose stored login is refused go out after one by hand', async ({ app }) => {
  const refuse = hold(LOGIN, { refuse: '账号或密码错误' })
  await startAhead(app)
  await app.button(/救助/).tap()
  await raise(app, '静默报警')
  await raise(app, '网络报警')
  refuse()
  await logIn(app)
  await expect(app.button('更多')).toBeVisible()
  await expect.poll(() => sent(INSERT).map(({ data }) => data.sm_al_usID)).toEqual([READY.id, READY.id])
})

test('whom only an SMS code logs in finds the telephone at once, and another alarm goes out after the code', async ({
  app,
  page,
}) => {
  await app.start({ stored: { userName: READY.phone, smsLogin: 'true' } })
  await app.button(/救助/).tap()
  await giveTelephone(page)
  await app.tap('电话报警')
  await expect.poll(() => page.evaluate('window.dialled')).toBe('tel:110')

  await raise(app, '网络报警')
  await expect(app.field('输入手机号')).toBeVisible()
  await app.back()
  await expect(app.text('报警可能未送达，请重试或电话报警')).toBeVisible()
  await raise(app, '网络报警')
  await app.tap('忘记密码')
  await app.fill({ 输入手机号: READY.phone })
  await agreement(app).tap()
  await app.tap('获取验证码')
  await expect(app.field('验证码第1位')).toBeFocused()
  // Holds the alarm's request, so that the screen between the login and the chat stays long enough
  // to be checked.
  const answer = hold(INSERT)
  await page.keyboard.type(smsCodes[READY.phone]!.code)
  await expect.poll(() => sent(INSERT)).toHaveLength(1)
  // By then a new home would have asked for a password.
  await page.waitForTimeout(1000)
  await expect(app.button('电话报警')).toBeVisible()
  answer()
  await expect(app.field('输入消息')).toBeVisible()
  // One entry of type '0': neither the telephone alarm nor the one given up by going back is sent
  // after this login.
  expect(sent(INSERT).map(({ data }) => [data.sm_al_usID, data.sm_al_IsSosType])).toEqual([[READY.id, '0']])
})

test.describe('with a microphone', () => {
  test.use({ permissions: ['camera', 'microphone'] })

  test('a silent alarm is recorded from the tap on, and the login that comes later does not end it', async ({
    app,
    page,
  }) => {
    const { inUse } = await fakeCamera(page)
    await page.clock.install()
    const answer = hold(LOGIN)
    await startAhead(app)
    await app.button(/救助/).tap()
    await raise(app, '静默报警')
    await expect.poll(inUse).toHaveLength(1)
    // The login gives up after 20 s.
    await page.clock.fastForward(1000)
    answer()
    await expect(badge(app, '静默报警等待处理')).toBeVisible()
    // The 1 s before the answer and these 29 s make 30. A recording begun anew at the login would
    // have only about 29.
    await page.clock.fastForward(29_000)
    await expect.poll(() => recordings).toMatchObject([{ userId: READY.id }])
    expect(recordings[0]!.seconds).toBeGreaterThanOrEqual(30)
  })

  test('an alarm from a dead zone goes out by itself, though the stored login was refused at the start', async ({
    app,
    page,
    context,
  }) => {
    await fakeCamera(page)
    const before = alarms.length
    await page.clock.install()
    // Only the next login is refused, so a later one can carry the alarm.
    next(LOGIN, { refuse: '系统繁忙' })
    await app.start({ stored: { unionid: READY.unionId } })
    await app.button(/救助/).tap()
    await context.setOffline(true)
    await raise(app, '静默报警')
    await expect(app.text('报警可能未送达，请重试或电话报警')).toBeVisible()
    await context.setOffline(false)
    await expect(async () => {
      // Each try moves the clock on until a repeat falls due. An alarm sent twice would never pass
      // the count below.
      await page.clock.fastForward(15_000)
      expect(alarms).toHaveLength(before + 1)
    }).toPass()
  })

  // Sets the clock 5 hours on without firing a timer, as if the phone had slept, whereas
  // fastForward fires those that fall due.
  const fallAsleep = ({ clock }: Page) => clock.setSystemTime(Date.now() + 5 * 3_600_000)

  for (const [who, user, pass] of [
    ['a guest', false, ({ clock }: Page) => clock.fastForward('05:00:00')],
    ['a guest, whose phone then slept', false, fallAsleep],
    ['a user whose login had run out', true, fallAsleep],
  ] as const)
    test(`an alarm that was given up by leaving the login form does not go out with a login of hours later: ${who}`, async ({
      app,
      page,
    }) => {
      const { inUse } = await fakeCamera(page)
      const before = alarms.length
      await page.clock.install()
      await app.start({ user })
      if (user) {
        users[0]!.token = 'of a later login'
        next(LOGIN, { refuse: '账号或密码错误' })
      }
      await app.button(/救助/).tap()
      await raise(app, '静默报警')
      await expect(app.field('输入手机号')).toBeVisible()
      await expect.poll(inUse).toEqual(['audio'])
      await setHidden(app, true)
      await page.clock.fastForward(31_000)
      await pass(page)
      await setHidden(app, false)

      await logIn(app)
      await expect(app.text('报警可能未送达，请重试或电话报警')).toBeVisible()
      await expect.poll(inUse).toEqual([])
      await page.clock.fastForward(60_000)
      // More than one status request shows that the app has been in touch with the service, so the
      // zeros below are not merely early.
      await expect.poll(() => sent('Alarm/SelectStatus').length).toBeGreaterThan(1)
      expect([alarms.length - before, recordings]).toEqual([0, []])
    })
})
