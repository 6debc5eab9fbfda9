/*
 * Answers the app's Bluetooth calls by passing them to the sandbox, and tells scan results and
 * lost connections as bridge events.
 */
import type { Body } from '../../../sandbox/kit/route'
import type { Bridge, Plugin } from './bridge'

/** The native half of the Bluetooth plugin, before the sandbox's locks. */
export const bluetoothLe = (
  bridge: Bridge,
  ask: (call: string, body?: object) => Promise<Body | string>,
  phone: { isPrecise: boolean },
): Plugin => ({
  async initialize() {
    // Read anew at each call, so a precise position granted later lets the next try through.
    if (!phone.isPrecise) throw new Error('Permission denied.')
    await ask('initialize')
  },
  isEnabled: async () => ({ value: await ask('isEnabled') }),
  isLocationEnabled: async () => ({ value: await ask('isLocationEnabled') }),
  startEnabledNotifications() {},
  stopEnabledNotifications() {},
  async requestLEScan() {
    await ask('scan', { isOn: true })
    for (const deviceId of Object.values(await ask('nearby')))
      bridge.emit('BluetoothLe.onScanResult', { device: { deviceId } })
  },
  stopLEScan: () => ask('scan', { isOn: false }),
  async connect({ deviceId }) {
    // A lost connection is told twice, first as an event to the listeners and then as the failure
    // of the call.
    if ((await ask('connect', { address: deviceId })) !== 'lost') return
    bridge.emit(`BluetoothLe.disconnected|${deviceId}`)
    throw new Error('Connection failed with status 133 (GATT_ERROR).')
  },
  getServices: async () => ({ services: await ask('services') }),
  // The value comes as hex, and a50182065a becomes the bytes 0xa5, 1, 0x82, 6 and 0x5a.
  writeWithoutResponse: ({ deviceId, service, characteristic, value }) =>
    ask('write', { address: deviceId, service, characteristic, bytes: [...Buffer.from(value, 'hex')] }),
  async disconnect({ deviceId }) {
    await ask('disconnect', { address: deviceId })
    // Sent only after the sandbox has let go of the lock.
    bridge.emit(`BluetoothLe.disconnected|${deviceId}`)
  },
})
