import type { Page } from '@playwright/test'
import type { Body } from '../../../sandbox/kit/route'
import { bluetoothLe } from './bluetoothLe'
import { Bridge } from './bridge'
import { Permissions } from './Permissions'
import { rawHttp } from './rawHttp'
import { Recorder } from './Recorder'

const nothing = () => {}

/** An Android phone that has granted every permission unless told otherwise, and what the app has done to it. */
export class Phone {
  readonly bridge: Bridge
  readonly permissions = new Permissions()
  readonly recorder = new Recorder(this.permissions)
  readonly preferences = new Map<string, string>()
  readonly keystore = new Map<string, string>()
  readonly spoken: string[] = []
  app: 'in front' | 'hidden' | 'ended' = 'in front'
  isKeptAwake = false
  /** Where it is; a watch that runs already is not told of a move. */
  position = { longitude: 105.44, latitude: 28.87, accuracy: 10 }
  /** Indoors, and without Google's services, the satellites are all that the plugin would hear. */
  hearsSatellites = true
  /** The user pays, and comes back by the task switcher. */
  leavesWeChatSilently = false
  /** The plugin fails a payment without an answer when the next one begins. */
  private endStalePayment = nothing
  /** Whether the user has granted the precise position, and not just about where. */
  isPrecise = true
  foregroundService?: Body
  /** Whom the user picks from the address book. */
  contact = { name: { display: '何青' }, phones: [{ type: 'mobile', number: '+86 191 0000-1111' }] }

  constructor(
    private readonly page: Page,
    private readonly site: string,
  ) {
    this.bridge = new Bridge(page)
  }

  pressBack = () => this.bridge.emit('App.backButton')

  /** Out of sight Android leaves the microphone only to an app with a running service. */
  async turnScreen(to: 'on' | 'off') {
    this.recorder.hears = () => to === 'on' || Boolean(this.foregroundService)
    await this.page.evaluate((hidden) => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange', { bubbles: true }))
    }, to === 'off')
  }

  async switchOn() {
    const { page, site, bridge, preferences, keystore, permissions, recorder } = this
    const located = (state: string) => ({ location: state, coarseLocation: state })
    const onSite = (url: string) => new URL(url, site)

    async function askSandbox(path: string, body: object = {}) {
      const reply = await fetch(onSite(`/sandbox/${path}`), { method: 'POST', body: JSON.stringify(body) })
      const { resultcode, resultcontent, data } = await reply.json()
      if (resultcode !== '200') throw new Error(resultcontent)
      return data
    }

    // The services allow no other origin, and a phone has no sandbox to fetch a stand-in from.
    await page.route('**/sandbox/**', (route) => {
      const isMedia = ['image', 'media'].includes(route.request().resourceType())
      if (!isMedia) bridge.unplayed.push(route.request().url())
      return isMedia ? route.continue() : route.abort()
    })
    await page.route('**/_capacitor_file_/**', (route) => {
      const body = recorder.files.get(route.request().url().replace(/.*_file_/, 'file://'))
      return route.fulfill({ status: body ? 200 : 404, body })
    })

    await bridge.connect({
      App: {
        getInfo: () => ({ version: '1.0.0' }),
        minimizeApp: () => void (this.app = 'hidden'),
        exitApp: () => void (this.app = 'ended'),
      },
      SystemBars: { setStyle: nothing },
      Preferences: {
        get: ({ key }) => ({ value: preferences.get(key) ?? null }),
        set: ({ key, value }) => void preferences.set(key, value),
        remove: ({ key }) => void preferences.delete(key),
      },
      SecureStorage: {
        internalGetItem: ({ prefixedKey }) => ({ data: keystore.get(prefixedKey) ?? null }),
        internalSetItem: ({ prefixedKey, data }) => void keystore.set(prefixedKey, data),
        internalRemoveItem: ({ prefixedKey }) => ({ success: keystore.delete(prefixedKey) }),
      },
      Filesystem: { rmdir: nothing, deleteFile: ({ path }) => recorder.deleteFile(path) },
      Contacts: {
        requestPermissions: () => ({ contacts: 'granted' }),
        pickContact: () => ({ contact: this.contact }),
      },
      Geolocation: {
        checkPermissions: () => located(permissions.state('position')),
        requestPermissions: async () => {
          this.isPrecise = true
          return located(await permissions.ask('position'))
        },
        watchPosition: (_, tell) => new Promise(() => this.hearsSatellites && tell({ coords: this.position })),
        clearWatch: nothing,
      },
      RawHttp: rawHttp(bridge, onSite),
      CapacitorHttp: { get: async ({ url }) => ({ status: 200, data: await (await fetch(onSite(url))).json() }) },
      CapacitorWechat: {
        initialize: nothing,
        isInstalled: () => ({ installed: true }),
        sendPaymentRequest: async ({ prepayId }) => {
          this.endStalePayment()
          await askSandbox('wechat/confirm', { call: 'sendPaymentRequest', prepayId })
          if (this.leavesWeChatSilently)
            await new Promise((_, fail) => (this.endStalePayment = () => fail(new Error('superseded'))))
        },
        openMiniProgram: ({ path }) => askSandbox('wechat/confirm', { call: 'openMiniProgram', path }),
      },
      BluetoothLe: bluetoothLe(bridge, (call, body) => askSandbox(`bluetooth/${call}`, body), this),
      CapacitorAudioRecorder: recorder.plugin,
      ForegroundService: {
        createNotificationChannel: nothing,
        startForegroundService: (options) => void (this.foregroundService = options),
        stopForegroundService: () => (this.foregroundService = undefined),
      },
      KeepAwake: { keepAwake: () => void (this.isKeptAwake = true), allowSleep: () => void (this.isKeptAwake = false) },
      TextToSpeech: { speak: ({ text }) => void this.spoken.push(text) },
    })
  }
}
