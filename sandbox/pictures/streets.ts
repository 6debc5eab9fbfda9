/*
 * Composes four outdoor scenes: a waterside town, a city with a bridge, a hotel and a coach on a
 * road. Each function returns a list of SVG strings whose order is the painting order, so moving
 * an entry changes what hides what. Several pieces are drawn longer than needed and rely on a
 * later one to cover their ends. Objects made of many parts are drawn around their own origin and
 * then moved into place with `at`.
 */
import { house, lantern, pagoda, tower } from './buildings'
import type { Dice } from './dice'
import type { Light } from './light'
import { boat, farRanges, ridge, sky, tree, water } from './nature'
import { at, circle, ellipse, faded, line, rect, shape, times } from './svg'

/**
 * Each block is 150 tall wherever its top falls, so its lower end lies up to 90 below `foot`.
 * Something painted afterwards has to cover that part.
 */
const skyline = (dice: Dice, light: Light, foot: number) =>
  times(14, (i) => rect(i * 44 - 6, foot - dice.between(60, 150), dice.between(30, 42), 150, light.far, 2))

/**
 * The quay comes after the water and reaches y 316, two units over the water's upper edge at 314.
 * The lanterns follow the rope they hang from.
 */
export const town = (dice: Dice, light: Light) => [
  sky(dice, light),
  farRanges(dice, light, 250),
  pagoda(dice.between(220, 390), 250, 1, 5),
  times(9, (i) => tree(i * 74, 285, dice.between(10, 15) / 10, i % 2 ? light.near : light.middle)),
  times(6, (i) => house(i * 112 + 20, 300, 1, dice.between(1, 2))),
  water(dice, light, 314),
  rect(0, 298, 600, 18, '#a9a39a') + rect(0, 298, 600, 4, '#d9d3c7'),
  faded(
    0.3,
    times(18, (i) => rect(i * 34, dice.between(322, 345), 22, 3, '#ffd98a', 2)),
  ),
  boat(dice.between(180, 420), 362, 1.15, light.dark),
  line('M0 14Q90 62 190 0', light.dark, 1.5),
  lantern(38, 29, 1.7) + lantern(88, 34, 1.7) + lantern(138, 24, 1.7),
]

export function city(dice: Dice, light: Light) {
  // A function and not a colour, so that each call picks again; two picks in three give the
  // light's window colour.
  const pane = () => dice.pick([light.window, light.window, '#ffffff30'])
  const paint = dice.pick(['#e8573f', '#fffaf0'])
  // Five pairs of cables climb in steps of 10 and spread in steps of 26. The pylon at 165 reaches
  // from 35 to 295 and the one at 435 from 305 to 565, which leaves a gap of 10 in the middle.
  const pylon = (x: number) =>
    times(5, (i) => line(`M${x - 26 * (i + 1)} 292L${x} ${212 - i * 10}L${x + 26 * (i + 1)} 292`, '#ffffffcc', 1.2)) +
    shape(`M${x - 3} 160h6l6 172h-18z`, paint)
  // Only towers 4 to 6 may rise to 190, which puts the tall ones in one group; the others stop at
  // 120. The bridge deck is painted after the pylons and crosses in front of them.
  return [
    sky(dice, light),
    ridge(dice, 220, 80, light.far, light.haze, 200),
    faded(0.8, skyline(dice, light, 280)),
    times(11, (i) =>
      tower(
        i * 56 - 4,
        284,
        dice.between(36, 50),
        dice.between(60, i > 3 && i < 7 ? 190 : 120),
        i % 2 ? light.near : light.middle,
        pane,
      ),
    ),
    water(dice, light, 282),
    pylon(165) + pylon(435),
    rect(0, 291, 600, 8, paint) + rect(0, 299, 600, 3, '#00000030'),
    at(dice.between(220, 380), 362, [
      rect(-22, -27, 40, 14, '#fff', 4) + rect(-38, -16, 72, 18, '#fff', 4),
      times(6, (i) => rect(i * 11 - 33, -11, 7, 6, light.water, 1)),
      shape('M-52 0H58L44 14h-90z', light.dark),
    ]),
  ]
}

