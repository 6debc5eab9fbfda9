import { ignore } from '../utils/async'
import { platform } from './platform'

let isWanted = false
let isRunning = false
let changes: Promise<unknown> = Promise.resolve()

export const hasForegroundService = () => isRunning

/**
 * Android leaves the microphone to an app out of sight only while such a service runs. It may be asked for
 * again and again, and starts at the first time that Android allows it. Never fails.
 */
export function wantForegroundService(wanted: boolean) {
  isWanted = wanted
  if (platform === 'android') changes = changes.then(follow).catch(ignore)
  return changes
}

async function follow() {
  if (isWanted === isRunning) return
  const { ForegroundService, Importance, ServiceType } =
    await import('@capawesome-team/capacitor-android-foreground-service')
  if (isRunning) {
    await ForegroundService.stopForegroundService()
    isRunning = false
    return
  }
  // On demand, or the back key's `hasForegroundService` would bring the recorder into the app's start.
  const { isMicrophoneGranted } = await import('./microphone')
  // Android kills an app that starts it without the permission, or from out of sight.
  if (!(await isMicrophoneGranted()) || document.hidden) return
  // Up to Android 12 its notification always shows, so it makes no sound and gives nothing away. Later ones show none
  // to a user who was never asked. Android 7 knows no channels.
  const channel = { id: 'running', name: '后台运行', importance: Importance.Low }
  await ForegroundService.createNotificationChannel(channel).catch(ignore)
  await ForegroundService.startForegroundService({
    id: 1,
    title: '翠岭游方',
    body: '正在运行',
    smallIcon: 'ic_running',
    silent: true,
    notificationChannelId: channel.id,
    serviceType: ServiceType.Microphone,
  })
  isRunning = true
}
