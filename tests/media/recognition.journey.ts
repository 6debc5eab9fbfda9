/*
 * Checks the way from a photo to a recognised document: what picture is sent, and what the user is
 * told when recognition fails. The first test picks a file and looks at the picture in the
 * recorded request; the others photograph with a fake camera, which is set up before the screen
 * opens.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { papers } from '../../sandbox/ocr'
import { fakeCamera } from '../support/camera'
import { aPhoto, lookAt, pickFile } from '../support/files'
import { expect, test } from '../support/test'

test.use({ permissions: ['camera'] })

test('an ID card reaches the cloud shrunk and unturned', async ({ app, page }) => {
  await app.open('IdCardPage', {}, { user: true })
  const photo = await aPhoto(page, { width: 2400, height: 1800 })
  await app.button('拍摄/上传人像面').tap()
  await pickFile(page, photo, () => app.tap('从相册选择图片'))
  await expect(app.text('周远山')).toBeVisible()
  const picture = await lookAt(page, `data:image/jpeg;base64,${sent('v1/idcard')[0]!.image}`)
  // Both sides shrink by the same factor, 1920 / 2400 = 0.8, so 1800 becomes 1440. The corners
  // keep the order of a photo that was not turned.
  expect(picture).toEqual({ width: 1920, height: 1440, corners: ['r', 'b', 'r', 'b'] })
})

// The faults are wrapped in functions because this table is built while the tests are being
// declared; each must take effect inside its own test.
for (const [what, arrange, button, message] of [
  ['an unreadable passport', () => (papers.readable = false), '识别护照', '护照验证失败，请重新拍摄！'],
  ['a refused token', () => next('2.0/token', { status: 401 }), '识别身份证', '请求失败'],
  ['a lost connection', () => next('v1/passport', { drop: true }), '识别护照', '请求失败'],
] as const)
  test(`${what} is told as such and leaves the form as it is`, async ({ app, page }) => {
    await fakeCamera(page)
    await app.open('AddTheVisitorsPage', {}, { user: true })
    arrange()
    await app.tap(button)
    await app.button('拍照').tap()
    await expect(app.toast).toHaveText(message)
    await expect(app.button(button)).toBeEnabled()
    await expect(app.field('中文姓名')).toHaveValue('')
  })
