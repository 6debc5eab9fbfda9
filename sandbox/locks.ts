/*
 * Plays the phone's Bluetooth for the door locks, through a script for the browser and routes that
 * all work on the one `bluetooth` state. A connection puts the address into `connected`, a write
 * is refused without it, and what was sent is kept in `written`. Setting a single field is enough
 * to make a step fail.
 */
import { ok, refuse, route, serveScript } from './kit/route'
import { state } from './kit/state'
import { occupiedLocks } from './stays'

/**
 * Puts a 16-bit number into the Bluetooth base UUID, the long form of the short one.
 */
const uuid = (short: string) => `0000${short}-0000-1000-8000-00805f9b34fb`

export const aService = (short: string, ...characteristics: string[]) => ({
  uuid: uuid(short),
  characteristics: characteristics.map((it) => ({ uuid: uuid(it) })),
})

/** The phone's Bluetooth, standing before the door of every occupied room. A journey breaks what it likes. */
export const bluetooth = state(() => ({
  /** What the plugin says where Bluetooth is missing or not allowed. */
  obstacle: '',
  isOn: true,
  /** Android's switch, without which a scan finds nothing. */
  isLocationOn: true,
  isInReach: true,
  /** So many of the next connections break off. */
  losses: 0,
  services: [aService('180a', '2a29'), aService('ffb0', 'ffb2', 'ffb1')],
  isScanning: false,
  connected: [] as string[],
  written: [] as { address: string; bytes: number[] }[],
}))

serveScript('bluetooth/radio.js', new URL('locks/radio.js', import.meta.url))

route('bluetooth/initialize', () => (bluetooth.obstacle ? refuse(bluetooth.obstacle) : ok()))

route('bluetooth/isEnabled', () => ok(bluetooth.isOn))

route('bluetooth/isLocationEnabled', () => ok(bluetooth.isLocationOn))

route('bluetooth/scan', ({ body }) => {
  bluetooth.isScanning = body.isOn
  return ok()
})

route('bluetooth/nearby', () => {
  // Out of reach, only the fixed address below is still found.
  const locks = bluetooth.isInReach ? occupiedLocks().map(({ Param5 }) => Param5.toUpperCase()) : []
  return ok(bluetooth.isOn && bluetooth.isLocationOn ? ['F0:18:98:2B:10:7E', ...locks] : [])
})

route('bluetooth/connect', ({ body }) => {
  if (!bluetooth.isOn || !bluetooth.isInReach) refuse('Connection timeout.')
  // The count is compared before it drops: with 2, two connections are lost and the third holds.
  // It goes on falling below 0, so assign a number instead of adding to it.
  if (bluetooth.losses-- > 0) return ok('lost')
  bluetooth.connected.push(body.address)
  return ok()
})

route('bluetooth/services', () => ok(bluetooth.services))

route('bluetooth/write', ({ body: { address, service, characteristic, bytes } }) => {
  if (!bluetooth.connected.includes(address)) refuse('Not connected to device.')
  // ffb2 is offered in the same service, but only ffb1 takes a write.
  if (service !== uuid('ffb0') || characteristic !== uuid('ffb1')) refuse('Characteristic not found.')
  bluetooth.written.push({ address, bytes })
  console.log(`  The lock ${address} was sent ${Buffer.from(bytes).toString('hex')}`)
  return ok()
})

route('bluetooth/disconnect', ({ body }) => {
  // Removes every entry of the address, even after repeated connections.
  bluetooth.connected = bluetooth.connected.filter((address) => address !== body.address)
  return ok()
})
