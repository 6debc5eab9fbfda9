import type { Plugin } from 'vite'
import { ok, route, serveScript } from './kit/route'
import { codesToScan } from './wallet/codesPage'

serveScript('devices/standIn.js', new URL('devices/standIn.js', import.meta.url))

route('devices/codes', () => ok(codesToScan()))

/** For a person who tries the app at a computer. The app knows nothing of it, and it is in no build. */
export const standInDevices: Plugin = {
  name: 'stand-in devices',
  transformIndexHtml: {
    order: 'post',
    handler: () => [{ tag: 'script', attrs: { type: 'module', src: '/sandbox/devices/standIn.js' } }],
  },
}
