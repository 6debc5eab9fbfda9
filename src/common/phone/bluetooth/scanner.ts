import { ignore, within } from '../../utils/async'
import type { Radio } from './radio'

const SCAN_TIME = 10_000

/** The one owner of all scans: starting one while another runs would end both. */
export function createScanner(radio: Radio) {
  /** What the latest scan has seen: the ids as the phone writes them, by their upper case. */
  const seen = new Map<string, string>()
  let ending: ReturnType<typeof setTimeout> | undefined
  let onSighting: (() => void) | undefined

  /** Starts a scan, or lets the one under way go on for the whole time. */
  function scan() {
    const isRunning = ending !== undefined
    clearTimeout(ending)
    ending = setTimeout(stop, SCAN_TIME)
    if (isRunning) return
    seen.clear()
    radio
      .requestLEScan({}, ({ device: { deviceId } }) => {
        seen.set(deviceId.toUpperCase(), deviceId)
        onSighting?.()
      })
      .catch(stop)
  }

  function stop() {
    if (ending !== undefined) radio.stopLEScan().catch(ignore)
    clearTimeout(ending)
    ending = undefined
  }

  /** The id of the device with this address; none when it does not show in time. No scan runs afterwards. */
  async function find(address: string) {
    const sighted = () => seen.get(address.trim().toUpperCase())
    if (!sighted()) {
      scan()
      await within(SCAN_TIME, new Promise<void>((done) => (onSighting = () => sighted() && done()))).catch(ignore)
    }
    stop()
    return sighted()
  }

  return { scan, stop, find }
}
