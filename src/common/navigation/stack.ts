import { shallowReactive, watch, type Component } from 'vue'
import { hideKeyboard } from '../utils/keyboard'
import { nextKey, stack, wholeApp, type Entry, type Owner } from './entries'
import { actFor, currentOwner, FlowEnded, whileOpen } from './flow'
import { isBlocked } from './loading'
import { loadScreen } from './loadScreen'
import type { Opened, PropsArgument, Result, Screen, ScreenClass } from './screenTypes'

type Kind = Entry['kind'] | 'call'

/** A screen that was asked for and is not there yet. */
type Arrival = { kind: Kind | 'first'; opener: Owner }

const arriving = new Set<Arrival>()

export const push = opening('page')
/** A page that stays in front: what other flows open meanwhile goes beneath it. */
export const pushCall = opening('call')
export const openSheet = opening('sheet')
export const openDialog = opening('dialog')

/** Puts one page in place of everything. Flows that awaited the old screens end with them. */
export async function replaceAll<C extends ScreenClass>(screen: Screen<C>, ...[props]: PropsArgument<C>) {
  showFirst(await whileOpen(arrive({ kind: 'first', opener: currentOwner() }, screen)), props)
}

export function showFirst(component: Component, props: object = {}) {
  remove(() => true)
  add('page', component, props, wholeApp)
}

/** The back key: leaves the topmost screen, unless the app is busy with the tap before. */
export function back() {
  const top = stack.at(-1)
  if (top && !isBusy()) dismiss(top)
}

const firstInFront = new WeakMap<Entry, number>()
watch(
  () => stack.at(-1),
  (top) => top && !firstInFront.has(top) && firstInFront.set(top, performance.now()),
  { flush: 'sync' },
)

/** The back key, or a tap beside a sheet or dialog. Nobody has read a dialog that came a moment ago. */
export function dismiss(entry: Entry) {
  if (entry.kind !== 'dialog' || performance.now() - firstInFront.get(entry)! > 500) leave(entry)
}

/** The user leaves a screen without an answer; a screen with `onBack` decides for itself what that means. */
export function leave(entry: Entry) {
  if (entry.onBack) actFor(entry.owner, entry.onBack)
  else entry.close()
}

/** While this holds, taps are dropped: the one before has not had its effect yet. */
export function isBusy() {
  const inFront = stack.at(-1)?.owner
  return isBlocked() || (inFront !== wholeApp && [...arriving].some(({ opener }) => opener === inFront))
}

function opening(kind: Kind) {
  return <C extends ScreenClass>(screen: Screen<C>, ...[props]: PropsArgument<C>) =>
    open(kind, screen, props ?? {}) as Opened<Result<C>>
}

function open(kind: Kind, screen: Component, props: object): Opened<unknown> {
  const opener = currentOwner()
  let close!: (result?: unknown) => void
  const result = new Promise((settle, fail) => {
    const arrival = { kind, opener }
    let wanted = true
    close = (early) => {
      wanted = false
      arriving.delete(arrival)
      settle(early)
    }
    arrive(arrival, screen).then((component) => {
      if (wanted && opener.open) close = add(kind, component, props, opener, settle).close
      else settle(undefined)
    }, fail)
  })
  return Object.assign(whileOpen(result, opener), { close: (answer?: unknown) => close(answer) })
}

async function arrive(arrival: Arrival, screen: Component) {
  const { kind, opener } = arrival
  const isSecondTap = opener !== wholeApp && [...arriving].some((it) => it.kind === kind && it.opener === opener)
  if (isSecondTap) throw new FlowEnded()
  arriving.add(arrival)
  try {
    return await loadScreen(screen)
  } finally {
    arriving.delete(arrival)
  }
}

const settlers = new WeakMap<Entry, (result: unknown) => void>()

function add(kind: Kind, component: Component, props: object, opener: Owner, settle?: (result: unknown) => void) {
  const entry: Entry = shallowReactive({
    key: nextKey(),
    kind: kind === 'call' ? 'page' : kind,
    component,
    props,
    opener,
    owner: kind === 'page' || kind === 'call' ? { open: true, staysInFront: kind === 'call' } : opener,
    close(result?: unknown) {
      if (stack.indexOf(entry) < 1) return
      settle?.(result)
      remove((other) => other === entry || (entry.kind === 'page' && other.owner === entry.owner))
    },
  })
  if (settle) settlers.set(entry, settle)
  stack.splice(placeFor(entry), 0, entry)
  if (entry === stack.at(-1)) hideKeyboard()
  return entry
}

/** A sheet or dialog lies on its own page, and waits there while that is covered. Only a call covers a call. */
function placeFor({ kind, owner }: Entry) {
  if (kind === 'page' && owner.staysInFront) return stack.length
  const ownPage = stack.findIndex((other) => other.kind === 'page' && other.owner === owner)
  const above = stack.findIndex((other, index) =>
    ownPage < 0 ? other.owner.staysInFront : index > ownPage && other.kind === 'page',
  )
  return above < 0 ? stack.length : above
}

function remove(goes: (entry: Entry) => boolean) {
  hideKeyboard()
  for (const entry of stack.filter(goes)) {
    stack.splice(stack.indexOf(entry), 1)
    if (entry.kind === 'page') entry.owner.open = false
    settlers.get(entry)?.(undefined)
  }
}
