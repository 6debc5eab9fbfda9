import type { Load } from '../list/useLoad'

export interface AmountLine {
  name: string
  /** As it is shown: "￥12.0". */
  amount?: string
  /** Stands behind the amount: "x2张". */
  note?: string
  /** A part of the line above, such as one night. */
  minor?: boolean
}

export interface AmountBarProps {
  label?: string
  /** Yuan; none when a price is not known. */
  amount?: string
  action: string
  colour?: 'red' | 'orange'
  /** Names the way to the details: "明细". */
  more?: string
  /** What a tap on the amount shows. */
  sheet?: { title: string; lines: AmountLine[] }
  /** Takes that tap instead, for details of the form's own. */
  onMore?: () => unknown
  /** What others change, and the user has seen: after a sleep, a tap on the action reads it again first. */
  reads?: Load<unknown>[]
  /** The details are showing. */
  open?: boolean
}
