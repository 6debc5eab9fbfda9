/*
 * Tests the queue in secrets together with the native keystore module, over a keychain in memory
 * that can be made to fail or hang. The Preferences plugin is not mocked: in the test it keeps its
 * marks in localStorage. Each test starts with "old" stored under the same key.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readSecret, saveSecret } from './secrets'

const keychain = vi.hoisted(() => ({ items: new Map<string, string>(), isBroken: false, hangs: false }))
vi.mock('./platform', () => ({ isNative: true }))
vi.mock('@aparajita/capacitor-secure-storage', () => ({
  KeychainAccess: {},
  SecureStorage: {
    async setDefaultKeychainAccess() {},
    async setItem(key: string, text: string) {
      // The delay gives a read that did not wait its turn the chance to overtake the write.
      await new Promise((later) => setTimeout(later, 5))
      if (keychain.isBroken) throw new Error('locked')
      keychain.items.set(key, text)
    },
    async getItem(key: string) {
      if (keychain.isBroken) throw new Error('locked')
      if (keychain.hangs) await new Promise(() => {})
      return keychain.items.get(key) ?? null
    },
    removeItem: async (key: string) => keychain.items.delete(key),
  },
}))

beforeEach(async () => {
  // Comes first, since saveSecret swallows a failure and "old" would silently be missing.
  keychain.isBroken = false
  await saveSecret('password', 'old')
})

test('a read sees the last write, awaited or not', async () => {
  void saveSecret('password', 'first')
  void saveSecret('password', '口令2')
  expect(await readSecret('password')).toBe('口令2')
  expect(JSON.stringify({ ...localStorage })).not.toContain('口令2')
})

test('what an earlier installation left in the keychain does not count', async () => {
  // Takes away the mark only; the keychain still holds "old", as after a reinstallation.
  localStorage.clear()
  expect(await readSecret('password')).toBe('')
})

test('a failing keystore reads as empty, and a failed write does not leave the old secret', async () => {
  keychain.isBroken = true
  expect(await readSecret('password')).toBe('')
  // Only setItem and getItem break. The removal before the write succeeds, so "old" is gone
  // although "new" never arrives.
  await saveSecret('password', 'new')
  keychain.isBroken = false
  expect(await readSecret('password')).toBe('')
})

test('a keystore that hangs holds up no login, and is asked again by the next one', async () => {
  vi.useFakeTimers()
  keychain.hangs = true
  const read = readSecret('password')
  // Exactly the patience of secrets.ts, after which the hanging read gives way to the next in the
  // queue.
  await vi.advanceTimersByTimeAsync(10_000)
  vi.useRealTimers()
  expect(await read).toBe('')
  keychain.hangs = false
  expect(await readSecret('password')).toBe('old')
})
