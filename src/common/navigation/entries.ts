import { computed, shallowReactive, type Component, type InjectionKey } from 'vue'

/** On whose behalf a flow runs: a page, or the app itself. */
export interface Owner {
  open: boolean
  /** A call: what others open goes beneath it. */
  staysInFront?: boolean
  /** The app acts by itself. */
  isUnasked?: boolean
}

/** Owns what must go on whichever page closes: sockets, polls, an incoming call. */
export const wholeApp: Owner = { open: true }

/** One page, sheet or dialog on the stack. */
export interface Entry {
  key: number
  kind: 'page' | 'sheet' | 'dialog'
  component: Component
  props: object
  /** A page is its own owner; a sheet or dialog belongs to the page that opened it. */
  owner: Owner
  opener: Owner
  close(result?: unknown): void
  onBack?: () => unknown
}

export const stack = shallowReactive<Entry[]>([])

export const topPage = computed(() => stack.filter(({ kind }) => kind === 'page').pop())

export const ENTRY: InjectionKey<Entry> = Symbol()

let lastKey = 0
export const nextKey = () => ++lastKey
