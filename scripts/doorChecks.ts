// Screens that are opened by name escape the compiler. This writes a file, never run, that holds each against its door.
import { readFileSync, writeFileSync } from 'node:fs'

const DECLARED = /export const (\w+) =\s*behindDoor\b[^(]*\(\s*'(\w+)',\s*'(\w+)'/g

const declared = [...readFileSync('src/common/navigation/screens.ts', 'utf8').matchAll(DECLARED)]

const checks = declared.map(
  ([, screen, module, name]) => `keeps(screens.${screen}, (await import('./module/${module}')).${name})`,
)

writeFileSync(
  'src/doors.generated.ts',
  `// Written by scripts/doorChecks.ts. An error here means that a screen and navigation/screens.ts disagree.
import * as screens from './common/navigation/screens'
import type { Keeps } from './common/navigation/screenTypes'

declare const keeps: Keeps

${checks.join('\n')}
`,
)
