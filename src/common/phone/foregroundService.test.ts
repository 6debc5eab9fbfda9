import { expect, test, vi } from 'vitest'
import { exitApp } from './app'
import { wantForegroundService } from './foregroundService'

const android = vi.hoisted(() => ({ granted: false, calls: [] as string[] }))
const noted = (call: string) => async () => void android.calls.push(call)
vi.mock('./platform', () => ({ isNative: true, platform: 'android' }))
vi.mock('./microphone', () => ({ isMicrophoneGranted: async () => android.granted }))
vi.mock('@capacitor/app', () => ({ App: { exitApp: noted('exit'), minimizeApp: noted('hide') } }))
vi.mock('@capawesome-team/capacitor-android-foreground-service', () => ({
  Importance: {},
  ServiceType: {},
  ForegroundService: {
    createNotificationChannel: () => Promise.reject(new Error('not available')),
    startForegroundService: noted('start'),
    stopForegroundService: noted('stop'),
  },
}))

test('the service starts once, only when Android allows it, and the back key does not end the app under it', async () => {
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(false)
  await wantForegroundService(true)
  android.granted = true
  hidden.mockReturnValue(true)
  await wantForegroundService(true)
  expect(android.calls).toEqual([])

  hidden.mockReturnValue(false)
  await Promise.all([wantForegroundService(true), wantForegroundService(true)])
  await exitApp()
  await wantForegroundService(false)
  await exitApp()
  expect(android.calls).toEqual(['start', 'hide', 'stop', 'exit'])
})
