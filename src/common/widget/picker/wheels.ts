/** One wheel. Its entries stand for the numbers from `first` on: positions, unless it is given. */
export interface Wheel {
  texts: string[]
  first?: number
}

/** What the wheels hold while they stand at these numbers. Each depends only on those to its left. */
export type Wheels = (chosen: number[]) => Wheel[]

/** Brings every wheel, from left to right, to the nearest entry that it has. */
export function settle(wheels: Wheels, wanted: number[]): number[] {
  const chosen = [...wanted]
  for (const [column, number] of wanted.entries()) {
    const { texts, first = 0 } = wheels(chosen)[column]!
    chosen[column] = Math.max(first, Math.min(number, first + texts.length - 1))
  }
  return chosen
}
