// Runs in the browser in the place of the Bluetooth plugin, and asks ../locks.ts for everything.

async function send(call, body) {
  const response = await fetch(new URL(call, import.meta.url), { method: 'POST', body: JSON.stringify(body) })
  const { resultcode, resultcontent, data } = await response.json()
  if (resultcode !== '200') throw new Error(resultcontent)
  return data
}

// Like the plugin, it takes one call after the other.
let queue = Promise.resolve()
/**
 * The catch swallows only the earlier call's failure, so that the queue goes on; the caller still
 * gets the failure of its own call.
 */
const ask = (call, body = {}) => (queue = queue.catch(() => {}).then(() => send(call, body)))

let scanning, watching

export const BleClient = {
  initialize: () => ask('initialize'),
  isEnabled: () => ask('isEnabled'),
  isLocationEnabled: () => ask('isLocationEnabled'),

  async startEnabledNotifications(tell) {
    let wasOn
    const look = async () => {
      // A failed look repeats the last known state, so it tells of no change.
      const isOn = await ask('isEnabled').catch(() => wasOn)
      // On the first look wasOn is undefined and isOn is compared with itself: true, true, false
      // tells once, with false.
      if (isOn !== (wasOn ?? isOn)) tell(isOn)
      wasOn = isOn
    }
    watching = setInterval(look, 1000)
    await look()
  },
  stopEnabledNotifications: async () => clearInterval(watching),

  async requestLEScan(_, tell) {
    if (scanning) throw new Error('Already scanning.')
    scanning = setInterval(async () => {
      for (const deviceId of await ask('nearby').catch(() => [])) tell({ device: { deviceId } })
    }, 300)
    await ask('scan', { isOn: true })
  },
  async stopLEScan() {
    // clearInterval returns undefined, which also lifts the guard in requestLEScan so that a new
    // scan can start.
    scanning = clearInterval(scanning)
    await ask('scan', { isOn: false })
  },

  async connect(address, onLoss) {
    // A 'lost' answer does not reject: onLoss is called and connect still resolves.
    if ((await ask('connect', { address })) === 'lost') onLoss(address)
  },
  getServices: () => ask('services'),
  writeWithoutResponse: (address, service, characteristic, value) =>
    ask('write', { address, service, characteristic, bytes: [...new Uint8Array(value.buffer)] }),
  disconnect: (address) => ask('disconnect', { address }),
}
