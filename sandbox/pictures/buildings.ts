/*
 * Builds the houses of the landscapes and streets from plain SVG shapes. Pagoda, house and tower
 * stand on the point or line they are given and grow upwards, towards negative y, one storey or
 * row of windows at a time. Storeys are painted from the ground up, so each one overlaps the roof
 * below it.
 */
import { at, circle, ellipse, faded, line, rect, shape, times } from './svg'

const TILES = '#37474f'
const LACQUER = '#c9503c'

/** A tiled roof with upturned eaves, `half` wide to either side. */
const roof = (y: number, half: number, height: number) =>
  shape(
    `M${-half - 6} ${y - 7}q${half * 0.4} 2 ${half * 0.5} ${7 - height}h${half + 12}q${half * 0.1} ${height - 5} ${half * 0.5} ${height - 7}q-3 8-12 8h${12 - half * 2}q-9 0-12-8`,
    TILES,
  )

export const lantern = (x: number, y: number, scale = 1) =>
  at(
    x,
    y,
    [
      faded(0.25, circle(0, 10, 11, '#ffb85c')),
      line('M0 0v22', '#f2b84b', 1.4),
      ellipse(0, 10, 7, 6, '#e8452f'),
      ellipse(0, 10, 3, 6, '#ff7a4d'),
    ],
    scale,
  )

export const pagoda = (x: number, y: number, scale: number, floors: number) =>
  at(
    x,
    y,
    [
      line(`M0 0V${-floors * 27 - 24}`, TILES, 2.5),
      times(floors, (floor) => {
        // Floor 0 is 24 wide to either side with its top at -27, floor 2 is 18 with its top at
        // -81. Walls are 30 high but only 27 apart, which leaves no gap.
        const [half, top] = [24 - floor * 3, -27 * (floor + 1)]
        return (
          rect(-half, top, half * 2, 30, LACQUER) + rect(-4, top + 5, 8, 11, '#ffe0a3', 3) + roof(top, half + 9, 13)
        )
      }),
    ],
    scale,
  )

export const house = (x: number, y: number, scale: number, floors: number) =>
  at(
    x,
    y,
    [
      times(floors, (floor) => {
        // The wall of the next storey hides the middle of the roof below, so lower roofs are flat
        // and show as eaves; only the last gets the full height.
        const top = -44 * (floor + 1)
        return [
          rect(-42, top, 84, 44, floor ? '#f6e7cf' : '#fffaf0'),
          rect(-42, top, 84, 7, '#00000018'),
          times(
            3,
            (i) => rect(i * 25 - 33, top + 13, 16, 17, '#8a5638') + rect(i * 25 - 31, top + 15, 12, 13, '#ffd98a'),
          ),
          line(`M-41 ${top}v43M41 ${top}v43`, '#8a5638', 2.5),
          roof(top, 50, floor === floors - 1 ? 26 : 12),
        ].join('')
      }),
      rect(-9, -32, 18, 32, '#8a5638'),
      lantern(-47, -43, 0.8),
      lantern(47, -43, 0.8),
    ],
    scale,
  )

/** A block that stands on `foot`, with rows of windows whose colours `pane` deals out. */
export function tower(x: number, foot: number, width: number, height: number, wall: string, pane: () => string) {
  // Windows are 7 wide with gaps of 5. A width of 60 gives 4 columns, 43 across, and so a margin
  // of 8.5 on both sides.
  const columns = Math.floor((width - 6) / 12)
  const left = x + (width - columns * 12 + 5) / 2
  const row = (y: number) => times(columns, (i) => rect(left + i * 12, y, 7, 8, pane()))
  return (
    rect(x, foot - height, width, height, wall, 2) +
    times(Math.floor(height / 16) - 1, (i) => row(foot - height + 10 + i * 16))
  )
}
