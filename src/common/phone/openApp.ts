import { noteReason } from '../utils/async'

/** Hands an address to the app on the phone that serves it. Whether there was one; never fails. */
export async function openApp(url: string) {
  try {
    const { AppLauncher } = await import('@capacitor/app-launcher')
    return (await AppLauncher.openUrl({ url })).completed
  } catch (error) {
    noteReason(error)
    return false
  }
}
