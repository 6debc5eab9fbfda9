/*
 * Records voice notes on the complaint form and plays them, watching both the microphone and the
 * page's `speaker`. The fakes have to be in place before the form opens, which is why `beforeEach`
 * installs them first. `speak` makes one whole note; tests that need the finger to stay down, or
 * to lift early, call `holdToTalk` themselves.
 */
import { uploads } from '../../sandbox/files'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { expect, test } from '../support/test'
import { exposeSpeaker, holdToTalk, keepTalking } from '../support/voice'

const openForm = (app: App) => app.open('ComplaintsPage', { id: '1001' }, { user: true })

test.describe('with the microphone allowed', () => {
  test.use({ permissions: ['microphone'] })

  // Filled anew by `beforeEach`, since every test has its own page.
  let inUse: () => Promise<string[]>
  test.beforeEach(async ({ app, page }) => {
    inUse = (await fakeCamera(page)).inUse
    await exposeSpeaker(page)
    await openForm(app)
  })

  async function speak(app: App) {
    const finger = await holdToTalk(app)
    await keepTalking(app, inUse)
    await finger.lift()
    // Waiting for the microphone to be released keeps a second recording from overlapping the
    // first.
    await expect.poll(inUse).toEqual([])
  }

  test('notes are recorded, and play one at a time until their end or their screen’s', async ({ app, page }) => {
    await speak(app)
    await expect(app.button('播放音频1')).toBeVisible()
    await speak(app)
    await app.tap('播放音频2')
    await expect(app.button('暂停音频2')).toBeVisible()
    // Nothing is tapped in between: the button changes back because the note has reached its end.
    await expect(app.button('播放音频2')).toBeVisible()
    // Two notes need two file names, so a set of names shrinks to 1 if they share one.
    await expect.poll(() => new Set(Object.values(uploads).map(({ name }) => name)).size).toBe(2)

    // With looping on, a note never ends by itself. Any stop from here on is caused by a tap, by
    // the other note or by leaving the screen.
    await page.evaluate('speaker.loop = true')
    await app.tap('播放音频1')
    await app.tap('暂停音频1')
    expect(await page.evaluate('speaker.paused')).toBe(true)
    await app.tap('播放音频1')
    await app.tap('播放音频2')
    await expect(app.button('播放音频1')).toBeVisible()
    // A position above 0 shows that the second note really plays and that its button has not
    // merely changed.
    await expect.poll(() => page.evaluate('speaker.currentTime')).toBeGreaterThan(0)
    await expect(app.button('暂停音频2')).toBeVisible()
    await app.tap('返回')
    await expect.poll(() => page.evaluate('speaker.paused')).toBe(true)
  })

  test('a recording ends by itself after five minutes', async ({ app, page }) => {
    // The clock has to be replaced before the recording starts, or its timer would run in real
    // time.
    await page.clock.install()
    await holdToTalk(app)
    await keepTalking(app, inUse)
    await page.clock.fastForward('05:00')
    // Five minutes are 300 seconds; the pattern takes 300 to 399, as some time passes before the
    // jump.
    await expect(app.button('播放音频1')).toHaveText(/^3\d\d″$/)
    expect(await inUse()).toEqual([])
  })

  test('nothing is recorded when the finger lifted for the permission question', async ({ app, page }) => {
    // Makes the browser seem not to have asked yet, and holds back every request for the
    // microphone until `allow` is called. `opened` counts the requests, so the test can lift the
    // finger between the question and the answer.
    await page.evaluate(`{
      navigator.permissions.query = async () => ({ state: 'prompt' })
      const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices)
      const allowed = new Promise((allow) => (window.allow = allow))
      window.opened = 0
      navigator.mediaDevices.getUserMedia = (wishes) => (opened++, allowed.then(() => open(wishes)))
    }`)
    const finger = await holdToTalk(app)
    await expect.poll(() => page.evaluate('opened')).toBe(1)
    await finger.lift()
    await page.evaluate('allow()')
    // The microphone still opens once it is allowed, although nobody is talking any more, so its
    // track has to be ended at once.
    await page.waitForFunction('openedTracks[0]?.readyState === "ended"')
    expect(await page.evaluate('opened')).toBe(1)
    await expect(app.toast).toHaveCount(0)
  })
})

test('without the permission the user is told', async ({ app }) => {
  await openForm(app)
  await holdToTalk(app)
  await expect(app.toast).toHaveText('无法录音，请在设置中允许使用麦克风')
})

test('a note that is gone from the server says so', async ({ app }) => {
  const complaint = { ImageArray: [], VideoArray: [], VoiceArray: ['/sandbox/files/gone.m4a'] }
  await app.open('ComplaintsDateilsPage', { complaint })
  await app.tap('播放音频1')
  await expect(app.toast).toHaveText('音频播放失败')
  await expect(app.button('播放音频1')).toBeVisible()
})
