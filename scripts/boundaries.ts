import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { breach } from './breach'

const IMPORT = /(?:from|import)\s*(\()?\s*'([^']+)'/g

const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .map((name) => posix.join('src', name.replaceAll('\\', '/')))
  .filter((file) => /\.(ts|vue)$/.test(file))

const breaches = files.flatMap((file) =>
  [...readFileSync(file, 'utf8').matchAll(IMPORT)].flatMap(([, bracket, path]) => {
    const rule = breach(file, path!, Boolean(bracket))
    return rule ? `${file} imports ${path}: ${rule}` : []
  }),
)

// Anywhere else such a screen would escape doorChecks.ts.
for (const file of files.filter((it) => !it.startsWith('src/common/navigation/')))
  if (/\bbehindDoor[<(]/.test(readFileSync(file, 'utf8')))
    breaches.push(`${file}: a screen is named only in navigation/screens.ts`)

for (const line of breaches) console.error(line)
process.exit(breaches.length ? 1 : 0)
