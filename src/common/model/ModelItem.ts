import type { IconNode } from 'lucide'

/** One entry of a menu or grid. */
export interface ModelItem {
  title?: string
  /** Drawn in place of the pictures. */
  icon?: IconNode
  /** One of the app's own pictures; it also stands in for `url`. */
  image?: string
  url?: string
  /** Shown at the right end of a row. */
  value?: string
  note?: string
  enabled?: boolean
  number?: number
  onTap?: () => unknown
}
