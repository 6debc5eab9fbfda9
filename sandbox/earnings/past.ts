import { newId } from '../kit/state'
import { dateTime } from '../kit/time'
import { READY } from '../kit/users'

/** So many rows of the ready account, the newest first, about `days` apart. */
export const past = <T>(count: number, days: number, make: (index: number, time: string) => T) =>
  Array.from({ length: count }, (_, index) => ({
    Id: newId(),
    UserId: READY.id,
    ...make(index, dateTime(-(index + 1) * (days + 0.1373))),
  }))

export const inTurn = <T>(index: number, ...values: T[]) => values[index % values.length]!
