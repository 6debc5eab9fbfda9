import { inDatabase } from './database'

// Secrets in a browser: each is encrypted with a key of its own that scripts can use but never read.
type Sealed = { cryptoKey: CryptoKey; iv: BufferSource; data: ArrayBuffer }

const inVault = <T>(action: (secrets: IDBObjectStore) => IDBRequest<T>) => inDatabase('vault', 'secrets', action)

export async function write(key: string, text: string) {
  const cryptoKey = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
  const iv = crypto.getRandomValues(new Uint8Array(12))
  const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, cryptoKey, new TextEncoder().encode(text))
  await inVault((secrets) => secrets.put({ cryptoKey, iv, data } satisfies Sealed, key))
}

export async function read(key: string) {
  const sealed = await inVault<Sealed | undefined>((secrets) => secrets.get(key))
  if (!sealed) return ''
  const { cryptoKey, iv, data } = sealed
  return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, cryptoKey, data))
}

export const remove = (key: string) => inVault((secrets) => secrets.delete(key))
