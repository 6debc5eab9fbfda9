import { READY } from '../../sandbox/kit/users'
import { connections } from '../../sandbox/notifications'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { expect } from '../support/test'

/** A busy machine cannot encode two full-size pictures as they come. */
export const smallCamera = (app: App) => fakeCamera(app.page, { width: 180, height: 320 })

/** The home of a user who can be rung. Answers the phone's camera. */
export async function goOnline(app: App) {
  const camera = await smallCamera(app)
  await app.open('ShellBench', {}, { user: true })
  await app.tap('进入首页')
  await expect.poll(() => connections(READY.id).length).toBe(2)
  return camera
}

export const dial = (app: App, name: string) => app.page.evaluate(`void calls.startCall('${name}')`)

export async function hangUp(app: App) {
  await app.tap('挂断')
  await app.tap('确定')
}

export const expectHome = (app: App) => expect(app.tab('首页')).toBeVisible()

export async function expectFrames(app: App) {
  const frames = () =>
    app.field('对方画面').evaluate((video: HTMLVideoElement) => video.getVideoPlaybackQuality().totalVideoFrames)
  await expect.poll(frames, { timeout: 20_000 }).toBeGreaterThan(2)
}

/** Keeps every sound that the app starts. Answers what tells those that sound now: a file's name, or 'voice'. */
export async function listen(app: App) {
  await app.page.addInitScript(`{
    const { play } = HTMLMediaElement.prototype
    window.sounds = new Set()
    HTMLAudioElement.prototype.play = function () { sounds.add(this); return play.call(this) }
  }`)
  return () =>
    app.page.evaluate<string[]>(
      `[...sounds].filter((it) => !it.paused && !it.muted && it.readyState).map((it) => it.src.split('/').pop() || 'voice')`,
    )
}
