import { KeychainAccess, SecureStorage } from '@aparajita/capacitor-secure-storage'
import { Preferences } from '@capacitor/preferences'

// Secrets on the phone: Android's Keystore, the Keychain of iOS.
// The Keychain outlives uninstalling and the preferences don't: a secret counts only while its mark is there.
const markOf = (key: string) => ({ key: `secret.${key}` })

export async function write(key: string, text: string) {
  await SecureStorage.setDefaultKeychainAccess(KeychainAccess.whenUnlockedThisDeviceOnly)
  await SecureStorage.setItem(key, text)
  await Preferences.set({ ...markOf(key), value: 'true' })
}

export async function read(key: string) {
  const mark = await Preferences.get(markOf(key))
  return (mark.value && (await SecureStorage.getItem(key))) || ''
}

export async function remove(key: string) {
  await Preferences.remove(markOf(key))
  await SecureStorage.removeItem(key)
}