export function hotel(dice: Dice, light: Light) {
  const [wall, wing, trim] = dice.pick([
    ['#fff6e6', '#ecd9bd', '#a5643c'],
    ['#f4f8fb', '#d3e0ea', '#3d5a73'],
    ['#fbe9dc', '#e6c3ab', '#9c4434'],
  ] as const)
  // Draws a building upwards from y 0, with 30 units for each floor and 58 kept for the entrance
  // level.
  const block = (half: number, floors: number, colour: string) => {
    // For a half width of 92 and 6 floors the top is -238 and there are 6 columns. Their panes run
    // from -74 to 74, so they stay centred on the wall.
    const [top, columns] = [-58 - floors * 30, Math.floor(half / 14)]
    const pane = (i: number, floor: number) =>
      rect(i * 26 - columns * 13 + 4, top + 14 + floor * 30, 18, 19, dice.pick(['#ffd98a', '#86b6cf', '#86b6cf']), 2)
    return [
      rect(-half, top, half * 2, -top, colour),
      rect(-half - 6, top - 7, half * 2 + 12, 9, trim, 2),
      times(
        floors,
        (floor) => times(columns, (i) => pane(i, floor)) + rect(-half, top + 34 + floor * 30, half * 2, 2, '#00000014'),
      ),
    ].join('')
  }
  // Both backdrops are built before one is picked, so the dice are thrown for both. The low wing
  // goes before the taller main block, which stands in front of it. Trees at 24 to 195 and 402 to
  // 573 leave the middle open for the drive.
  return [
    sky(dice, light),
    dice.pick([farRanges(dice, light, 290), faded(0.7, skyline(dice, light, 320))]),
    rect(0, 318, 600, 82, light.near),
    at(300, 330, [
      block(dice.between(150, 190), dice.between(2, 4), wing),
      block(dice.between(70, 92), dice.between(5, 6), wall),
      rect(-46, -42, 92, 42, '#ffd98a') + line('M-46-42V0M-16-42V0M16-42V0M46-42V0', trim, 3),
      shape('M-60-56H60l10 15H-70z', trim),
      shape('M-50 0H50l70 70h-240z', '#efe6d6'),
    ]),
    times(8, (i) =>
      tree((i < 4 ? 24 : 174) + i * 57, 346, dice.between(9, 13) / 10, i % 2 ? light.dark : light.middle),
    ),
    times(10, (i) => ellipse((i < 5 ? 0 : 240) + i * 40, 396, 32, dice.between(18, 28), light.dark)),
  ]
}

export function coach(dice: Dice, light: Light) {
  const stripe = dice.pick(['#1fa97a', '#f2803a', '#3584e4'])
  // Wheels are centred on y 0 with a radius of 25, which brings their lowest point to the shadow
  // under the coach.
  const wheel = (x: number) => circle(x, 0, 25, '#263238') + circle(x, 0, 13, '#cfd8dc') + circle(x, 0, 4, '#78909c')
  // The stripe is laid over the lower body, and the wheels come last so that they cover both.
  return [
    sky(dice, light),
    farRanges(dice, light, 260),
    times(8, (i) => tree(i * 82 + 10, 302, dice.between(8, 12) / 10, light.near)),
    rect(0, 296, 600, 104, light.near) + rect(0, 308, 600, 68, '#56626b'),
    times(7, (i) => rect(i * 92, 356, 50, 4, '#ffffffb0', 2)),
    at(300, 316, [
      ellipse(0, 24, 185, 7, '#00000040'),
      rect(-90, -132, 120, 16, '#dde5ea', 6),
      shape('M-170-106q0-16 16-16H140q22 0 26 22l8 52V-8q0 10-10 10H-160q-10 0-10-10z', '#fff'),
      shape('M-158-106H164l8 58h-30l-22-14H-158z', '#2f4858'),
      times(6, (i) => rect(i * 46 - 116, -106, 3, 44, '#ffffff70')),
      shape('M-170-44C-60-58 0-14 174-26v18q0 10-10 10H-160q-10 0-10-10z', stripe),
      rect(160, -38, 14, 8, '#ffd54f', 3),
      wheel(-102) + wheel(104),
    ]),
  ]
}
