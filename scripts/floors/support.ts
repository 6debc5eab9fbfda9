import type { CompatData, Identifier, SimpleSupportStatement } from '@mdn/browser-compat-data'
import { createRequire } from 'node:module'

export const mdn: CompatData = createRequire(import.meta.url)('@mdn/browser-compat-data')

/** The same as the build's target, which lowers syntax only. */
const FLOORS = [
  ['webview_android', 93],
  ['safari_ios', 15.5],
] as const

const version = (text: unknown) => parseFloat(String(text).replace('≤', ''))

/** Whether one of our oldest web views lacks the feature. `hasPrefixed` tells which vendor's form is written too. */
export function isTooNew(feature: Identifier | undefined, hasPrefixed = (_prefix: string) => false) {
  const support = feature?.__compat?.support
  const holdsAt = (floor: number) => (it: SimpleSupportStatement) =>
    version(it.version_added) <= floor &&
    !(version(it.version_removed) <= floor) &&
    !it.flags &&
    !it.alternative_name &&
    (!it.prefix || hasPrefixed(it.prefix))
  return Boolean(support) && FLOORS.some(([view, floor]) => ![support![view] ?? []].flat().some(holdsAt(floor)))
}

export const partsOf = (feature: Identifier) =>
  Object.entries(feature).filter(([name]) => name !== '__compat') as [string, Identifier][]

export const partOf = (feature: Identifier | undefined, name: string) =>
  feature && Object.hasOwn(feature, name) ? (feature[name] as Identifier) : undefined
