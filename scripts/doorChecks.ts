// Screens that are opened by name escape the compiler. This writes a file, never run, that holds each against its door.
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

const DECLARED = /export const (\w+) =\s*(behindDoor|toCome)\b[^(]*\(\s*'(\w+)',\s*'(\w+)'/g

function hasArrived(module: string, name: string) {
  const door = `src/module/${module}/index.ts`
  return existsSync(door) && new RegExp(`\\b${name}\\b(?![.'])`).test(readFileSync(door, 'utf8'))
}

const declared = [...readFileSync('src/common/navigation/screens.ts', 'utf8').matchAll(DECLARED)]

const checks = declared.flatMap(([, screen, how, module, name]) => {
  if (how === 'behindDoor') return `keeps(screens.${screen}, (await import('./module/${module}')).${name})`
  if (!hasArrived(module!, name!)) return []
  console.error(`${screen} is built: in navigation/screens.ts, change its toCome to behindDoor.`)
  process.exitCode = 1
  return []
})

writeFileSync(
  'src/doors.generated.ts',
  `// Written by scripts/doorChecks.ts. An error here means that a screen and navigation/screens.ts disagree.
import * as screens from './common/navigation/screens'
import type { Keeps } from './common/navigation/screenTypes'

declare const keeps: Keeps

${checks.join('\n')}
`,
)
