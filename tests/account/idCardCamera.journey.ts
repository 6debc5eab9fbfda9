/*
 * Checks the ID card camera against a drawn picture: what part of it the photo holds, that the
 * camera is let go afterwards, and what the screen shows without permission. fakeCamera is set up
 * before the page opens, and inUse tells which kinds of track are running.
 */
import { fakeCamera } from '../support/camera'
import { lookAt } from '../support/files'
import { expect, test } from '../support/test'

test.describe('with the camera allowed', () => {
  test.use({ permissions: ['camera', 'microphone'] })

  test('the photo is upright and holds exactly what lay in the frame', async ({ app, page }) => {
    const camera = await fakeCamera(page)
    // The camera has three pixels for each of the screen's, so this card just fills the frame of 320 × 202.
    const corners = ['#f00', '#0f0', '#00f', '#ff0'].map(
      (fill, at) =>
        `<rect x="${at % 2 ? 1010 : 60}" y="${at < 2 ? 657 : 1253}" width="10" height="10" fill="${fill}"/>`,
    )
    camera.show(corners.join(''))
    await app.open('MyCameraPage', { paper: 'front' })
    await expect(app.button('拍照')).toBeEnabled()
    // The microphone is permitted too, but only the camera may be in use.
    expect(await camera.inUse()).toEqual(['video'])
    await app.tap('拍照')

    const photo = await lookAt(page, await page.evaluate<string>('workbench.result.then(URL.createObjectURL)'))
    // The squares span 60 to 1020 across and 657 to 1263 down, which is 960 × 606, or three times
    // 320 × 202. Their colours in the corners show that nothing is turned, mirrored or cut off; rg
    // is the yellow one.
    expect(photo).toEqual({ width: 960, height: 606, corners: ['r', 'g', 'b', 'rg'] })
    await expect.poll(camera.inUse).toEqual([])
  })

  test('leaving gives no photo and lets the camera go', async ({ app, page }) => {
    const camera = await fakeCamera(page)
    await app.open('MyCameraPage', { paper: 'back' })
    await expect(app.text('请将身份证国徽面放入框内')).toBeVisible()
    await expect.poll(camera.inUse).toEqual(['video'])
    await app.back()
    expect(await app.result()).toBeUndefined()
    await expect.poll(camera.inUse).toEqual([])
  })
})

test('without the permission the button is off and the screen says why', async ({ app }) => {
  await app.open('MyCameraPage', { paper: 'front' })
  await expect(app.text('无法使用相机，请在设置中允许访问相机')).toBeVisible()
  await expect(app.button('拍照')).toBeDisabled()
})
