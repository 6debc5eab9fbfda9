/*
 * Turns places into three path strings for drawRegion: lanes to places farther than 8000 metres
 * from the middle, parks around the scenic spots and hamlets around the rest. Lanes start from the
 * spots of streets and avenues or from places already joined. The patches take their shapes from
 * diceFor, which is given the place's name.
 */
import { diceFor } from '../pictures/dice'
import { away, between, curve, type Spot } from './ground'
import { places } from './places'
import { ways } from './ways'

const streets = ways.filter(({ kind }) => kind === 'street' || kind === 'avenue').flatMap(({ spots }) => spots)
const MIDDLE = { x: 0, y: 0 }

/** Each place out of town is joined to the nearest spot that a road has reached before. */
export const lanes = places
  .filter((place) => away(place, MIDDLE) > 8000)
  .sort((a, b) => away(a, MIDDLE) - away(b, MIDDLE))
  .map((place, index, all) => {
    // The sort makes all.slice(0, index) the places nearer the middle, which have their lanes by
    // now, so a far lane can branch off from them.
    const reached: Spot[] = [...streets, ...all.slice(0, index)]
    const near = reached.reduce((best, spot) => (away(place, spot) < away(place, best) ? spot : best))
    return curve([near, between(near, place, 0.3, 0.1), between(near, place, 0.7, -0.08), place])
  })
  .join('')

/** Patches of land around places, each with a shape of its own. */
const patches = (around: typeof places, reach: number) =>
  around
    .map(({ name, x, y }) => {
      const dice = diceFor(name)
      const corners = Array.from({ length: 9 }, (_, index) => {
        const [turn, far] = [(index * Math.PI * 2) / 9, (dice.between(5, 10) / 10) * reach]
        return { x: Math.round(x + Math.cos(turn) * far * 1.3), y: Math.round(y + Math.sin(turn) * far) }
      })
      // The curves meet halfway along each side with the corners as control points, so the outline
      // has no kinks; it starts and ends at sides[8].
      const sides = corners.map((corner, index) => between(corner, corners[(index + 1) % 9]!, 0.5))
      const rounded = corners.map((corner, index) => `Q${corner.x} ${corner.y} ${sides[index]!.x} ${sides[index]!.y}`)
      return `M${sides[8]!.x} ${sides[8]!.y}${rounded.join('')}`
    })
    .join('')

const isPark = ({ kind }: { kind: string }) => kind === 'spot'

export const parks = patches(places.filter(isPark), 700)
export const hamlets = patches(
  places.filter((place) => !isPark(place)),
  800,
)
