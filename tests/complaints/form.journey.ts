/*
 * Follows a complaint from the form to the list and its details, with photos, videos and voice
 * notes attached. Files go to UPLOAD first and the complaint to BILL afterwards, carrying the
 * addresses that the uploads got. The tests therefore script failures and delays on the two paths
 * separately, and read the sandbox's complaints and uploads to see what really arrived. In
 * complaints the newest entry comes first, which is why index 0 is the one just filed.
 */
import { complaints } from '../../sandbox/complaints'
import { replyWith } from '../../sandbox/complaints/pastComplaints'
import { uploads } from '../../sandbox/files'
import { hold, next, sent } from '../../sandbox/kit/controls'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { aPhoto, aVideo, pickFile } from '../support/files'
import { expect, test } from '../support/test'
import { CLOUD_SEA } from '../support/tickets'
import { exposeSpeaker, holdToTalk, keepTalking } from '../support/voice'

test.use({ permissions: ['microphone'] })

const UPLOAD = 'OSSFile/PostToQingluoyi'
const BILL = 'api/CreateBill'
const RETRY = '上传失败，点击重试'

const openForm = (app: App) => app.open('ComplaintsPage', { id: CLOUD_SEA }, { user: true })
/**
 * uploads is keyed by the address that a complaint carries, so an address leads back to the name
 * of the file that was sent.
 */
const namesOf = (addresses: string[]) => addresses.map((address) => uploads[address]!.name)

async function addPhoto(app: App, name = 'photo.jpg') {
  await app.tap('选择图片')
  // The tap that opens the file chooser is passed as a function, which leaves its timing to
  // pickFile.
  await pickFile(app.page, { ...(await aPhoto(app.page)), name }, () => app.tap('从相册选择图片'))
}

test('a complaint with a photo and a voice note is filed at a spot, and found again', async ({ app, page }) => {
  const { inUse } = await fakeCamera(page)
  await exposeSpeaker(page)
  await app.start({ user: true })
  await app.tap('景区')
  await expect(app.screens).toHaveCount(2)
  await app.tap('翠岭云海风景区')
  await app.tap('投诉建议')

  await app.tap('提交')
  await expect(app.toast).toHaveText('投诉不能为空！')
  // The outer spaces and the line break are there on purpose: the request below must carry the
  // text unchanged.
  await app.fill({ 投诉内容: ' 栈道的木板断了\n请尽快修理 ' })
  await addPhoto(app)
  await expect(app.button('查看图片1')).toBeVisible()
  const finger = await holdToTalk(app)
  await keepTalking(app, inUse)
  await finger.lift()
  await expect(app.button('播放音频1')).toBeVisible()
  expect(await inUse()).toEqual([])
  await app.tap('提交')
  await expect(app.toast).toHaveText('投诉已提交，我们会尽快处理')
  // Comparing entries instead of the object also pins the order of the fields, and keeps token and
  // Token apart as two separate keys.
  expect(Object.entries(sent(BILL)[0]!)).toEqual([
    ['DataType', '1'],
    ['DataTypeId', CLOUD_SEA],
    ['Opinion', ' 栈道的木板断了\n请尽快修理 '],
    ['VideoArray', []],
    ['VoiceArray', [expect.stringMatching(/\.(m4a|webm)$/)]],
    ['ImageArray', [expect.stringMatching(/\.jpg$/)]],
    ['Source', '翠岭游方APP端'],
    ['token', expect.any(String)],
    ['Token', ''],
  ])

  await app.tap('投诉建议')
  await app.tap('我的投诉')
  // The s flag lets the pattern run across the line break inside the complaint's text.
  await expect(app.top.getByRole('listitem').first()).toHaveText(/栈道的木板断了.*未回复/s)
  await app.tap('返回')
  // The reply is written straight into the sandbox's record, so the list has to be opened anew to
  // show it.
  complaints[0]!.Reply = replyWith('木板已更换。')
  await app.tap('我的投诉')
  await app.button(/栈道的木板断了.*查看回复/).tap()
  await expect(app.text('木板已更换。')).toBeVisible()
  await expect(app.button('查看图片1').locator('img')).toHaveJSProperty('naturalWidth', 400)
  // Looping keeps a short note from ending before the pause button is tapped.
  await page.evaluate('speaker.loop = true')
  await app.tap('播放音频1')
  await expect.poll(() => page.evaluate('speaker.currentTime')).toBeGreaterThan(0)
  await app.tap('暂停音频1')
  await expect(app.button('播放音频1')).toBeVisible()
})

test('a video alone is a complaint: it goes up untouched, and plays from the details', async ({ app, page }) => {
  await openForm(app)
  const film = await aVideo(page)
  await app.tap('选择视频')
  const camera = await pickFile(page, film, () => app.tap('拍摄'))
  expect(await camera.element().getAttribute('capture')).toBe('environment')
  await expect(app.button('查看视频1').locator('img')).toHaveJSProperty('naturalWidth', 300)
  await app.tap('提交')
  await expect(app.screens).toHaveCount(1)
  // Comparing the bytes proves that the video was not converted on its way, unlike a photo, which
  // may be made smaller.
  expect(Buffer.from(await uploads[complaints[0]!.VideoArray[0]]!.arrayBuffer())).toEqual(film.buffer)

  await app.open('MyComplaintsPage', { id: CLOUD_SEA }, { user: true })
  await app.tap('[视频]')
  await app.tap('查看视频1')
  await app.tap('播放')
  await expect(app.top.locator('video')).toHaveJSProperty('ended', true)
})

