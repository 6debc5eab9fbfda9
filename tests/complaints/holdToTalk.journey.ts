/*
 * Tests the button that records while it is held, against a fake microphone. Each test presses
 * through holdToTalk, lets keepTalking run until there is something to send, and then ends the
 * press in its own way. Whatever the ending, inUse must come back empty, since otherwise the
 * browser would go on recording.
 */
import { uploads } from '../../sandbox/files'
import { next, sent } from '../../sandbox/kit/controls'
import { fakeCamera } from '../support/camera'
import { expect, test } from '../support/test'
import { exposeSpeaker, holdToTalk, keepTalking } from '../support/voice'

test.use({ permissions: ['microphone'] })

const UPLOAD = 'OSSFile/PostToQingluoyi'

/**
 * Set anew before each test, because it belongs to that test's page; it lists the devices still
 * open.
 */
let inUse: () => Promise<string[]>
test.beforeEach(async ({ app, page }) => {
  inUse = (await fakeCamera(page)).inUse
  await exposeSpeaker(page)
  await app.open('ComplaintsPage', { id: '1001' }, { user: true })
})

for (const by of ['finger', 'mouse'] as const)
  test(`sliding the ${by} up cancels a note, and sliding back sends it after all`, async ({ app }) => {
    // Both rounds run on the same form. The first leaves nothing behind, so the single note and
    // the single upload counted at the end belong to the second.
    for (const comesBack of [false, true]) {
      const press = await holdToTalk(app, by)
      await expect(app.button('松开 结束')).toBeVisible()
      await keepTalking(app, inUse)
      // The limit for cancelling lies between the two distances: 210 is beyond it, and 190 is back
      // inside.
      await press.slideUp(210)
      await expect(app.text('松开手指，取消发送')).toBeVisible()
      if (comesBack) {
        await press.slideUp(190)
        await expect(app.text('手指上滑，取消发送')).toBeVisible()
      }
      await press.lift()
      await expect.poll(inUse).toEqual([])
    }
    await expect(app.toast).toHaveText('上传成功')
    await expect(app.button(/播放音频/)).toHaveCount(1)
    expect(sent(UPLOAD)).toHaveLength(1)
  })

test('a release before the recorder has started leaves nothing recording', async ({ app, page }) => {
  // Makes getUserMedia wait until startMicrophone is called. The bind is needed because the
  // browser's method throws when called without its object.
  await page.evaluate(`{
    const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices)
    const started = new Promise((start) => (window.startMicrophone = start))
    navigator.mediaDevices.getUserMedia = (wishes) => started.then(() => open(wishes))
  }`)
  const finger = await holdToTalk(app)
  // The clock on screen has moved on, so the press was not a short one; the note is still too
  // short, as nothing was recorded during it.
  await expect(app.top.getByRole('timer')).not.toHaveText('00:00')
  await finger.lift()
  await expect(app.button('按住 说话')).toBeVisible()
  await page.evaluate('startMicrophone()')

  await expect(app.toast).toHaveText('说话时间过短！')
  expect(await inUse()).toEqual([])
  expect(sent(UPLOAD)).toEqual([])
})

for (const [what, script] of [
  ['a call', 'dispatchEvent(new Event("blur"))'],
  ['the back key', 'history.back()'],
] as const)
  test(`${what} closes the microphone under the finger`, async ({ app, page }) => {
    // The finger is never lifted here, so only the script can have ended the recording.
    await holdToTalk(app)
    await keepTalking(app, inUse)
    await page.evaluate(script)
    await expect.poll(inUse).toEqual([])
    await expect(page.getByRole('timer')).toBeHidden()
    await expect(app.button(/播放音频/)).toHaveCount(0)
    expect(sent(UPLOAD)).toEqual([])
  })

test('a note whose upload failed can be heard and sent again', async ({ app, page }) => {
  // A looping note plays until something stops it, so paused being true further down can only come
  // from the deletion.
  await page.evaluate('speaker.loop = true')
  next(UPLOAD, { drop: true })
  const finger = await holdToTalk(app)
  await keepTalking(app, inUse)
  await finger.lift()
  await app.tap('播放音频1')
  await expect.poll(() => page.evaluate('speaker.currentTime')).toBeGreaterThan(0)
  await app.tap('上传失败，点击重试')
  await expect(app.toast).toHaveText('上传成功')
  expect(Object.values(uploads)[0]!.size).toBeGreaterThan(0)

  await app.tap('删除音频1')
  expect(await page.evaluate('speaker.paused')).toBe(true)
  // With its only note deleted the form counts as empty again.
  await app.tap('提交')
  await expect(app.toast).toHaveText('投诉不能为空！')
})
