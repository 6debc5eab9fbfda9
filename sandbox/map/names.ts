import { cities } from '../region/areas'
import { between, spotOf, type Spot } from './ground'
import { places } from './places'
import { ways, type Way } from './ways'

/** Words on the map, with the room that they take around their spot in pixels. */
interface Name extends Spot {
  kind: string
  drawing: string
  left: number
  right: number
  height: number
  /** A pixel may span so many metres before the words are left out. */
  until: number
}

const cityNames = cities.map((city): Name => {
  const drawing = `<text y="6">${city.name}</text>`
  return { ...spotOf(city), kind: 'city', drawing, left: 30, right: 30, height: 26, until: 500 }
})

const placeNames = places.map(({ kind, name, x, y }): Name => {
  const drawing = `<circle r="3.5"/><text x="7" y="4">${name}</text>`
  return { x, y, kind, drawing, left: 6, right: name.length * 11 + 9, height: 18, until: kind === 'spot' ? 130 : 18 }
})

const UNTIL = { river: 130, tributary: 40, avenue: 24, street: 15 }

/** On every other stretch, upright where the way runs down the map. */
const wayNames = ({ kind, name, spots }: Way) =>
  spots.flatMap((from, index): Name[] => {
    const to = spots[index + 1]
    if (!to || index % 2 === 0) return []
    const around = between(spots[index - 1]!, spots[index + 2] ?? to, 0.5)
    const slope = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI
    const isSteep = Math.abs(slope) > 50
    const [width, height] = isSteep ? [16, name.length * 12] : [name.length * 12, 16]
    const turn = Math.round(isSteep ? slope - 90 * Math.sign(slope) : slope)
    const drawing = `<text ${isSteep ? 'class="steep"' : 'y="4"'} transform="rotate(${turn})">${name}</text>`
    const onCurve = between(between(from, to, 0.5), around, -1 / 8)
    return [{ ...onCurve, kind: `${kind} way`, drawing, left: width / 2, right: width / 2, height, until: UNTIL[kind] }]
  })

/** How many metres a pixel may span before two names touch. */
function untilTouching(one: Name, other: Name) {
  const [west, east] = one.x < other.x ? [one, other] : [other, one]
  return Math.max(
    (east.x - west.x) / (west.right + east.left),
    (Math.abs(one.y - other.y) * 2) / (one.height + other.height),
  )
}

/** The greatest first; each gives way to those before it. */
export const names = [...cityNames, ...placeNames, ...ways.flatMap(wayNames)]
  .sort((a, b) => b.until - a.until)
  .reduce<Name[]>((placed, name) => {
    const limits = placed.map((other) => [untilTouching(name, other), other.until] as const)
    const until = Math.min(name.until, ...limits.filter(([limit, end]) => limit < end).map(([limit]) => limit))
    return [...placed, { ...name, until }]
  }, [])