test('on a slow line an upload shows how far it has come', async ({ app, page }) => {
  await openForm(app)
  await app.tap('选择视频')
  await expect(app.text('从相册选择视频')).toBeVisible()
  const line = await page.context().newCDPSession(page)
  await line.send('Network.enable')
  // Only the upload is slowed. Two million bytes at 50,000 a second take about 40 seconds, which
  // leaves ample time to see a percentage between 1 and 99. The content does not matter here, so
  // the film is all zeros.
  await line.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 0,
    downloadThroughput: -1,
    uploadThroughput: 50_000,
  })
  const film = { name: 'long.mp4', mimeType: 'video/mp4', buffer: Buffer.alloc(2_000_000) }
  await pickFile(page, film, () => app.tap('从相册选择视频'))
  await expect(app.top.getByRole('progressbar')).toHaveText(/^[1-9]\d?%/)
})

test('a failed upload keeps its file, and nothing is filed without it', async ({ app }) => {
  await openForm(app)
  await app.fill({ 投诉内容: '票价与公示不符' })
  // The drop is used up by the first photo, so the second one goes through while the first waits
  // for a retry.
  next(UPLOAD, { drop: true })
  await addPhoto(app, 'first.jpg')
  await expect(app.button(RETRY)).toBeVisible()
  await addPhoto(app, 'second.jpg')
  await expect(app.toast).toHaveText('上传成功')

  next(UPLOAD, { refuse: '存储空间不足' })
  await app.tap(RETRY)
  await expect(app.toast).toHaveText('存储空间不足')
  // Submitting tries the failed upload again by itself. When that fails too, the complaint must
  // not be sent, hence the empty list of BILL requests.
  next(UPLOAD, { status: 502 })
  await app.tap('提交')
  await expect(app.toast).toHaveText('附件上传失败，请重试或删除后提交')
  expect(sent(BILL)).toEqual([])

  // This time the upload succeeds and the complaint is dropped, so the last submit has only the
  // complaint left to send.
  next(BILL, { drop: true })
  await app.tap('提交')
  await expect(app.toast).toHaveText('请求失败')
  await app.tap('提交')
  await expect(app.screens).toHaveCount(1)
  expect(await app.result()).toBe(true)
  expect(complaints[0]!.Opinion).toBe('票价与公示不符')
  expect(namesOf(complaints[0]!.ImageArray)).toEqual(['first.jpg', 'second.jpg'])
  // Two stored files after all those attempts mean that an upload which succeeded is not repeated
  // when the complaint has to be sent again.
  expect(Object.keys(uploads)).toHaveLength(2)
})

test('a photo that is still being made smaller has its tile, and goes with the form', async ({ app, page }) => {
  await openForm(app)
  await app.fill({ 投诉内容: '栈道的木板断了' })
  const photo = await aPhoto(page, { width: 2000, height: 1500, grainy: true })
  // Parks the call that encodes the JPEG until finishJpeg is run, which holds the photo in its
  // shrinking stage. The block's braces keep toBlob from becoming a global of the page.
  await page.evaluate(`{
    const { toBlob } = HTMLCanvasElement.prototype
    HTMLCanvasElement.prototype.toBlob = function (...all) { window.finishJpeg = () => toBlob.apply(this, all) }
  }`)
  await app.tap('选择图片')
  await pickFile(page, photo, () => app.tap('从相册选择图片'))
  await page.waitForFunction('window.finishJpeg !== undefined')
  await expect(app.button('查看图片1')).toBeVisible()
  // Submitted while the encoding is still parked: the form has to wait for the smaller photo,
  // neither leaving it out nor sending the original.
  await app.tap('提交')
  await page.evaluate('finishJpeg()')

  await expect(app.screens).toHaveCount(1)
  expect(uploads[complaints[0]!.ImageArray[0]]!.size).toBeLessThan(photo.buffer.length)
})

test('submitting waits for an upload under way, but not for one that was removed', async ({ app }) => {
  await openForm(app)
  // Holds are taken by requests in the order they arrive. The first photo's request must therefore
  // be seen before the second photo is added, or the two releases could be swapped.
  const [releaseRemoved, releaseKept] = [hold(UPLOAD), hold(UPLOAD)]
  await addPhoto(app, 'removed.jpg')
  await expect.poll(() => sent(UPLOAD)).toHaveLength(1)
  await addPhoto(app, 'kept.jpg')
  // All bytes have gone out, but the replies are held, so both uploads are still under way at
  // 100%.
  await expect(app.top.getByRole('progressbar')).toHaveText(['100%', '100%'])
  await app.tap('删除图片1')
  await app.tap('提交')
  await expect(app.loading).toHaveText('上传中...')
  // The screen closes while the removed photo's reply is still held, which proves that nothing
  // waits for it. Its late arrival must not add it to the complaint.
  releaseKept()
  await expect(app.screens).toHaveCount(1)
  releaseRemoved()
  expect(namesOf(complaints[0]!.ImageArray)).toEqual(['kept.jpg'])
  expect(sent(UPLOAD)).toHaveLength(2)
})
