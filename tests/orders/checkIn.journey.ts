/*
 * Takes a hotel guest through check-in in the browser, from the card photos and the comparison of
 * the face to the BookBusiness registration. The tests change the sandbox's shared orders, profile
 * and papers in place, queue mishaps with `next`, and read what the app sent through `sent` and
 * `uploads`. A change or mishap has to be in place before the tap that leads to the request it is
 * meant for. `arrive` ends on the card screen, and `goOnWithStoredCard` goes one step further, to
 * the camera.
 */
import { uploads } from '../../sandbox/files'
import { next, sent } from '../../sandbox/kit/controls'
import type { Order } from '../../sandbox/kit/Order'
import { orders } from '../../sandbox/kit/orders'
import { day } from '../../sandbox/kit/time'
import { READY, users } from '../../sandbox/kit/users'
import { papers } from '../../sandbox/ocr'
import { picture } from '../../sandbox/pictures'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { expect, test, UNANSWERED } from '../support/test'
import { openOrder, orderNamed, PAID_STAY, photograph } from './support'

/** A round of prompt, photo and comparison takes five seconds. */
const A_ROUND = { timeout: 20_000 }
/**
 * Serves twice: put on the profile it spares a test the card photos, and later the registration is
 * expected to carry these same two values.
 */
const STORED = { cert_image_front: picture('cardFront', 1), cert_image_back: picture('cardBack', 1) }

/**
 * Returns the live sandbox order, not a copy, so a change to it reaches the service as well. The
 * `!` hides a missing order from the compiler; without one, the first access to a field would
 * throw.
 */
const tonight = () =>
  orders.find((order) => order.oi_OrderTypeID === '2' && order.OrderDetailList[0]!.UseDate === day())!

async function arrive(app: App, order: Order) {
  await openOrder(app, order)
  await app.tap('一键入住')
  await expect(app.text('拍摄/上传您的二代身份证')).toBeVisible()
}

/**
 * The profile is filled before the order opens, so that both sides already count as recognised
 * when the card screen appears.
 */
async function goOnWithStoredCard(app: App) {
  Object.assign(users[0]!.profile, STORED)
  await arrive(app, tonight())
  await expect(app.text('识别成功')).toHaveCount(2)
  await app.tap('下一步')
}

// The first test expects this longitude again in the JudgeDirectByUser request.
test.use({
  permissions: ['camera', 'microphone', 'geolocation'],
  geolocation: { longitude: 105.44, latitude: 28.87 },
})

test('a guest checks in with card and face, after a face that was refused', async ({ app, page }) => {
  test.slow()
  const camera = await fakeCamera(page)
  const order = tonight()
  const room = order.OrderDetailList[0]!
  await arrive(app, order)
  // The longitude travels as text, and the pattern fixes its beginning only, so further decimals
  // do no harm.
  expect(sent('JudgeDirectByUser')).toMatchObject([{ Longitude: expect.stringMatching(/^105\.44/) }])
  await photograph(app, '人像面')
  // One side is not enough: with the portrait side alone the app has to stay on the card screen.
  await app.tap('下一步')
  await expect(app.toast).toHaveText('需要身份证正反面均已识别成功！')
  await photograph(app, '国徽面')

  // The comparisons use up these outcomes in order. The first round finds no face, the second
  // scores 41 and is turned down, and the third, for which nothing is left in the list, succeeds
  // with the 93.5 that is registered below.
  papers.likenesses = ['no face', 41]
  await app.tap('下一步')
  await expect(app.toast).toHaveText('人脸对比不通过！pic not has face!', A_ROUND)
  await expect(app.toast).toHaveText('人脸与证件照片不符，请重新拍摄', A_ROUND)
  await expect(app.toast).toHaveText('入住成功', A_ROUND)
  expect([await app.result(), room.GetState]).toEqual([true, '1'])
  // String keys keep their order of insertion, so the last two uploads are taken as front and
  // back. The variables bear the names of the request's fields, which lets the expectation below
  // use them in shorthand.
  const [CertFront, CertBack] = Object.keys(uploads).slice(-2)
  expect(sent('BookBusiness')[1]).toMatchObject({
    Similarity: '93.5',
    UserName: '林小满',
    Telephone: READY.phone,
    CertFront,
    CertBack,
  })
  // Polled, because the camera may be released a moment after the result is there.
  await expect.poll(camera.inUse).toEqual([])
})

test("only a guest's card will do, however its X is written", async ({ app, page }) => {
  await fakeCamera(page)
  const order = tonight()
  // Lower-case x and a trailing blank, where the card read further down has a capital X and no
  // blank: the two must still count as the same number.
  order.OrderDetailList[0]!.CertNo = '51050219920315042x '
  await arrive(app, order)
  papers.front.公民身份号码 = '510502199008120412'
  await photograph(app, '人像面')
  await photograph(app, '国徽面')
  await app.tap('下一步')
  await expect(app.toast).toHaveText('该身份证信息在入住人信息里不存在！')

  // The portrait side alone is photographed again; the other side keeps its recognition.
  papers.front.公民身份号码 = '51050219920315042X'
  await photograph(app, '人像面')
  await app.field('联系电话').tap()
  // With the telephone number missing, the app stops at the next check. That complaint shows that
  // the card number itself has now been accepted.
  await app.tap('清除')
  await app.tap('下一步')
  await expect(app.toast).toHaveText('联系电话不能为空！')
})

