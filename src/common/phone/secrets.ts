import { noteReason, within } from '../utils/async'
import { isNative } from './platform'

/** A keystore may hang for ever, and an alarm with it that waits for the stored login. */
const PATIENCE = 10_000

const openStore = () => (isNative ? import('./keystore') : import('./browserVault'))

// One access after the other, so that a read sees every write that was started before it.
let queue: Promise<unknown> = Promise.resolve()
function inTurn<T>(access: () => Promise<T>, onFailure: T) {
  const result = queue.then(() => within(PATIENCE, access())).catch((error) => (noteReason(error), onFailure))
  queue = result
  return result
}

/** Keeps a text encrypted; "" removes it. Where nothing can be encrypted, nothing is stored. Never fails. */
export const saveSecret = (key: string, text: string): Promise<void> =>
  inTurn(async () => {
    const store = await openStore()
    // Removed first: a write that fails must not leave the old secret behind.
    await store.remove(key)
    if (text) await store.write(key, text)
  }, undefined)

/** The stored text; "" when there is none or it cannot be read. */
export const readSecret = (key: string): Promise<string> => inTurn(async () => (await openStore()).read(key), '')
