/*
 * Holds codes before a fake camera and checks what the scanner makes of them, and when the camera
 * is running. `camera.inUse` lists the kinds of track in use, so an empty list means that the
 * device was released. Both the start and the release take a moment and are therefore polled.
 */
import { fakeCamera } from '../support/camera'
import { setHidden } from '../support/fingers'
import { expect, test } from '../support/test'

test.describe('with the camera allowed', () => {
  test.use({ permissions: ['camera', 'microphone'] })

  test('a code that the app drew is read back, and the camera is let go', async ({ app, page }) => {
    const camera = await fakeCamera(page)
    await app.open('AreaQRPage', { title: '入园码', code: '订单 20261226' })
    // The picture's own source is kept and later drawn into the camera's view, so the app's writer
    // and reader of codes are tested against each other.
    const drawn = await app.top.getByAltText('二维码').getAttribute('src')
    await app.start()
    await app.tap('扫一扫')
    // Only video is in use although the microphone is allowed too: scanning must not open it.
    await expect.poll(camera.inUse).toEqual(['video'])
    camera.show(`<image href="${drawn}" x="240" y="660" width="600" height="600"/>`)
    await expect(app.text('扫描结果')).toBeVisible()
    await expect(app.text('订单 20261226')).toBeVisible()
    await expect.poll(camera.inUse).toEqual([])
  })

  test('a web link opens as a page, any other scheme is only shown', async ({ app, page, site }) => {
    const camera = await fakeCamera(page)
    await app.start()
    // The code is in view before the scanner opens. Its text looks like an address, but without a
    // web scheme it must end up as plain text on the result screen.
    camera.showCode('javascript:alert(1)')
    await app.tap('扫一扫')
    await expect(app.text('javascript:alert(1)')).toBeVisible()
    await app.tap('确定')

    camera.showCode(new URL('/favicon.svg', site).href)
    await app.tap('扫一扫')
    await expect(app.top.locator('iframe')).toHaveAttribute('src', /favicon\.svg$/)
  })

  test('the camera rests while the app is in the background', async ({ app, page }) => {
    const camera = await fakeCamera(page)
    await app.open('ScanPage')
    await expect.poll(camera.inUse).toEqual(['video'])
    await setHidden(app, true)
    await expect.poll(camera.inUse).toEqual([])
    // The code appears while the camera is off, so it can be read only if the camera starts again
    // on return.
    camera.showCode('回来了')
    await setHidden(app, false)
    expect(await app.result()).toBe('回来了')
  })

  test('the camera rests while its screen is covered', async ({ app, page }) => {
    const camera = await fakeCamera(page)
    await app.open('ScanPage')
    await expect.poll(camera.inUse).toEqual(['video'])
    // Another screen is laid over the scanner, which stays open beneath it and has to resume once
    // it is uncovered.
    await page.evaluate('workbench.open({ name: "FeedbackPage" })')
    await expect.poll(camera.inUse).toEqual([])
    await app.tap('返回')
    await expect.poll(camera.inUse).toEqual(['video'])
  })
})

test('without the permission the scanner says so, and works once it is given', async ({ app, page, context }) => {
  const camera = await fakeCamera(page)
  camera.showCode('可以了')
  await app.open('ScanPage')
  await expect(app.text('无法使用相机，请在设置中允许访问相机')).toBeVisible()
  // The permission arrives while the scanner is showing its message, so 重试 has to ask for the
  // camera again on the same screen.
  await context.grantPermissions(['camera'])
  await app.tap('重试')
  expect(await app.result()).toBe('可以了')
})