test("the account's name and number are shown, but do not count as read", async ({ app }) => {
  const { CertNo } = tonight().OrderDetailList[0]!
  Object.assign(users[0]!.profile, STORED, { sm_ui_FactName: '林小满', sm_ui_CertNo: CertNo })
  // One body serves both sides. As a front it fails for want of a portrait, as a back it passes
  // with its date of issue, hence a single 识别成功 below.
  const withoutPortrait = JSON.stringify({
    image_status: 'normal',
    words_result: { 姓名: { words: '林小满' }, 公民身份号码: { words: CertNo }, 签发日期: { words: '20200512' } },
  })
  // Queued twice, once for each side. As the bodies are equal, it does not matter which side is
  // read first.
  next('idcard', { body: withoutPortrait })
  next('idcard', { body: withoutPortrait })
  await arrive(app, tonight())
  await expect(app.toast).toHaveText('身份证正面验证失败，请重新拍摄！')
  await expect(app.text('识别成功')).toHaveCount(1)
  // The number is on the screen although the front was not recognised, and the next tap shows that
  // this does not let the guest pass.
  await expect(app.text(CertNo!)).toBeVisible()
  await app.tap('下一步')
  await expect(app.toast).toHaveText('需要身份证正反面均已识别成功！')
})

test('a failed upload leads back to the card, and a registration whose reply is lost is not repeated', async ({
  app,
  page,
}) => {
  test.slow()
  await fakeCamera(page)
  // The code reports success but the data are empty, which the app has to treat as a failed
  // upload.
  next('ApiHandler.ashx', { body: '{"resultcode":"200","data":[]}' })
  await goOnWithStoredCard(app)
  await expect(app.toast).toHaveText('上传失败！', A_ROUND)
  await expect(app.text('识别成功')).toHaveCount(2)

  // The service carries out the registration and only its reply goes missing, so the app has to
  // find out for itself that the guest is in.
  next('BookBusiness', { lose: true })
  await app.tap('下一步')
  expect(await app.result()).toBe(true)
  // Matching against an array also fixes its length: exactly one registration was sent.
  expect(sent('BookBusiness')).toMatchObject([{ CertFront: STORED.cert_image_front, CertBack: STORED.cert_image_back }])
  // The failed upload stored nothing and the stored card pictures are not uploaded again, so the
  // second round leaves a single file.
  expect(Object.keys(uploads)).toHaveLength(1)
})

test.describe('a guest whose check-in was registered, but neither answered nor found', () => {
  test.beforeEach(async ({ app, page }) => {
    test.slow()
    await fakeCamera(page)
    // Both mishaps are needed: the lost reply leaves the outcome open, and the refused lookup
    // keeps the app from learning it from the order.
    next('BookBusiness', { lose: true })
    next('UserOrder/Select', { refuse: '系统繁忙' })
    await goOnWithStoredCard(app)
    await expect(app.toast).toHaveText(UNANSWERED, A_ROUND)
    await expect(app.text('识别成功')).toHaveCount(2)
  })

  test('is through with the next try, which is refused', async ({ app }) => {
    await app.tap('下一步')
    await expect(app.toast).toHaveText('入住成功', A_ROUND)
    // Two requests: the one whose reply was lost, and this one, which is refused and yet ends in
    // success because the guest is already registered.
    expect([await app.result(), sent('BookBusiness').length]).toEqual([true, 2])
  })

  test('finds the room taken on leaving', async ({ app }) => {
    await app.tap('返回')
    // 续住 in place of 一键入住 shows that the order was loaded anew on leaving.
    await expect(app.button('续住')).toBeVisible()
  })
})

test('who leaves the camera before the photo sends nothing', async ({ app, page }) => {
  const camera = await fakeCamera(page)
  // Installed before the app sets its timers, so that they obey `runFor` below.
  await page.clock.install()
  await goOnWithStoredCard(app)
  await expect(app.top.locator('video.live')).toBeVisible()
  await app.tap('返回')
  await expect.poll(camera.inUse).toEqual([])
  // Six seconds are longer than a round of five, so a photo still scheduled would be taken and
  // compared by now.
  await page.clock.runFor(6000)
  await expect(app.button('下一步')).toBeVisible()
  expect(sent('match')).toEqual([])
})

test('checking in is offered on the day of arrival only, and until the cut-off', async ({ app }) => {
  await openOrder(app, orderNamed(PAID_STAY))
  // An array demands exactly these buttons, so 一键入住 must be absent.
  await expect(app.top.getByRole('listitem').getByRole('button')).toHaveText(['健康码'])

  // The start of the day as cut-off has passed at whatever hour the test runs.
  tonight().tradeInfo!.OpenTime = '00:00:00'
  await openOrder(app, tonight())
  await expect(app.button('一键入住')).toBeDisabled()
  await expect(app.top.getByRole('listitem')).toContainText('自助入住截止00:00:00')
})
