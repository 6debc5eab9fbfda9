import { posix } from 'node:path'

const moduleOf = (path: string) => /^src\/module\/([^/]+)/.exec(path)?.[1]

/** The rule of the house that an import breaks, if any. */
export function breach(file: string, path: string): string | undefined {
  if (!/^[.@]\.?\/|^\.\.?$/.test(path)) return undefined
  const target = path.startsWith('@/') ? `src/${path.slice(2)}` : posix.join(posix.dirname(file), path)
  const module = moduleOf(target)

  if (!target.startsWith('src/')) return 'the app takes nothing from outside src/'
  if (!module || module === moduleOf(file)) return undefined
  if (file.startsWith('src/common/')) return 'common/ reaches no module'
  if (!/^src\/module\/[^/]+(\/index)?$/.test(target)) return 'a module is reached only through its door'
}
