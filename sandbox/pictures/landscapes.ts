/*
 * Paints four landscapes of 600 by 400 as lists of SVG pieces, from the sky forward to the darkest
 * foreground. The order of a list is the order of painting, and many pieces rely on a later one to
 * cover their feet or edges. The dice vary the positions and `light` gives the colours, so one
 * seed always yields one scene.
 */
import { pagoda } from './buildings'
import type { Dice } from './dice'
import type { Light } from './light'
import { boat, farRanges, pine, ridge, sky, tree, water } from './nature'
import { at, circle, ellipse, faded, graded, line, rect, shape, times } from './svg'

export function mountain(dice: Dice, light: Light) {
  // The top of the hill lies at 228, while the pagoda's foot is at 232 and is painted first, so
  // the hill hides its base.
  const x = dice.pick([190, 240, 370, 410])
  return [
    sky(dice, light),
    farRanges(dice, light, 265),
    pagoda(x, 232, 0.62, dice.between(2, 4)),
    graded(light.near, light.far, (fill) => shape(`M${x - 230} 400c130-20 150-172 230-172s110 150 240 172z`, fill)),
    faded(0.55, line(`M${x} 234c-34 20 36 26 10 48s-70 24-34 60`, light.haze, 3.5)),
    pine(x - 36, 246, 0.5, light.dark) + pine(x + 38, 248, 0.42, light.dark),
    ridge(dice, 380, 62, light.near, light.dark, 260),
    times(10, (i) => pine((i < 5 ? 0 : 320) + i * 30, dice.between(385, 405), dice.between(8, 15) / 10, light.dark)),
  ]
}

export function lake(dice: Dice, light: Light) {
  // The island lies left or right, and the boat takes the other side: 380 for an island at 170,
  // 220 for one at 430. The mound comes after trees and pagoda and covers their feet.
  const isle = dice.pick([170, 430])
  return [
    sky(dice, light),
    farRanges(dice, light, 235),
    water(dice, light, 245),
    faded(0.2, shape(`M${isle - 115} 270q115 62 230 0z`, light.near)),
    times(4, (i) => tree(isle - 72 + i * 48, 264, dice.between(6, 9) / 10, i % 2 ? light.middle : light.near)),
    pagoda(isle, 256, 0.8, dice.between(1, 3)),
    shape(`M${isle - 125} 272q125-44 250 0z`, light.dark),
    boat(600 - isle + (isle < 300 ? -50 : 50), dice.between(305, 335), 1.1, light.dark),
    times(7, (i) => {
      // Lily pads in the foreground; numbers 0, 3 and 6 carry a blossom.
      const [x, y] = [isle - 130 + i * 42, dice.between(360, 392)]
      const blossom = shape(`M${x} ${y}q-16-3-15-17q7 1 10 6q0-9 5-14q5 5 5 14q3-5 10-6q1 14-15 17`, '#ffa9bd')
      return ellipse(x, y, 26, 7, i % 2 ? light.near : light.dark) + (i % 3 ? '' : blossom)
    }),
  ]
}

function stalk(dice: Dice, x: number, scale: number, colour: string) {
  // A twig with three leaves that points to the right; 170 or 200 degrees turn it to the left.
  const sprig = (y: number, degrees: number) =>
    at(
      0,
      y,
      [
        line('M0 0h26', colour, 1.5),
        times(3, (i) => at(24, 0, [shape('M0 0q18-10 54 0q-36 8-54 0', colour)], 1, i * 34 - 30)),
      ],
      1,
      degrees,
    )
  // Enough joints to pass the upper edge at any scale: 12 at 0.6 make 504 units, 6 at 1.35 make
  // 567, and the foot is at 450 at the lowest.
  const joints = Math.ceil(7 / scale)
  return at(
    x,
    dice.between(405, 450),
    [
      times(joints, (i) => rect(-7, -70 * (i + 1), 14, 68, colour, 3)),
      times(3, () => sprig(-70 * dice.between(3, joints - 1), dice.pick([-20, 10, 170, 200]))),
    ],
    scale,
    dice.between(-4, 4),
  )
}

/**
 * Three rows of stalks, each larger and darker than the one behind. The jumps in the two front
 * rows leave the middle open for the pavilion and its path.
 */
export const bamboo = (dice: Dice, light: Light) => [
  sky(dice, light),
  faded(
    0.55,
    times(13, (i) => stalk(dice, i * 48 + dice.between(0, 24), 0.6, light.far)),
  ),
  ridge(dice, 320, 40, light.middle, light.near, 300),
  pagoda(dice.between(285, 325), 316, 1.25, 1),
  shape('M286 318c-50 30 10 40-66 82h150c30-44-70-54-46-82z', light.haze),
  times(8, (i) => stalk(dice, (i < 4 ? 20 : 190) + i * 54, 0.9, light.near)),
  times(4, (i) => stalk(dice, (i < 2 ? 40 : 300) + i * 85, 1.35, light.dark)),
]

export function waterfall(dice: Dice, light: Light) {
  const [x, half, top] = [dice.between(260, 340), dice.between(36, 60), dice.between(120, 150)]
  // One path serves both cliffs: `side` is -1 for the left and 1 for the right and mirrors each
  // horizontal step. `edge` becomes 0 or 600, the border of the picture.
  const cliff = (side: number) => {
    const [lip, edge] = [x + side * half, 300 + side * 300]
    const face = `M${edge} ${top - 50}Q${lip + side * 90} ${top - 60} ${lip + side * 14} ${top - 14}Q${lip} ${top - 8} ${lip - side * 4} ${top + 20}l${side * 12} 70l${side * -4} 50l${side * 26} 70H${edge}z`
    return [
      times(5, (i) =>
        tree(lip + side * (36 + i * 56), top - 8 - Math.min(i, 2) * 13, dice.between(6, 9) / 10, light.near),
      ),
      graded(light.middle, light.dark, (fill) => shape(face, fill)),
      faded(
        0.15,
        times(7, (i) =>
          rect(lip + side * (44 + i * 34), top + dice.between(0, 90), 7, dice.between(30, 80), light.haze, 4),
        ),
      ),
    ].join('')
  }
  // The rock draws back by 30 between lip and foot, so the sheet of water is 30 wider on either
  // side and the cliffs, painted later, trim it. The foam spans the same width and hides the line
  // where the fall meets the pool.
  return [
    sky(dice, light),
    ridge(dice, 170, 90, light.far, light.haze),
    graded(light.water, '#ffffff', (fill) => rect(x - half - 30, top, half * 2 + 60, 330 - top, fill)),
    faded(
      0.7,
      times(16, () =>
        rect(x + dice.between(-half, half), top + dice.between(0, 110), 3, dice.between(30, 80), '#fff', 2),
      ),
    ),
    cliff(-1) + cliff(1),
    water(dice, light, 322),
    faded(
      0.9,
      times(9, (i) => circle(x + ((i - 4) * (half + 30)) / 4, 320, dice.between(13, 22), '#fff')),
    ),
    shape('M0 400v-58q50-14 78 20q50-4 72 38zM600 400v-66q-56-8-80 30q-44 0-60 36z', light.dark),
  ]
}
