/*
 * Draws a hotel room with a window on a landscape, curtains, a picture, a plant, and either one
 * wide bed with two lamps or two narrow beds with one. One pick sets the wall together with the
 * cloth, and that cloth is used for both curtains and beds. The result is a list of SVG strings in
 * painting order, from the wall forwards.
 */
import type { Dice } from './dice'
import type { Light } from './light'
import { farRanges, leaf, sky } from './nature'
import { at, circle, ellipse, faded, rect, shape, times } from './svg'

const WOOD = '#a9744c'

/**
 * Beds with `half` above 70 get two pillows. For 102 they are 84 wide and run from -90 to -6 and
 * from 6 to 90; for 58 there is a single pillow of 76 around the middle.
 */
const bed = (x: number, half: number, cloth: string) =>
  at(x, 300, [
    rect(-half, -112, half * 2, 100, WOOD, 10),
    times(half > 70 ? 2 : 1, (i) =>
      rect(half > 70 ? i * (half - 6) - half + 12 : -38, -82, half > 70 ? half - 18 : 76, 38, '#fff', 12),
    ),
    rect(-20, -66, 40, 26, cloth, 7),
    rect(-half - 10, 30, half * 2 + 20, 22, '#7d5236', 4),
    shape(`M${-half} -44H${half}l16 50v30H${-half - 16}V6z`, '#fdfcfa'),
    shape(`M${-half - 7} -22H${half + 7}l7 22H${-half - 14}z`, cloth),
    rect(-half - 16, 8, half * 2 + 32, 30, '#e9e6e1', 4),
  ])

const lamp = (x: number) =>
  at(x, 300, [
    faded(0.3, circle(0, -88, 36, '#ffe9a8')),
    rect(-22, -44, 44, 48, WOOD, 3) + rect(-17, -37, 34, 16, '#ffffff30', 2),
    rect(-2, -76, 4, 32, '#6d5140') + shape('M-11-102h22l8 28h-38z', '#ffdf91'),
  ])

export function room(dice: Dice, light: Light) {
  const [wall, cloth] = dice.pick([
    ['#f3e7d6', '#2f8f7b'],
    ['#e3ece6', '#d99a3d'],
    ['#e6e9f1', '#46699b'],
    ['#f5e3da', '#b8553f'],
  ] as const)
  // The window is a nested svg that shows x 150 to 450 of the landscape, shrunk to 170 by 180.
  // Curtain strips start at 6, 18 and 30 on the left and at 186, 198 and 210 on the right; each is
  // 14 wide, so neighbours overlap by 2.
  return [
    rect(0, 0, 600, 400, wall),
    `<svg x="30" y="66" width="170" height="180" viewBox="150 0 300 318">${sky(dice, light)}${farRanges(dice, light, 290)}</svg>`,
    rect(113, 66, 4, 180, '#fff') + rect(24, 244, 182, 7, '#fff'),
    times(
      6,
      (i) =>
        rect((i < 3 ? 6 : 150) + i * 12, 56, 14, 224, cloth, 6) +
        rect((i < 3 ? 6 : 150) + i * 12, 56, 5, 224, '#ffffff30'),
    ),
    rect(0, 52, 232, 6, WOOD, 3),
    rect(0, 292, 600, 108, '#d6b28a') + rect(0, 288, 600, 6, '#fff'),
    ellipse(385, 356, 200, 28, '#ffffff70'),
    at(385, 120, [
      rect(-64, -36, 128, 72, WOOD, 3),
      rect(-60, -32, 120, 64, '#fffaf0'),
      circle(30, -14, 8, '#f0875a'),
      shape('M-54 26l32-44 22 28 14-14 40 30z', light.middle),
    ]),
    dice.pick([lamp(250) + lamp(520) + bed(385, 102, cloth), lamp(385) + bed(298, 58, cloth) + bed(472, 58, cloth)]),
    at(110, 310, [
      times(7, (i) => leaf(0, 0, 1.1, i * 21 - 153, i % 2 ? '#2e8b62' : '#4aa876')),
      shape('M-22-4h44l-7 46h-30z', '#fffaf0'),
    ]),
  ]
}
