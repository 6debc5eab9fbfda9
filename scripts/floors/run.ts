// Builds the app in memory as for a phone, and names what our oldest web views lack or what only plays a phone.
import { relative } from 'node:path'
import { build, normalizePath, type Rolldown } from 'vite'
import { isAccepted } from './accepted'
import { tooNewInScript } from './script'
import { tooNewInStyle } from './style'

// Must come before `build`: a variable that the process already has wins over the same one in the
// .env files.
for (const played of ['WECHAT', 'BLUETOOTH', 'CALL']) process.env[`VITE_${played}_STAND_IN`] = ''
const { output } = (await build({ logLevel: 'error', build: { write: false } })) as Rolldown.RolldownOutput

const faults = new Set<string>()
function report(file: string, features: string[]) {
  for (const feature of features) if (!isAccepted(file, feature)) faults.add(`${file}: ${feature} is too new`)
}

// A style sheet is judged whole, under its output name. A script is judged module by module, so
// that a fault names the source and `isAccepted` can go by its path.
for (const file of output) {
  if (file.type === 'asset') {
    if (file.fileName.endsWith('.css')) report(file.fileName, tooNewInStyle(Buffer.from(file.source).toString()))
    continue
  }
  for (const [id, { code }] of Object.entries(file.modules)) {
    // Drops the mark of a virtual module and any query: `src/A.vue?vue&type=script` is reported as
    // `src/A.vue`.
    const path = normalizePath(relative('.', id.replace(/^\0|\?.*/g, '')))
    // A module of which nothing is left in the chunk has no code, and so is no fault.
    if (code) report(path, tooNewInScript(code))
    if (code && /^(sandbox|tests)\/|StandIn/.test(path)) faults.add(`${path} must not reach a phone`)
  }
}

console.log([...faults].join('\n') || 'The build is fit for the oldest web views, and holds no stand-in.')
process.exit(faults.size ? 1 : 0)
