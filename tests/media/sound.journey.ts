import { uploads } from '../../sandbox/files'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { expect, test } from '../support/test'
import { exposeSpeaker } from '../support/voice'

test.describe('with the microphone allowed', () => {
  test.use({ permissions: ['microphone'] })

  let inUse: () => Promise<string[]>
  test.beforeEach(async ({ app, page }) => {
    inUse = (await fakeCamera(page)).inUse
    await exposeSpeaker(page)
    await app.open('MediaBench')
  })

  async function speak(app: App, milliseconds: number) {
    await app.tap('录音')
    await expect.poll(inUse).toEqual(['audio'])
    // The wait is the note's length.
    await app.page.waitForTimeout(milliseconds)
    await app.tap('停止')
    await expect.poll(inUse).toEqual([])
  }

  test('notes are recorded, and play one at a time until their end or their screen’s', async ({ app, page }) => {
    await speak(app, 1500)
    await speak(app, 1500)
    await app.tap('播放2')
    await expect(app.button('暂停2')).toBeVisible()
    await expect(app.button('播放2')).toBeVisible()
    expect(new Set(Object.values(uploads).map(({ name }) => name)).size).toBe(2)

    await page.evaluate('speaker.loop = true')
    await app.tap('播放1')
    await app.tap('暂停1')
    expect(await page.evaluate('speaker.paused')).toBe(true)
    await app.tap('播放1')
    await app.tap('播放2')
    await expect(app.button('播放1')).toBeVisible()
    await expect.poll(() => page.evaluate('speaker.currentTime')).toBeGreaterThan(0)
    await expect(app.button('暂停2')).toBeVisible()
    await app.tap('返回')
    await expect.poll(() => page.evaluate('speaker.paused')).toBe(true)
  })

  test('a note that is gone from the server says so', async ({ app }) => {
    await speak(app, 1100)
    await expect(app.button('播放1')).toBeVisible()
    delete uploads[Object.keys(uploads)[0]!]
    await app.tap('播放1')
    await expect(app.toast).toHaveText('音频播放失败')
    await expect(app.button('播放1')).toBeVisible()
  })

  test('a release before the start is through leaves nothing recording', async ({ app }) => {
    await app.tap('轻点')
    await expect(app.field('answer')).toHaveText('0 s')
    expect(await inUse()).toEqual([])
  })

  test('a closing screen lets go of the microphone and sends nothing', async ({ app }) => {
    await app.tap('录音')
    await expect.poll(inUse).toEqual(['audio'])
    await app.tap('返回')
    await expect.poll(inUse).toEqual([])
    expect(uploads).toEqual({})
  })

  test('a recording ends by itself after five minutes', async ({ app, page }) => {
    await page.clock.install()
    await app.tap('录音')
    await expect.poll(inUse).toEqual(['audio'])
    await page.clock.fastForward('05:00')
    await expect(app.field('answer')).toHaveText(/^3\d\d s$/)
    expect(await inUse()).toEqual([])
  })

  test('nothing is recorded when the finger lifted for the permission question', async ({ app, page }) => {
    await page.evaluate('void (navigator.permissions.query = async () => ({ state: "prompt" }))')
    await app.tap('轻点')
    await expect(app.field('answer')).toHaveText('none')
    expect(await inUse()).toEqual([])
  })
})

test('without the permission the user is told', async ({ app }) => {
  await app.open('MediaBench')
  await app.tap('录音')
  await expect(app.toast).toHaveText('无法录音，请在设置中允许使用麦克风')
})
