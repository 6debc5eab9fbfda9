import { noteReason } from '../utils/async'
import { toast } from '../utils/toast'

/**
 * Shows a site in the system's in-app browser. Unlike a web view of ours, it has neither the app's storage
 * nor its leave to use camera, microphone and position.
 */
export async function showInAppBrowser(url: string) {
  try {
    const { Browser } = await import('@capacitor/browser')
    await Browser.open({ url, toolbarColor: '#ffffff' })
  } catch (error) {
    noteReason(error)
    toast('网页打开失败，请重试')
  }
}
