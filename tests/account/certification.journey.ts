/*
 * Certifies a user with photos of an ID card: each side is recognised on its own, and a submit
 * uploads the pictures before it sends the certification. The sandbox's papers hold what
 * recognition finds, so tests change them before the answer is due. photograph only hands in a
 * picture, while read also waits until it is recognised. Failures are arranged just before the
 * step they are meant for.
 */
import { uploads } from '../../sandbox/files'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { day } from '../../sandbox/kit/time'
import { papers } from '../../sandbox/ocr'
import { openDetails, orderNamed, PAID_STAY } from '../orders/support'
import { openMine } from '../support/account'
import type { App } from '../support/App'
import { aPhoto, lookAt, pickFile } from '../support/files'
import { expect, test, UNANSWERED } from '../support/test'

const OCR = 'ocr/v1/idcard'
const CERTIFY = 'UseFaceStore/UploadCertFeature'
const [FRONT, BACK] = ['人像面', '国徽面']

const area = (app: App, side: string) => app.top.getByRole('region', { name: side })
const openPage = (app: App) => app.open('IdCardPage', {}, { user: true })

async function photograph(app: App, side: string, photo = {}) {
  await app.button(`拍摄/上传${side}`).tap()
  // The picture is ready before the tap that asks for it, which pickFile is given as its last
  // argument.
  await pickFile(app.page, await aPhoto(app.page, photo), () => app.tap('拍照'))
}

async function read(app: App, side: string, photo = {}) {
  await photograph(app, side, photo)
  await expect(area(app, side)).toHaveText('识别成功')
}

async function submitAndSee(app: App, message: string) {
  await app.tap('提交')
  await expect(app.toast).toHaveText(message)
}

const expectIncomplete = (app: App) => submitAndSee(app, '需要身份证正反面均已识别成功！')

test('a user certifies with both sides of the ID card, and stays certified', async ({ app, page }) => {
  await app.start({ user: true })
  await openMine(app, '实名认证')
  await expect(app.text('请通过拍照识别')).toHaveCount(2)
  // Grain compresses badly, so this picture makes a large file, while the upload may have at most
  // 2,097,152 bytes, which is 2 MiB. The small back picture has to keep its width of 500.
  await read(app, FRONT, { width: 3000, height: 2000, grainy: true })
  await expect(app.text('周远山')).toBeVisible()
  await expect(app.text('510502199003071236')).toBeVisible()
  await expectIncomplete(app)
  await read(app, BACK, { width: 500 })
  await submitAndSee(app, '实名认证成功')
  await expect(app.text('已认证')).toBeVisible()

  // The two image names are set apart to look up their uploads. The other fields are compared as a
  // whole, so one more field with a value would fail.
  const { cert_image_front, cert_image_back, ...fields } = sent(CERTIFY)[0]!
  expect(fields).toEqual({
    token: expect.any(String),
    cert_id: '510502199003071236',
    name: '周远山',
    sex: '男',
    nation: '汉',
    born_date: '1990-03-07',
    address: papers.front.住址,
    head_image: '',
    organ_name: '泸州市公安局江阳区分局',
    is_forever: 0,
    get_date: '2020-05-12',
    expire_date: '2040-05-12',
  })
  expect(uploads[cert_image_front]!.size).toBeLessThanOrEqual(2_097_152)
  expect(await lookAt(page, cert_image_back)).toMatchObject({ width: 500 })

  orderNamed(PAID_STAY).OrderDetailList[0]!.UseDate = day()
  await app.tap('我的订单')
  await openDetails(app, PAID_STAY)
  await app.tap('一键入住')
  // Checking in takes over the earlier recognition: neither side is photographed again here.
  await expect(area(app, FRONT)).toHaveText('识别成功')
  await expect(area(app, BACK)).toHaveText('识别成功')

  await app.restart(true)
  await app.tab('我的').tap()
  await expect(app.text('已认证')).toBeVisible()
})

