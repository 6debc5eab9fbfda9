/*
 * Adds pictures and videos to the complaint form and checks what reaches the sandbox's `uploads`,
 * which maps each file's path to the stored file. Each test starts on that form, opened by
 * `beforeEach`, and `add` takes the way through the tile and the source menu. Pixels are judged by
 * `lookAt`, which gives size and corner colours.
 */
import { uploads } from '../../sandbox/files'
import type { App } from '../support/App'
import { aPhoto, aVideo, lookAt, pickFile, type TestFile } from '../support/files'
import { expect, test } from '../support/test'

/**
 * The file chooser opens only through the tap on the source, so that tap is handed to `pickFile`
 * as a function. What comes back stands for the input used, from which a test can read attributes
 * such as `capture`.
 */
async function add(app: App, file: TestFile, tile = '选择图片', source = '从相册选择图片') {
  await app.tap(tile)
  return pickFile(app.page, file, () => app.tap(source))
}

/** Adds the note by which a camera says "turn this a quarter to the right". */
function heldUpright(photo: TestFile) {
  const exif = Buffer.from('ffe100224578696600004d4d002a00000008000101120003000000010006000000000000', 'hex')
  // The segment goes in behind the first two bytes, because a JPEG has to open with its start
  // marker. The pixels stay as they were; only the note asks for the turn.
  return { ...photo, buffer: Buffer.concat([photo.buffer.subarray(0, 2), exif, photo.buffer.subarray(2)]) }
}

test.beforeEach(({ app }) => app.open('ComplaintsPage', { id: '1001' }, { user: true }))

test('a small picture goes up untouched, a large one lighter and upright', async ({ app, page }) => {
  const small = await aPhoto(page)
  await add(app, small)
  await expect(app.toast).toHaveText('上传成功')
  const large = heldUpright(await aPhoto(page, { width: 1600, height: 1200, grainy: true }))
  const camera = await add(app, large, '选择图片', '拍照')
  expect(await camera.element().getAttribute('capture')).toBe('environment')
  // The toast of the first upload may still be showing, so the second is awaited by counting the
  // stored files.
  await expect.poll(() => Object.keys(uploads)).toHaveLength(2)

  // String keys keep the order of insertion, so the entries come in the order of upload.
  const [first, second] = Object.entries(uploads)
  expect(first![1].size).toBe(small.buffer.length)
  expect(second![1].size).toBeLessThan(large.buffer.length)
  // A quarter turn to the right makes 1600 by 1200 into 1200 by 1600. The red left side moves to
  // the top and the blue right side to the bottom, which turns r, b, r, b into r, r, b, b.
  expect(await lookAt(page, second![0])).toEqual({ width: 1200, height: 1600, corners: ['r', 'r', 'b', 'b'] })

  await app.tap('删除图片1')
  await expect(app.button(/查看图片/)).toHaveCount(1)
  // The remaining picture moves up to number 1; its height of 1600 tells that the large one was
  // kept.
  await expect(app.button('查看图片1').locator('img')).toHaveJSProperty('naturalHeight', 1600)
  await app.tap('查看图片1')
  await expect(app.screens).toHaveCount(3)
})

for (const [name, mimeType, message] of [
  ['IMG_1.HEIC', 'image/heic', '暂不支持HEIC格式，请选择JPG或PNG图片'],
  ['broken.jpg', 'image/jpeg', '无法读取该图片，请重新选择'],
] as const)
  test(`${name} is refused in words`, async ({ app }) => {
    // Both files hold the same few letters, so the two messages can differ only because of name
    // and type. The second passes for a JPEG until it is decoded.
    await add(app, { name, mimeType, buffer: Buffer.from('no picture') })
    await expect(app.toast).toHaveText(message)
    await expect(app.button(/查看图片/)).toHaveCount(0)
    expect(uploads).toEqual({})
  })

test('a video gets its first picture, waits for a tap, and can be played again after its end', async ({
  app,
  page,
}) => {
  await add(app, await aVideo(page), '选择视频', '从相册选择视频')
  const still = await app.button('查看视频1').locator('img').getAttribute('src')
  expect(await lookAt(page, still!)).toEqual({ width: 300, height: 169, corners: ['g', 'g', 'g', 'g'] })

  await app.tap('查看视频1')
  const video = app.top.locator('.stage video')
  await expect(app.button('播放')).toBeVisible()
  await expect(video).toHaveJSProperty('paused', true)
  // Every end adds a word to the title, which therefore counts them: the second round passes only
  // if the video has run to its end again.
  await video.evaluate((it: HTMLElement) => it.addEventListener('ended', () => (it.title += 'end ')))
  for (const ends of ['end ', 'end end ']) {
    await app.tap('播放')
    await expect(video).toHaveAttribute('title', ends)
  }

  await app.tap('返回')
  await app.tap('删除视频1')
  // Deleting the video must also give up its still, whose address can no longer be read.
  await expect(lookAt(page, still!)).rejects.toThrow()
})

test('a video that cannot be loaded can be tried again', async ({ app, page }) => {
  const { buffer, name } = await aVideo(page)
  await app.open('VideoApp', { url: '/sandbox/files/late.webm' })
  await expect(app.text('视频加载失败')).toBeVisible()
  // The file appears under the very path that failed, so the retry has to load it anew.
  uploads['/sandbox/files/late.webm'] = new File([new Uint8Array(buffer)], name, { type: 'video/webm' })
  await app.tap('重试')
  await expect(app.button('播放')).toBeVisible()
})
