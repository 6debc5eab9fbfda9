import { onScopeDispose } from 'vue'
import { ignore, noteReason, within } from '../../utils/async'
import { openRadio, type Radio } from './radio'
import { createScanner } from './scanner'
import { writeOnce, type Input } from './writeOnce'

export type Power = 'on' | 'off' | 'refused' | 'unsupported'
/** `blind`: Android sees no device at all while location is off. */
type Delivery = 'written' | 'unseen' | 'blind' | 'failed'

/** Bluetooth LE while the calling component lives. It looks round every 30 s, so that a device is mostly known already. */
export function useBluetooth() {
  let opening: Promise<{ radio: Radio; scanner: ReturnType<typeof createScanner> }> | undefined
  let release: (() => void) | undefined
  let isSending = false
  let isClosed = false

  async function open() {
    const radio = await openRadio()
    const scanner = createScanner(radio)
    const lookRound = (isOn: boolean) => (isOn ? isSending || isClosed || scanner.scan() : scanner.stop())
    const askAndLook = () => radio.isEnabled().then(lookRound, ignore)
    if (!isClosed) {
      // A permission that was granted late has let another try begin.
      release?.()
      const timer = setInterval(askAndLook, 30_000)
      radio.startEnabledNotifications(lookRound).catch(ignore)
      void askAndLook()
      release = () => {
        clearInterval(timer)
        scanner.stop()
        radio.stopEnabledNotifications().catch(ignore)
      }
    }
    return { radio, scanner }
  }

  /** Asks anew each time: the user may have been to the phone's settings. */
  async function check(): Promise<Power> {
    try {
      // The question for the permission may be left standing for ever.
      const { radio } = await within(60_000, (opening ??= open()))
      return (await within(10_000, radio.isEnabled())) ? 'on' : 'off'
    } catch (error) {
      noteReason(error)
      release?.()
      opening = undefined
      return /permission|timed out/i.test(String(error)) ? 'refused' : 'unsupported'
    }
  }

  /** After a check that answered `on`. Always ends, and leaves no connection behind. */
  async function send(address: string, input: Input, bytes: Uint8Array): Promise<Delivery> {
    const { radio, scanner } = await opening!
    isSending = true
    try {
      const id = await scanner.find(address)
      // An iPhone needs no location, and refuses the question.
      if (!id) return (await radio.isLocationEnabled().catch(() => true)) ? 'unseen' : 'blind'
      return (await writeOnce(radio, id, input, bytes)) ? 'written' : 'failed'
    } finally {
      isSending = false
    }
  }

  onScopeDispose(() => {
    isClosed = true
    release?.()
  })
  return { check, send }
}
