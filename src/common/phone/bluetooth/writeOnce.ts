import { ignore, noteReason, within } from '../../utils/async'
import type { Radio } from './radio'

/** Where a device takes its commands, by the 16-bit ids in upper case. */
export interface Input {
  service: string
  characteristic: string
}

const STEP_TIME = 10_000

const withShortId =
  (id: string) =>
  ({ uuid }: { uuid: string }) =>
    uuid.slice(4, 8).toUpperCase() === id

/** Connects, writes and disconnects; answers whether the bytes went out. Only a connection lost before the write is tried again. */
export async function writeOnce(radio: Radio, id: string, input: Input, bytes: Uint8Array) {
  const first = await visit(radio, id, input, bytes)
  return (first === 'lost' ? await visit(radio, id, input, bytes) : first) === 'written'
}

async function visit(radio: Radio, id: string, input: Input, bytes: Uint8Array) {
  let onLoss!: () => void
  const lost = new Promise<'lost'>((answer) => (onLoss = () => answer('lost')))
  const step = <T>(work: Promise<T>) => within(STEP_TIME, Promise.race([lost, work]))
  try {
    if (await step(radio.connect(id, onLoss))) return 'lost'
    const services = await step(radio.getServices(id))
    if (services === 'lost') return 'lost'

    const service = services.find(withShortId(input.service))
    const characteristic = service?.characteristics.find(withShortId(input.characteristic))
    if (!service || !characteristic) return 'failed'

    await within(
      STEP_TIME,
      radio.writeWithoutResponse(id, service.uuid, characteristic.uuid, new DataView(bytes.buffer)),
    )
    // An iPhone reports the write as done at once, and may drop it when the connection ends.
    await new Promise((done) => setTimeout(done, 300))
    return 'written'
  } catch (error) {
    noteReason(error)
    return 'failed'
  } finally {
    await within(1000, radio.disconnect(id)).catch(ignore)
  }
}
