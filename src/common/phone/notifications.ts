import { askInTurn } from './askInTurn'
import { isNative } from './platform'

/** Asks once whether the app may show notifications. Nobody needs to wait for it, and it never fails. */
export async function initNotifications() {
  if (!isNative) return
  try {
    const { LocalNotifications } = await import('@capacitor/local-notifications')
    const { display } = await LocalNotifications.checkPermissions()
    if (display === 'prompt') await askInTurn(() => LocalNotifications.requestPermissions())
  } catch {
    // The app works without them.
  }
}
