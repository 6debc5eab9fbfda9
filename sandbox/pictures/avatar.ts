/*
 * Draws a portrait as a list of SVG pieces on a 200 by 200 square. The dice choose colours, hair
 * and extras, so a seed keeps its face.
 */
import type { Dice } from './dice'
import { circle, ellipse, line, rect, shape } from './svg'

const PARTED = 'M56 92C46 24 150 22 144 92q-6-22-22-32q-22 22-66 32'
const FRINGE = 'M55 94C44 22 156 22 145 94l-8-22q-37 6-74 0z'

export function avatar(dice: Dice) {
  const [ground, shirt] = dice.inTurn([
    ['#cdeee0', '#1f9d74'],
    ['#ffe3c7', '#ec7b3a'],
    ['#d5e7fb', '#3d7ccf'],
    ['#fbdbe0', '#d9566f'],
    ['#e6dff8', '#7561c4'],
  ] as const)
  const hair = dice.pick(['#2c2a33', '#46312a', '#6b4630'])
  const skin = dice.pick(['#ffdcc0', '#f7cba6'])
  // Later pieces cover earlier ones, so long hair or a bun goes in before the face and glasses go
  // on last. The empty strings weigh the odds: half the faces have neither long hair nor a bun.
  return [
    rect(0, 0, 200, 200, ground),
    dice.pick(['', '', rect(48, 50, 104, 106, hair, 40), circle(100, 34, 19, hair)]),
    shape('M30 200q2-52 70-52t70 52z', shirt),
    rect(87, 124, 26, 40, '#eeb994', 13),
    circle(57, 98, 8, skin) + circle(143, 98, 8, skin) + ellipse(100, 94, 42, 46, skin),
    shape(dice.pick([PARTED, FRINGE]), hair),
    circle(83, 98, 4, '#2c2a33') + circle(117, 98, 4, '#2c2a33'),
    ellipse(73, 112, 7, 4, '#ff8f8055') + ellipse(127, 112, 7, 4, '#ff8f8055'),
    line('M90 117q10 9 20 0', '#c4604e', 3),
    dice.pick(['', '', line('M95 98a12 12 0 1 0 0 .1h10a12 12 0 1 0 0-.1', '#3a3a44', 2)]),
  ]
}
