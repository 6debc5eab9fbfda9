/*
 * Draws still lifes of produce and goods: a basket of fruit, a tea set, jars or paper umbrellas on
 * a table. A ware is a list of SVG strings around an origin on the table top, so most of its y
 * values are negative. `display` adds the wall, branches and shadow and moves the ware to 300,
 * 335. Within each list, later parts hide the ends of earlier ones.
 */
import type { Dice } from './dice'
import { leaf } from './nature'
import { at, circle, ellipse, faded, graded, line, rect, shape, times } from './svg'

const GREENS = ['#2e8b57', '#4fae6a']

/** A shop window: the ware stands on a table before a pale disc. */
function display(dice: Dice, ware: string[]) {
  const [wall, table] = dice.pick([
    ['#e2f1dc', '#bcd9b0'],
    ['#fdeed5', '#ebcb9c'],
    ['#fbe3da', '#edbfae'],
    ['#dcefee', '#add3d0'],
  ] as const)
  // The twig grows to the right from its origin. Turned by 20 degrees it reaches in from the left
  // edge, and by 170 degrees from the right one.
  const branch = (x: number, y: number, degrees: number) =>
    at(
      x,
      y,
      [line('M0 0h130', GREENS[0]!, 3), times(6, (i) => leaf(20 + i * 22, 0, 0.9, i % 2 ? 42 : -38, GREENS[i % 2]!))],
      1,
      degrees,
    )
  return [
    rect(0, 0, 600, 400, wall) + faded(0.6, circle(300, 190, 165, '#fff')) + rect(0, 296, 600, 104, table),
    faded(0.55, branch(-10, dice.between(10, 70), 20), branch(610, dice.between(30, 120), 170)),
    ellipse(300, 338, 140, 13, '#0000001c'),
    at(300, 335, ware),
  ]
}

function basket(dice: Dice, fruit: (x: number, y: number) => string) {
  // Centres a row on x 0 whatever its count: four fruits stand at -69, -23, 23 and 69, each
  // shifted by a throw of up to 3.
  const row = (count: number, y: number) =>
    times(count, (i) => fruit((i - (count - 1) / 2) * 46 + dice.between(-3, 3), y + dice.between(-4, 4)))
  // Lower rows overlap the ones above, and the basket with its rim then covers the bottom of the
  // last row. The two loose fruits come last and lie beside it.
  return [
    times(6, (i) => leaf((i - 2.5) * 22, -150, 1.5, i * 32 - 170, GREENS[i % 2]!)),
    row(3, -184) + row(4, -150) + row(5, -114),
    shape('M-128-96H128Q120 0 76 0H-76Q-120 0-128-96', '#d9a35c'),
    line('M-120-68H120M-112-44H112M-100-20H100M-84-92l18 90M-42-92l9 90M0-92V-2M42-92l-9 90M84-92 66-2', '#b57d38', 3),
    rect(-136, -104, 272, 18, '#b57d38', 9),
    fruit(-142, -10) + fruit(136, -6),
  ]
}

/**
 * The first call fixes the look and returns the function of x and y that `basket` expects. Speckle
 * i sits 5 * sqrt(i + 0.5) from the centre and is turned by 137 degrees more than the one before,
 * which spreads them evenly. The first is about 3.5 out and the eighteenth about 20.9, inside the
 * radius of 26. A count of 0 draws none.
 */
const berry = (skin: string, shade: string, speckles: number) => (x: number, y: number) =>
  at(x, y, [
    circle(0, 0, 26, shade),
    circle(-2, -2, 23, skin),
    times(speckles, (i) => at(0, 0, [circle(5 * Math.sqrt(i + 0.5), 0, 1.7, shade)], 1, i * 137)),
    line('M-15-8q3-7 10-9', '#ffffff70', 3.5),
  ])

