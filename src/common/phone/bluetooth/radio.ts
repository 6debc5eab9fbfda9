import type { BleClientInterface } from '@capacitor-community/bluetooth-le'
import { askInTurn } from '../askInTurn'
import { requestPermissionLocation } from '../permissions'
import { isNative, platform } from '../platform'

/** As much of the plugin as the app uses. */
export type Radio = Pick<
  BleClientInterface,
  | 'initialize'
  | 'isEnabled'
  | 'isLocationEnabled'
  | 'startEnabledNotifications'
  | 'stopEnabledNotifications'
  | 'requestLEScan'
  | 'stopLEScan'
  | 'connect'
  | 'getServices'
  | 'writeWithoutResponse'
  | 'disconnect'
>

const standIn: string = import.meta.env.VITE_BLUETOOTH_STAND_IN

/** The phone's Bluetooth, with its permission asked for. A browser cannot scan, and has at most the sandbox's. */
export async function openRadio(): Promise<Radio> {
  if (!isNative && !standIn) throw new Error('BLE unsupported')
  const { BleClient }: { BleClient: Radio } = isNative
    ? await import('@capacitor-community/bluetooth-le')
    : await import(/* @vite-ignore */ new URL(standIn, location.href).href)
  // Android needs the precise position. The plugin asks for that alone, and Android passes over such a question.
  if (platform === 'android') await requestPermissionLocation()
  // Not "never for location": Android would then hide some devices.
  await askInTurn(() => BleClient.initialize())
  return BleClient
}
