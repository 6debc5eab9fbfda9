import { hmac } from '@noble/hashes/hmac.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { strToU8, zlibSync } from 'fflate'

export const sdkAppId = Number(import.meta.env.VITE_CALL_APP_ID)

/** Seven days, in seconds. */
const expireTime = 604_800

const base64 = (bytes: Uint8Array) => btoa(String.fromCharCode(...bytes))

/** What lets a user into a room. Anyone can read the key in the app: a service should take this function's place. */
export function genTestSig(identifier: string): string {
  const time = Math.floor(Date.now() / 1000)
  const content = `TLS.identifier:${identifier}\nTLS.sdkappid:${sdkAppId}\nTLS.time:${time}\nTLS.expire:${expireTime}\n`
  const document = JSON.stringify({
    'TLS.ver': '2.0',
    'TLS.identifier': identifier,
    'TLS.sdkappid': sdkAppId,
    'TLS.expire': expireTime,
    'TLS.time': time,
    'TLS.sig': base64(hmac(sha256, strToU8(import.meta.env.VITE_CALL_SECRET_KEY), strToU8(content))),
  })
  return base64(zlibSync(strToU8(document), { level: 6 }))
    .replaceAll('+', '*')
    .replaceAll('/', '-')
    .replaceAll('=', '_')
}