test('a card that is valid for ever is sent as such', async ({ app }) => {
  papers.back.失效日期 = '长期'
  await openPage(app)
  await read(app, BACK)
  await read(app, FRONT)
  await submitAndSee(app, '实名认证成功')
  // The expiry text 长期 is sent unchanged along with is_forever 1, where the dated card above gave
  // 0.
  expect(sent(CERTIFY)).toMatchObject([{ is_forever: 1, expire_date: '长期' }])
})

test('a new photo empties its side at once, and the late result of an earlier one is dropped', async ({
  app,
  page,
}) => {
  await openPage(app)
  await read(app, FRONT)
  await read(app, BACK)
  const release = hold(OCR)
  await photograph(app, FRONT)
  await expect(app.text('请通过拍照识别')).toHaveCount(2)
  await expectIncomplete(app)
  // Two requests come from the reads and the third is the held one. It has to be under way before
  // the next photo, or it would not be the earlier of the two.
  await expect.poll(() => sent(OCR)).toHaveLength(3)

  papers.front.姓名 = '林小满'
  await read(app, FRONT)
  papers.front.姓名 = '迟到者'
  // The wait is set up before the release, as the request could otherwise finish unnoticed.
  const late = page.waitForEvent('requestfinished', (request) => request.url().includes(OCR))
  release()
  await late
  await submitAndSee(app, '实名认证成功')
  // Had the held answer been taken over, another name than 林小满 would be sent.
  expect(sent(CERTIFY)).toMatchObject([{ name: '林小满' }])
})

for (const [what, side, arrange] of [
  ['a picture of no card', FRONT, () => (papers.readable = false)],
  ['a front without its number', FRONT, () => delete papers.front.公民身份号码],
  ['a back without its expiry date', BACK, () => (papers.back.失效日期 = '')],
] as const)
  test(`${what} certifies nobody`, async ({ app }) => {
    await openPage(app)
    // The other side is read while the papers are still in order, so only the side under test can
    // hold up the submit.
    await read(app, side === FRONT ? BACK : FRONT)
    arrange()
    await photograph(app, side)
    await expect(app.toast).toHaveText(`身份证${side === FRONT ? '正面' : '背面'}验证失败，请重新拍摄！`)
    await expectIncomplete(app)
    // An incomplete card is stopped before any picture is uploaded.
    expect(uploads).toEqual({})
  })

test("a file that is no picture gives its side's toast", async ({ app, page }) => {
  await openPage(app)
  await app.button(BACK).tap()
  // Name and type claim a JPEG, so only reading the content shows that it is none.
  const broken = { name: 'card.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('no picture') }
  await pickFile(page, broken, () => app.tap('从相册选择图片'))
  await expect(app.toast).toHaveText('身份证背面验证失败，请重新拍摄！')
})

test('with the services unreachable every step can be tried again, without a new photo', async ({ app }) => {
  await openPage(app)
  next(OCR, { drop: true })
  await photograph(app, FRONT)
  await app.tap('网络异常，点击重新识别')
  await expect(app.text('周远山')).toBeVisible()
  await read(app, BACK)

  // Each submit gets past the failure before it: an upload without an answer, an upload that names
  // one file for two pictures, a certification that fails with 503, one that is refused, and one
  // that succeeds.
  next('ApiHandler.ashx', { drop: true })
  await submitAndSee(app, '请求失败')
  next('ApiHandler.ashx', { body: '{"resultcode":"200","data":["only-one.jpg"]}' })
  await submitAndSee(app, '上传失败，请重试')
  // Neither failed upload may lead to a certification.
  expect(sent(CERTIFY)).toEqual([])
  next(CERTIFY, { status: 503 })
  await submitAndSee(app, UNANSWERED)
  next(CERTIFY, { refuse: '认证服务繁忙' })
  await submitAndSee(app, '认证服务繁忙')
  await submitAndSee(app, '实名认证成功')
  expect(await app.result()).toBe(true)
})
