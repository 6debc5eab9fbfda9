/*
 * Paints a dish from above on a table of 600 by 400. `dish` lays out table, saucers and chopsticks
 * and puts one entry of `DISHES` in the middle, chosen by the seed's name or number. The entries
 * draw around 0,0 and fill their plates mostly through `strew`, which calls for a fresh piece at
 * each place.
 */
import type { Dice } from './dice'
import { leaf } from './nature'
import { at, circle, ellipse, line, rect, shape, times } from './svg'

/** Strews pieces evenly over a disc, as the seeds of a sunflower stand. */
function strew(dice: Dice, count: number, radius: number, piece: () => string) {
  const start = dice.between(0, 6)
  return times(count, (i) => {
    // The root keeps the density even, since area grows with the square of the distance. For 9
    // pieces and a radius of 98, the first lies 23 from the middle and the last 95. A turn of 2.4
    // radians, close to the golden angle, keeps the pieces from lining up in spokes.
    const [distance, angle] = [radius * Math.sqrt((i + 0.5) / count), start + i * 2.4]
    return at(distance * Math.cos(angle), distance * Math.sin(angle), [piece()], 1, dice.between(0, 359))
  })
}

const chilli = () => shape('M-14-4q16-5 30 7q-16-2-30 1z', '#d9261c') + line('M-14 0l-5-2', '#4c9a3f', 3)
const scallion = () => line('M-3 0h6', '#62b548', 5)
/**
 * The shadow reaches 4 units further down than the cube, which gives it thickness.
 */
const cube = (colour: string) => rect(-14, -12, 28, 26, '#00000022', 6) + rect(-14, -14, 28, 24, colour, 6)
/**
 * The inner well has a radius of 124, so a sauce must stay below that to leave the rim clear.
 */
const plate = (rim: string) =>
  circle(5, 9, 152, '#00000022') + circle(0, 0, 152, rim) + circle(0, 0, 143, '#fffdf8') + circle(0, 0, 124, '#f1ece2')
const garnish = (dice: Dice) => strew(dice, 9, 98, chilli) + strew(dice, 22, 92, scallion)

/**
 * The keys are the words a seed may begin with. Their order counts too: a seed that names no dish
 * picks by its number, so a new entry changes those pictures.
 */
const DISHES = {
  tofu: (dice: Dice) => [
    plate('#35609c'),
    circle(0, 0, 118, '#d4471f'),
    strew(dice, 30, 98, () => cube(dice.pick(['#fff0cf', '#ffdca3']))),
    garnish(dice),
  ],
  // Each noodle is drawn twice, the lighter stroke 3 units thinner, which leaves a dark edge of
  // 1.5 on both sides.
  noodles: (dice: Dice) => [
    plate('#b5362a'),
    circle(0, 0, 122, '#d98636'),
    strew(dice, 34, 72, () => line('M-38 8Q0-34 38 8', '#dfae5a', 9) + line('M-38 8Q0-34 38 8', '#ffe6a6', 6)),
    times(3, (i) => leaf(-20, 20, 1.4, 110 + i * 24, i % 2 ? '#3f9a47' : '#62b548')),
    strew(dice, 7, 36, () => cube('#8f4526')),
    ellipse(66, -44, 30, 36, '#fff') + circle(66, -40, 17, '#ffb627'),
    strew(dice, 16, 70, scallion),
  ],
  // The middle pot is painted over the chillies, so they need not avoid it.
  hotpot: (dice: Dice) => [
    rect(-180, -30, 360, 60, '#8d6226', 22) + circle(0, 0, 152, '#c9973f') + circle(0, 0, 136, '#b92417'),
    strew(dice, 26, 122, () => circle(0, 0, dice.between(4, 10), '#ee6a2a')),
    strew(dice, 28, 118, chilli),
    circle(0, 0, 64, '#c9973f') + circle(0, 0, 57, '#fbeecf'),
    strew(dice, 5, 40, () => circle(0, 0, 13, '#8a5638') + line('M-5 0H5M0-5V5', '#fbeecf', 2.5)),
    strew(dice, 7, 48, scallion),
  ],
  fish: (dice: Dice) => [
    plate('#2f8f7b'),
    circle(0, 0, 120, '#c8551f'),
    at(
      0,
      0,
      [
        shape('M-120 0Q-50-84 70-12l48-32q-14 44 0 88L70 12Q-50 84-120 0', '#f0b55e'),
        line('M-70-30q18 30 0 60M-34-28q14 28 0 56M-4-24q12 24 0 48M26-16q8 16 0 32', '#b9722a', 4),
        circle(-92, -7, 7, '#fff') + circle(-92, -7, 3.5, '#3a2a20'),
      ],
      1,
      dice.between(-35, 10),
    ),
    strew(dice, 7, 104, chilli) + strew(dice, 20, 96, scallion),
  ],
  // The first dumpling stays in the middle, because `i && 85` is 0 for it. The other six sit 85
  // away, 60 degrees apart, which also puts neighbours 85 apart: enough for a radius of 38.
  dumplings: (dice: Dice) => [
    circle(5, 9, 152, '#00000022') +
      circle(0, 0, 152, '#dcae68') +
      circle(0, 0, 138, '#b9853f') +
      circle(0, 0, 130, '#6fae5a'),
    times(7, (i) =>
      at(
        0,
        0,
        [
          at(i && 85, 0, [
            circle(1, 3, 39, '#00000022'),
            circle(0, 0, 38, '#fffaf0'),
            times(8, (fold) => at(0, 0, [line('M5 0q12-2 19 9', '#e6d7bb', 2.5)], 1, fold * 45)),
            circle(0, 0, 4, dice.pick(['#f08a3c', '#d9261c'])),
          ]),
        ],
        1,
        i * 60,
      ),
    ),
  ],
  chicken: (dice: Dice) => [
    plate('#37474f'),
    times(12, (i) => at(0, 0, [leaf(52, 0, 1.2, 0, '#62b548')], 1, i * 30)),
    strew(dice, 36, 86, () => cube(dice.pick(['#c9702c', '#e0933f', '#a9501f']))),
    garnish(dice),
    strew(dice, 40, 84, () => ellipse(0, 0, 2.6, 1.4, '#fff3d6')),
  ],
}

export function dish(dice: Dice) {
  const saucer = (x: number, y: number, filling: string) =>
    at(x, y, [
      circle(2, 4, 46, '#00000020'),
      circle(0, 0, 46, '#fffdf8'),
      circle(0, 0, 35, filling),
      strew(dice, 6, 24, scallion),
    ])
  // Pieces are painted in this order, and the dice roll in it as well. A new roll near the top
  // changes everything drawn after it for the same seed.
  return [
    rect(0, 0, 600, 400, dice.pick(['#e9c99b', '#7a4d35', '#3f6660', '#f3e3c8'])),
    times(5, (i) => rect(0, i * 84 + 30, 600, 2, '#00000012')),
    saucer(70, 90, '#b92417') + saucer(84, 318, '#f3d98b') + saucer(560, 50, '#5c3420'),
    at(300, 200, dice.subject(DISHES)(dice)),
    rect(492, 160, 54, 14, '#fffdf8', 7) + line('M512 130l-8 240M526 130l2 240', '#402619', 6),
  ]
}
