import type { VNode } from 'vue'

/** One row of the search: its business draws it, or it is described. */
export type Result = { id?: string } & ({ draw(): VNode } | Described)

export interface Described {
  picture?: string
  name?: string
  detail?: string
  /** `from` is the word for the user in "距我". */
  distance?: { metres?: string; from: string; blue?: boolean }
  pinned?: boolean
  open(): unknown
}
