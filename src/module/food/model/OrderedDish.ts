import type { FoodInfo } from './FoodInfo'
import type { FoodSperificationCount } from './specifications'

/** A line of the basket as the order form gets it. `price` is fen, of the specification where there is one. */
export interface OrderedDish {
  dish: FoodInfo
  specification?: FoodSperificationCount
  price?: number
  count: number
}
