import type { Page } from '@playwright/test'
import type { Body } from '../../../sandbox/kit/route'
import { pluginHeaders, read } from './sources'

/** What it answers resolves the call and what it throws rejects it. A watch answers again and again by `tell`. */
type Method = (options: Body, tell: (data: object) => void) => unknown
export type Plugin = Record<string, Method>

const NATIVE_BRIDGE = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js'

/** Capacitor's own bridge in the page, with Node in Android's place behind it. */
export class Bridge {
  /** The app shrugs off many a failed call, so those that nobody played are kept. */
  readonly unplayed: string[] = []
  private readonly listeners = new Map<string, string>()

  constructor(private readonly page: Page) {}

  async connect(plugins: Record<string, Plugin>) {
    await this.page.exposeFunction('toAndroid', (message: string) => void this.carryOut(plugins, JSON.parse(message)))
    await this.page.addInitScript(`if (window === top) {
      window.androidBridge = { postMessage: (message) => void toAndroid(message) }
      window.WEBVIEW_SERVER_URL = location.origin
      window.Capacitor = { Plugins: {} }
      window.CapacitorCookiesAndroidInterface = window.CapacitorHttpAndroidInterface = { isEnabled: () => false }
      ${read(NATIVE_BRIDGE)}
      Capacitor.PluginHeaders = ${JSON.stringify(pluginHeaders())}
    }`)
  }

  /** Tells those who listen to an event, such as 'App.backButton'. */
  emit(event: string, data: object = {}) {
    for (const [callbackId, heard] of this.listeners)
      if (heard === event) this.answer({ callbackId, success: true, data, save: true })
  }

  private async carryOut(plugins: Record<string, Plugin>, { callbackId, pluginId, methodName, options }: Body) {
    if (methodName === 'addListener') return this.listeners.set(callbackId, `${pluginId}.${options.eventName}`)
    if (methodName === 'removeListener') return this.listeners.delete(options.callbackId)
    const method = plugins[pluginId]?.[methodName]
    if (!method) return this.unplayed.push(`${pluginId}.${methodName}`)
    try {
      const tell = (data: object) => this.answer({ callbackId, success: true, data, save: true })
      this.answer({ callbackId, success: true, data: await method(options, tell), save: false })
    } catch (error) {
      this.answer({ callbackId, success: false, error: { message: (error as Error).message }, save: false })
    }
  }

  private answer(result: object) {
    // The page may have gone meanwhile.
    this.page.evaluate(`androidBridge.onmessage(${JSON.stringify({ data: JSON.stringify(result) })})`).catch(() => {})
  }
}
