/*
 * Plays the audio and video guide of a scenic stop with real media elements. The tests press the
 * visible controls, drag the progress bars, and compare the timer with the state of the element
 * itself. A drag is split in two, because the state under a resting finger differs from the state
 * after lifting; seek joins both halves. The remaining tests cover media that fail to load and the
 * cleaning of the introduction.
 */
import type { Locator } from '@playwright/test'
import { stopsOf } from '../../sandbox/guides/stops'
import { scenicSpots } from '../../sandbox/region/places'
import type { App } from '../support/App'
import { atRest, moveFingers } from '../support/fingers'
import { expect, test } from '../support/test'

/**
 * Opens the first stop of the first spot directly. The changes are laid over its fields, so a test
 * can empty or replace a single one.
 */
const openStop = (app: App, changes = {}) =>
  app.open('ScenicSpotPage', { spot: { ...stopsOf(scenicSpots[0]!)[0], ...changes } })

const clock = (app: App) => app.top.getByRole('timer')
const isPaused = (media: Locator) => media.evaluate((element: HTMLMediaElement) => element.paused)
const secondOf = (media: Locator) => media.evaluate((element: HTMLMediaElement) => Math.floor(element.currentTime))

/** Drags a bar to a share of its length. The finger stays down until the answer is called. */
async function drag(app: App, label: string, share: number) {
  // The bar is measured once, so it has to be at rest. The finger starts 5 pixels inside its left
  // end, and a share above 1 ends beyond the right one.
  await atRest(app)
  const { x, y, width } = (await app.field(label).boundingBox())!
  return moveFingers(app, [
    [x + 5, y + 20],
    [x + width * share, y + 20],
  ])
}

async function seek(app: App, label: string, share: number) {
  const lift = await drag(app, label, share)
  await lift()
}

test.describe('with the position allowed', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 28.8213, longitude: 105.3486 } })

  test('a commentary is played, sought and left', async ({ app }) => {
    await app.start()
    await app.tap('景区')
    await app.top.locator('.scenic-row', { hasText: '翠岭云海风景区' }).tap()
    await app.tap('语音导览')
    await expect(app.button(/观云台/)).toHaveText(/^观云台距离：1\.\d+km$/)
    await expect(app.button(/迎客门/).locator('svg')).toBeVisible()
    await expect(app.button(/听涛竹径/).locator('svg')).toHaveCount(0)

    await app.button(/观云台/).tap()
    await expect(clock(app)).toHaveText('00:00/01:15')
    await app.tap('播放讲解')
    await expect(clock(app)).toHaveText(/^00:0[1-9]/)

    const audio = app.top.locator('audio')
    // 0.41 of 75 seconds is 30.75, shown as 00:30. The sound pauses under the finger and goes on
    // from there when it lifts.
    const lift = await drag(app, '讲解进度', 0.41)
    await expect(clock(app)).toHaveText('00:30/01:15')
    expect(await isPaused(audio)).toBe(true)
    await lift()
    await expect(clock(app)).toHaveText(/^00:3[1-9]/)

    // A handle keeps hold of the element after its page has gone, when a locator would find
    // nothing. Paused with a ready state of 0 means that it is silent and has no media loaded.
    const sounding = (await audio.elementHandle())!
    await app.back()
    await expect(app.button(/迎客门/)).toBeVisible()
    expect(await sounding.evaluate((it: HTMLAudioElement) => [it.paused, it.readyState])).toEqual([true, 0])
  })
})

test('a paused commentary stays so when dragged; one that has run out goes on, or starts again', async ({ app }) => {
  await openStop(app)
  const audio = app.top.locator('audio')
  await expect(clock(app)).toHaveText('00:00/01:15')
  // 0.99 of 75 seconds is 74.25, so the whole second is 74, just short of the end. Nothing was
  // playing, and the drag must not start it.
  await seek(app, '讲解进度', 0.99)
  await expect.poll(() => secondOf(audio)).toBe(74)
  expect(await isPaused(audio)).toBe(true)

  await app.tap('播放讲解')
  await expect(clock(app)).toHaveText('01:15/01:15')
  await expect(app.button('播放讲解')).toBeVisible()
  // The commentary has stopped by running out, not by a pause, and so a drag back sets it going
  // again.
  await seek(app, '讲解进度', 0.41)
  await expect(clock(app)).toHaveText(/^00:3[1-9]/)

  // Beyond the end counts as the end: the timer stops at 01:15, and the next press starts from the
  // beginning.
  await seek(app, '讲解进度', 1.05)
  await expect(app.button('播放讲解')).toBeVisible()
  await expect(clock(app)).toHaveText('01:15/01:15')
  await app.tap('播放讲解')
  await expect(clock(app)).toHaveText(/^00:0[1-9]/)
})

test('the video follows a double tap and its bar, which a tap shows for a while', async ({ app }) => {
  await openStop(app)
  const video = app.top.locator('video')
  const surface = app.button(/^视频，/)
  const beside = { position: { x: 280, y: 100 } }
  await app.tap('播放视频')
  await expect.poll(() => secondOf(video)).toBeGreaterThan(0)
  // The double tap pauses the video without bringing up the bar; it is the single tap further down
  // that shows it.
  await surface.dblclick(beside)
  await expect(app.button('播放视频')).toBeVisible()
  await expect(app.field('视频进度')).toBeHidden()

  await surface.tap(beside)
  await expect(app.field('视频进度')).toBeVisible()
  // 0.68 of 30 seconds is 20.4, hence second 20. The video was paused before the drag and stays
  // so.
  await seek(app, '视频进度', 0.68)
  await expect(app.text(/00:20\s*00:30/)).toBeVisible()
  expect([await secondOf(video), await isPaused(video)]).toEqual([20, true])
  // The bar goes away by itself, so the wait is given ten seconds.
  await expect(app.field('视频进度')).toBeHidden({ timeout: 10_000 })
})

test('sound and video that could not be fetched say so, and come at the next try', async ({ app, page }) => {
  await page.route('**/sandbox/guides/**', (route) => route.abort())
  await openStop(app)
  await expect(app.text('音频播放失败')).toBeVisible()
  await expect(app.text('视频加载失败')).toBeVisible()

  // From here the files can be fetched again. One tap on the retry has to bring back both the
  // video and the sound.
  await page.unrouteAll()
  await app.tap('重试')
  await expect(app.button('播放视频')).toBeVisible()
  await app.tap('播放讲解')
  await expect(clock(app)).toHaveText(/^00:0[1-9]\/01:15/)
})

test('an introduction is cleaned, and its links open by https', async ({ app, page }) => {
  await page.route('https://example.com/**', (route) => route.fulfill({ body: '' }))
  // The image would throw an error if its handler survived the cleaning. The link is written with
  // http and must reach the frame as https.
  const tm_se_Intro = '<a href="http://example.com/map">导览图</a><img src="x" onerror="throw Error()">'
  // With an empty sound and no video, neither media element may be built.
  await openStop(app, { tm_se_Intro, tm_se_Sound: '', tm_se_Vedio: undefined })
  await expect(app.text('导览图')).toBeVisible()
  await expect(app.top.locator('audio, video, [onerror]')).toHaveCount(0)
  await app.tap('导览图')
  await expect(app.top.locator('iframe')).toHaveAttribute('src', 'https://example.com/map')
})
