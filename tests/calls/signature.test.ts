/// <reference types="vite/client" />
// Not beside its subject: the types of src/ know nothing of Node.
import { createHmac } from 'node:crypto'
import { inflateSync } from 'node:zlib'
import { afterEach, expect, test, vi } from 'vitest'
import { genTestSig, sdkAppId } from '../../src/module/trtc/utils/GenerateTestUserSig'

const KEY = '0f'.repeat(32)

afterEach(() => void vi.useRealTimers().unstubAllEnvs())

// The quote in the second name must be escaped in the packed JSON but stay raw in the signed text.
test.for(['13800138000', '林"小满', ''])('the signature of %j is the signed document, packed', (user) => {
  // The odd 999 ms must be cut off: 1,800,000,000,999 ms becomes 1800000000 s, where rounding
  // would give 1800000001.
  vi.stubEnv('VITE_CALL_SECRET_KEY', KEY).setSystemTime(1_800_000_000_999)
  const signature = genTestSig(user)

  expect(signature).toMatch(/^[A-Za-z\d*-]+_*$/)
  // Undoes the swap of characters, back to plain Base64.
  const packed = Buffer.from(signature.replaceAll('*', '+').replaceAll('-', '/').replaceAll('_', '='), 'base64')
  const signed = `TLS.identifier:${user}\nTLS.sdkappid:${sdkAppId}\nTLS.time:1800000000\nTLS.expire:604800\n`
  expect(inflateSync(packed).toString()).toBe(
    `{"TLS.ver":"2.0","TLS.identifier":${JSON.stringify(user)},"TLS.sdkappid":${sdkAppId},"TLS.expire":604800,` +
      `"TLS.time":1800000000,"TLS.sig":"${createHmac('sha256', KEY).update(signed).digest('base64')}"}`,
  )
})