function tea(dice: Dice) {
  const glaze = dice.pick(['#6fb5a0', '#a5573a', '#4d77a8'])
  const cup = (x: number) =>
    at(x, 8, [
      shape('M-32-38h64Q30 0 12 0h-24Q-30 0-32-38', '#fffdf8'),
      ellipse(0, -38, 32, 8, '#e7e2d4'),
      ellipse(0, -37, 27, 5, '#b9c95a'),
    ])
  // Handle and spout precede the pot, whose body hides the ends where they join.
  return [
    line('M72-122c74-22 74 76 6 76', glaze, 14),
    shape('M-78-44q-40-10-46-62q-4-16-20-24q40-10 50 24l20 6z', glaze),
    shape('M-52-150C-118-120-104-10-52-4H52C104-10 118-120 52-150z', glaze),
    shape('M-54-152q54-44 108 0z', glaze) + circle(0, -180, 11, glaze) + line('M-54-150H54', '#00000030', 4),
    leaf(-10, -56, 0.8, -110, '#ffffffb0') + leaf(-10, -56, 0.8, -40, '#ffffffb0'),
    line('M-138-150c-18-22 16-30 0-56M-118-160c-12-16 12-22 2-40', '#00000018', 5),
    cup(-112) + cup(104),
  ]
}

function jar(dice: Dice) {
  const [top, bottom] = dice.pick([
    ['#9a5b36', '#5a301c'],
    ['#4f6f8f', '#28405c'],
    ['#8fc2ad', '#4d8c78'],
  ] as const)
  // One drawing serves both jars: the same strings are placed once at 0.52 of the size and once in
  // full. The label is a square turned by 45 degrees.
  const body = [
    graded(top, bottom, (fill) => shape('M-40-196C-130-176-118-60-58 0H58C118-60 130-176 40-196z', fill)),
    shape('M-44-228q44-22 88 0l-4 24 26 30-38-8L0-168l-28-14-38 8 26-30z', '#d63a2c'),
    line('M-42-204q42 10 84 0', '#f2c35b', 5) + line('M-76-150q-12 26-6 54', '#ffffff40', 7),
    at(0, -92, [rect(-38, -38, 76, 76, '#d63a2c', 4)], 1, 45),
    line('M0-62v-58M0-76l-15-12M0-76l15-12M0-92l-13-11M0-92l13-11M0-107l-9-9M0-107l9-9', '#f7d98a', 4),
  ]
  return [at(112, -6, body, 0.52), at(-14, 0, body), shape('M-156-22h60q-4 28-20 28h-20q-16 0-20-28', '#fffdf8')]
}

function umbrella(dice: Dice) {
  const blossom = (petal: string) =>
    times(5, (i) => at(0, 0, [circle(7, 0, 5.5, petal)], 1, i * 72)) + circle(0, 0, 3, '#f2c35b')
  // Fourteen lines across the full diameter, about 12.9 degrees apart, make 28 ribs. The blossoms
  // follow an arc that is lowest at index 3, with y 76 before the throw, and rises to 45.4 at
  // index 0 and 21.6 at index 7.
  const canopy = (paper: string, petal: string) => [
    circle(0, 0, 125, paper) + circle(0, 0, 116, '#ffffff22'),
    times(14, (i) => at(0, 0, [line('M-125 0H125', '#00000020', 1.4)], 1, (i * 180) / 14)),
    line('M-100 50Q-50 84 10 66T92 10M10 66l36 26', '#5b3a29', 3.5),
    times(8, (i) => at(i * 25 - 90, 76 - (i - 3) ** 2 * 3.4 + dice.between(-14, 12), [blossom(petal)])),
    circle(0, 0, 15, '#5b3a29') + circle(0, 0, 6, '#d9a35c'),
  ]
  const paper = dice.pick(['#d9453a', '#3f8fa8', '#e58a3c'])
  // The handle starts at the centre of the front canopy, which is painted after it and hides that
  // end.
  return [
    at(92, -84, canopy('#fff1d6', '#e8677a'), 0.68, 140),
    line('M-30-126 50 2', '#8a5638', 7),
    at(-30, -126, canopy(paper, '#fff5f0'), 1, dice.between(-40, 60)),
  ]
}

const PRODUCE = {
  lychee: (dice: Dice) => basket(dice, berry('#ea4a4f', '#bb2a38', 18)),
  longan: (dice: Dice) => basket(dice, berry('#dcb36c', '#b58a45', 0)),
  tea,
}

/**
 * `subject` yields one of the drawing functions, which is called at once. The ware is therefore
 * finished, with its throws made, before `display` picks a wall.
 */
export const produce = (dice: Dice) => display(dice, dice.subject(PRODUCE)(dice))
export const goods = (dice: Dice) => display(dice, dice.subject({ jar, umbrella })(dice))
