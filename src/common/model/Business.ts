/** A kind of listing: a row of `mapModel`. */
export interface Business {
  index: 1 | 2 | 3 | 4 | 8 | 32 | 1024
  name: string
  /** Not set for the two that share another's index. */
  selected: boolean
}
