import { posix } from 'node:path'

const moduleOf = (path: string) => /^src\/module\/([^/]+)/.exec(path)?.[1]

/** Here a module's screens are imported on demand, for all who open them from outside it. */
const SCREENS = /^src\/common\/navigation\/(screens|startScreens)\.ts$/

/** The rooms of common/, from the ground up. Widgets open shared screens, so the two share a layer. */
const LAYERS = ['style utils', 'model', 'navigation', 'phone', 'constant', 'http', 'widget page', 'update']

/** What stands in no room is on top. */
function layerOf(path: string) {
  const layer = LAYERS.findIndex((rooms) => rooms.split(' ').includes(path.split('/')[2]!))
  return layer < 0 ? LAYERS.length : layer
}

/** The rule of the house that an import breaks, if any. */
export function breach(file: string, path: string, isOnDemand = false): string | undefined {
  if (!/^[.@]\.?\/|^\.\.?$/.test(path)) return undefined
  const target = path.startsWith('@/') ? `src/${path.slice(2)}` : posix.join(posix.dirname(file), path)
  const module = moduleOf(target)

  if (!target.startsWith('src/')) return 'the app takes nothing from outside src/'
  if (file.startsWith('src/common/') && !module && layerOf(target) > layerOf(file)) {
    const isAllowed = file.endsWith('.test.ts') || (isOnDemand && target.endsWith('.vue'))
    return isAllowed ? undefined : `a room of common/ takes only from those below it (${LAYERS.join(' < ')})`
  }
  if (!module || module === moduleOf(file)) return undefined
  if (isOnDemand && SCREENS.test(file)) return undefined
  if (file.startsWith('src/common/')) return 'common/ reaches no module, but for the screens in navigation/screens.ts'
  if (!/^src\/module\/[^/]+(\/index)?$/.test(target))
    return 'a module is reached only through its door, its screens through navigation/screens.ts'
}
