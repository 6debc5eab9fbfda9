import type { Position } from '../region/places'

/** Metres east and south of the region's middle; amap.js counts them alike. */
export interface Spot {
  x: number
  y: number
}

export const spotOf = ({ longitude, latitude }: Position): Spot => ({
  x: Math.round((longitude - 105.44) * 97_400),
  y: Math.round((28.88 - latitude) * 111_200),
})

export const away = (a: Spot, b: Spot) => Math.hypot(a.x - b.x, a.y - b.y)

/** The spot that lies so far along the way from one to the other, and so far to the side of it. */
export const between = (from: Spot, to: Spot, share: number, aside = 0): Spot => ({
  x: Math.round(from.x + (to.x - from.x) * share + (to.y - from.y) * aside),
  y: Math.round(from.y + (to.y - from.y) * share - (to.x - from.x) * aside),
})

/** A path that runs smoothly through the spots. */
export const curve = (spots: Spot[]) =>
  spots
    .map((to, index) => {
      const from = spots[index - 1]
      if (!from) return `M${to.x} ${to.y}`
      const [before, after] = [spots[index - 2] ?? from, spots[index + 1] ?? to]
      const bends = [
        from.x + (to.x - before.x) / 6,
        from.y + (to.y - before.y) / 6,
        to.x - (after.x - from.x) / 6,
        to.y - (after.y - from.y) / 6,
      ]
      return `C${bends.map(Math.round).join(' ')} ${to.x} ${to.y}`
    })
    .join('')
