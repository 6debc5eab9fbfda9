/*
 * Puts the imports of the `.ts` and `.vue` files under `src` before `breach`, prints those it
 * refuses, and exits with 1 if there are any.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { breach } from './breach'

/**
 * The bracket is captured to tell `import('…')`, on demand, from a plain import.
 */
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

for (const line of breaches) console.error(line)
process.exit(breaches.length ? 1 : 0)
