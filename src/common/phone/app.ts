import { SystemBars, SystemBarsStyle, SystemBarType } from '@capacitor/core'
import { toast } from '../utils/toast'
import { onConnectivityChange } from './connectivity'
import { onEdgeSwipe } from './edgeSwipe'
import { hasForegroundService } from './foregroundService'
import { isNative, platform } from './platform'

/** The installed version, such as "1.0.0". */
export async function appVersion(): Promise<string> {
  if (!isNative) return import.meta.env.VITE_APP_VERSION
  const { App } = await import('@capacitor/app')
  return (await App.getInfo()).version
}

/** Each says whether something is under way that must not end with the app, such as a recording in the background. */
const tasks = [hasForegroundService]
export const outliveBackKey = (isUnderWay: () => boolean) => void tasks.push(isUnderWay)

/** Only Android lets an app end itself; elsewhere the user is told how to leave. */
export async function exitApp() {
  if (platform !== 'android') return void toast(isNative ? '请返回主屏幕以退出应用' : '请关闭浏览器页面以退出应用')
  const { App } = await import('@capacitor/app')
  await (tasks.some((isUnderWay) => isUnderWay()) ? App.minimizeApp() : App.exitApp())
}

/** Takes over Android's back key for good. On an iPhone the swipe from the left edge stands for it. */
export function onBackKey(handler: () => void) {
  if (platform === 'ios') onEdgeSwipe(handler)
  if (platform !== 'android') return
  void import('@capacitor/app').then(({ App }) => App.addListener('backButton', () => handler()))
}

/** Calls the handler whenever the user comes back from another app or tab. Answers the function that stops it. */
export function onResume(handler: () => void): () => void {
  const stopped = new AbortController()
  const resumed = () => stopped.signal.aborted || handler()
  if (isNative) {
    const listener = import('@capacitor/app').then(({ App }) => App.addListener('resume', resumed))
    stopped.signal.onabort = async () => (await listener).remove()
  } else {
    document.addEventListener('visibilitychange', () => document.hidden || resumed(), { signal: stopped.signal })
  }
  return () => stopped.abort()
}

/** Likewise, and when the network comes back, which after a sleep is a moment later. */
export function onReturn(handler: () => void): () => void {
  const stops = [onResume(handler), onConnectivityChange((isOnline) => isOnline && handler())]
  return () => stops.forEach((stop) => stop())
}

/** Android's web view draws under the status bar only from version 140 on. Before, light icons would vanish on white. */
const hasWhiteStatusBar = Number(/Chrome\/(\d+)/.exec(navigator.userAgent)?.[1]) < 140

/** Dark icons for a light title bar, light ones for a dark bar or a picture. */
export function setStatusBarIcons(icons: 'dark' | 'light') {
  if (!isNative || hasWhiteStatusBar) return
  // The system's styles are named after the background, not after the icons.
  const style = icons === 'dark' ? SystemBarsStyle.Light : SystemBarsStyle.Dark
  void SystemBars.setStyle({ bar: SystemBarType.StatusBar, style })
}
