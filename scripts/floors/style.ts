import type { Identifier } from '@mdn/browser-compat-data'
import { parse, type Declaration, type Node } from 'postcss'
import { isTooNew, mdn, partOf, partsOf } from './support'

const { properties, selectors, types, 'at-rules': atRules } = mdn.css

/** Functions such as `color-mix` stand below the type that they give. */
const withAllBelow = (type: Identifier): [string, Identifier][] =>
  partsOf(type).flatMap((part) => [part, ...withAllBelow(part[1])])
const functions = withAllBelow(types!)
const isNewFunction = (name: string) => {
  const named = functions.filter(([it]) => it === name)
  return named.length > 0 && named.every(([, feature]) => isTooNew(feature))
}

const NEW_UNITS = /(?<=\d)(cq(w|h|i|b|min|max)|[dls]v(w|h|i|b|min|max)|v[ib]|r?lh)\b/g

const all = (text: string, pattern: RegExp) => text.match(pattern) ?? []

const isAskedFor = (node?: Node): boolean =>
  Boolean(node) && (('name' in node! && node.name === 'supports') || isAskedFor(node!.parent))

function inDeclaration(declaration: Declaration) {
  const { prop, parent } = declaration
  const value = declaration.value.replace(/url\(.*?\)|".*?"|--[\w-]+/g, '')
  const named = (name: string) => parent!.nodes.filter((it) => it.type === 'decl' && it.prop === name)
  const hasPrefixed = (prefix: string) => named(prefix + prop).length > 0
  const property = partOf(properties, prop)
  if (isTooNew(property, hasPrefixed)) return [prop]
  // An old web view keeps the declaration before; not so for a variable, which takes any value.
  if (!prop.startsWith('--') && named(prop)[0] !== declaration) return []
  // `start` and `end` came late to flex boxes only.
  if (/^(align|place)-/.test(prop) && /grid/.test(named('display').join())) return []
  return [
    ...all(value, /[a-z-]+/g).flatMap((word) =>
      isTooNew(partOf(property, word), hasPrefixed) ? `${prop}: ${word}` : [],
    ),
    ...all(value, /[a-z-]+(?=\()/g).flatMap((name) => (isNewFunction(name) ? `${name}()` : [])),
    ...all(value, NEW_UNITS),
  ]
}

/** The features of a style sheet that are too new and have no fallback. */
export function tooNewInStyle(css: string) {
  const found: string[] = []
  parse(css).walk((node) => {
    if (isAskedFor(node)) return
    if (node.type === 'decl') found.push(...inDeclaration(node))
    if (node.type === 'atrule' && isTooNew(partOf(atRules, node.name))) found.push(`@${node.name}`)
    if (node.type === 'rule')
      found.push(...all(node.selector, /:[a-z][a-z-]*/g).filter((name) => isTooNew(partOf(selectors, name.slice(1)))))
  })
  return [...new Set(found)]
}
