import { inDatabase } from '@/common/phone/database'
import type { Recording } from '@/common/phone/Record'
import { ignore, within } from '@/common/utils/async'

/** A piece of a silent alarm's recording. Its file is named by the time, which gives the order. */
export interface Segment extends Recording {
  userId: string
  /** Once it is uploaded. */
  address?: string
}

/** Safari does not always give a stored file back; bytes it does. */
type Stored = Omit<Segment, 'file'> & { name: string; type: string; bytes: ArrayBuffer }

const inStore = <T>(action: (segments: IDBObjectStore) => IDBRequest<T>) => inDatabase('sos', 'segments', action)

let changes: Promise<unknown> = Promise.resolve()

/** Nobody waits for it: a full disk must not keep a segment from the desk. */
const inTurn = (change: () => Promise<unknown>) => void (changes = changes.then(change).catch(ignore))

export const keep = ({ file, seconds, userId, address }: Segment) =>
  inTurn(async () => {
    const { name, type } = file
    const stored: Stored = { name, type, bytes: await file.arrayBuffer(), seconds, userId, address }
    await inStore((segments) => segments.put(stored, name))
  })

export const discard = ({ file }: Segment) => inTurn(() => inStore((segments) => segments.delete(file.name)))

/** Oldest first. What cannot be read now stays for the next start. */
export async function readKept(): Promise<Segment[]> {
  const reading = inStore<Stored[]>((segments) => segments.getAll())
  const stored = await within(10_000, reading).catch(() => [])
  return stored.map(({ name, type, bytes, ...rest }) => ({ ...rest, file: new File([bytes], name, { type }) }))
}
