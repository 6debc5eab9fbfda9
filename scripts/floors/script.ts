/*
 * Parses a built script and names the features in it that the oldest web views lack, going by
 * MDN's data. The tables of names are made once, at loading. Each call then walks the syntax tree
 * and gathers suspects in one set and the script's own names in another. They are compared only at
 * the end, because a definition may stand after its use.
 */
import { parseSync, Visitor, type ESTree } from 'vite'
import { isTooNew, mdn, partOf, partsOf } from './support'

const { api } = mdn
const builtins = mdn.javascript.builtins!

/**
 * A name in none of the tables gives undefined, which `isTooNew` never counts as too new.
 */
const globalNamed = (name: string) => partOf(builtins, name) ?? partOf(api, name) ?? partOf(api.Window, name)

/**
 * `navigator.userActivation` is looked up in `Navigator`, and `AbortSignal.timeout` as
 * `timeout_static`, the data's name for a static member. For another lowercase owner the answer is
 * about the owner itself, whatever the member.
 */
function memberOf(owner: string, name: string) {
  if (['window', 'globalThis', 'self'].includes(owner)) return globalNamed(name)
  if (['document', 'navigator', 'crypto', 'performance'].includes(owner))
    return partOf(api[owner[0]!.toUpperCase() + owner.slice(1)], name)
  // `navigation`, `scheduler` and their like.
  if (/^[a-z]/.test(owner)) return partOf(api.Window, owner)
  return partOf(partOf(builtins, owner), name) ?? partOf(partOf(api, owner), `${name}_static`)
}

// What a method is called on is not known. So only its name counts, if an everyday object has it and nothing old.
const EVERYDAY =
  /^((Typed)?Array|ArrayBuffer|String|Promise|Map|Set|Blob|Re(quest|sponse)|Node|(HTML\w*)?Element|Canvas\w+2D)$/
const members = [builtins, api]
  .flatMap(partsOf)
  .flatMap(([owner, parts]) => partsOf(parts).map(([name, part]) => ({ owner, name, isNew: isTooNew(part) })))
const newMethods = new Set(members.filter(({ owner }) => EVERYDAY.test(owner)).map(({ name }) => name))
// One owner that has the name in the old web views is enough to clear it, even one that is not
// everyday, since the call does not show which is meant.
for (const { name, isNew } of members) if (!isNew) newMethods.delete(name)

/**
 * Matches `(?<=` and `(?<!`, but not a named group such as `(?<year>`.
 */
const LOOKBEHIND = /\(\?<[=!]/

/** What a script uses that is too new. A name that it defines itself is its own. */
export function tooNewInScript(code: string) {
  const found = new Set<string>()
  const own = new Set<string>()
  // Follows destructuring down to the variable: `{ a: b = 1 }` defines `b`. Methods are stored as
  // `.name()`, so that a variable and a method of one name do not hide each other.
  const define = (node: ESTree.Node | null, as = (name: string) => name) => {
    if (node?.type === 'Identifier') own.add(as(node.name))
    if (node?.type === 'AssignmentPattern') define(node.left)
    if (node?.type === 'ObjectPattern') for (const part of node.properties) define(part.value ?? null)
  }
  const method = (name: string) => `.${name}()`

  function called({ callee }: ESTree.CallExpression | ESTree.NewExpression) {
    if (callee.type === 'Identifier' && isTooNew(globalNamed(callee.name))) found.add(callee.name)
    if (callee.type !== 'MemberExpression' || callee.computed) return
    if (newMethods.has(callee.property.name)) found.add(method(callee.property.name))
  }

  const { program, errors } = parseSync('built.js', code)
  // The parser returns its errors instead of throwing them, and a script that was not read must
  // not pass as one without faults.
  if (errors.length) throw new Error(errors[0]!.message)
  new Visitor({
    VariableDeclarator: ({ id }) => define(id),
    FunctionDeclaration: ({ id }) => define(id),
    Property: ({ key }) => define(key, method),
    MethodDefinition: ({ key }) => define(key, method),
    CallExpression: called,
    NewExpression: called,
    MemberExpression({ object, property, computed }) {
      if (computed || object.type !== 'Identifier' || property.type !== 'Identifier') return
      if (isTooNew(memberOf(object.name, property.name))) found.add(`${object.name}.${property.name}`)
    },
    // Strings are literals too, so a pattern given to `new RegExp` as text is found as well.
    Literal: ({ raw }) => void (LOOKBEHIND.test(raw ?? '') && found.add('lookbehind')),
    TemplateElement: ({ value }) => void (LOOKBEHIND.test(value.raw) && found.add('lookbehind')),
  }).visit(program)
  // A script that defines `navigator` also clears `navigator.userActivation`. A method begins with
  // the dot, so only its full name clears it.
  return [...found].filter((name) => !own.has(name) && !own.has(name.split('.')[0]!))
}
