/*
 * Builds landscape pieces as SVG strings for a canvas 600 wide and 400 high, with y growing
 * downwards. The backdrops take their sizes and places from the dice and their colours from a
 * Light, while the small objects are drawn around their own origin and placed by `at`. Later
 * markup paints over earlier markup, so callers put the sky first and the nearest things last.
 */
import type { Dice } from './dice'
import type { Light } from './light'
import { at, circle, ellipse, faded, graded, line, rect, shape, times } from './svg'

const cloud = (x: number, y: number, scale: number) =>
  at(
    x,
    y,
    [shape('M-50 0a11 11 0 0 1 5-21a17 17 0 0 1 24-9a23 23 0 0 1 43 4a14 14 0 0 1 20 9a9 9 0 0 1 4 17z', '#fff')],
    scale,
  )

const bird = (x: number, y: number, colour: string) => line(`M${x} ${y}q5-4 9 2q4-6 9-4`, colour, 1.6)

/**
 * The gradient ends at y 260 and the plain haze starts at 259; the overlap of one unit keeps a
 * seam from showing. Everything is joined here, so callers get one string, not a list.
 */
export function sky(dice: Dice, light: Light) {
  const [sunX, sunY, flock] = [dice.between(140, 460), dice.between(70, 110), dice.between(120, 420)]
  return [
    graded(light.sky, light.haze, (fill) => rect(0, 0, 600, 260, fill)),
    rect(0, 259, 600, 141, light.haze),
    faded(0.2, circle(sunX, sunY, 48, light.sun)),
    circle(sunX, sunY, 30, light.sun),
    faded(
      0.6,
      times(3, (i) => cloud(i * 210 + dice.between(30, 150), dice.between(55, 130), dice.between(6, 11) / 10)),
    ),
    faded(
      0.6,
      times(3, (i) => bird(flock + i * 24, dice.between(50, 85), light.dark)),
    ),
  ].join('')
}

/** A range of rounded peaks that rise up to `height` above `foot` and fade downwards. */
export function ridge(dice: Dice, foot: number, height: number, top: string, bottom: string, width = 130) {
  // Starts left of the frame and runs until x reaches 600, so neither end of the range shows.
  // `width` must be positive, or x would not advance and the loop would not end.
  let [x, y] = [-dice.between(20, 90), foot]
  let path = `M${x} 400V${y}`
  while (x < 600) {
    // Each pass adds a peak and then a dip. With foot 260 and height 100, the peak lies between y
    // 160 and 205 and the dip between 230 and 260. Both heights are thrown before either step.
    for (const next of [foot - dice.between(height * 0.55, height), foot - dice.between(0, height * 0.3)]) {
      const step = dice.between(width * 0.4, width * 0.75)
      // The first control point keeps the old y and the second already has the new one, so the
      // curve is level at both ends and the next piece joins it without a corner.
      path += `C${x + Math.round(step * 0.45)} ${y} ${x + Math.round(step * 0.6)} ${next} ${x + step} ${next}`
      ;[x, y] = [x + step, next]
    }
  }
  return graded(top, bottom, (fill) => shape(`${path}V400z`, fill))
}

/**
 * The paler range stands 35 units higher and comes first, so the nearer one covers its foot.
 */
export const farRanges = (dice: Dice, light: Light, foot: number) =>
  ridge(dice, foot - 35, 125, light.far, light.haze) + ridge(dice, foot, 95, light.middle, light.haze, 160)

/**
 * Ripples start 8 units below the shore. Those that run past the right edge are cut off by the
 * canvas.
 */
export const water = (dice: Dice, light: Light, top: number) =>
  graded(light.haze, light.water, (fill) => rect(0, top, 600, 400 - top, fill)) +
  faded(0.35, rect(0, top, 600, 400 - top, light.water)) +
  faded(
    0.5,
    times(14, () => rect(dice.between(0, 560), dice.between(top + 8, 392), dice.between(20, 70), 2, '#fff', 1)),
  )

export const pine = (x: number, y: number, scale: number, colour: string) =>
  at(x, y, [shape('M0-62 12-40H7l11 19h-7L23-3H2v9h-4v-9h-21l12-18h-7l11-19h-5z', colour)], scale)

/**
 * The trunk ends at y 0, so `y` is the ground the tree stands on, whatever the scale.
 */
export const tree = (x: number, y: number, scale: number, colour: string) =>
  at(
    x,
    y,
    [
      rect(-2, -24, 4, 24, '#5b4636'),
      circle(0, -48, 19, colour),
      circle(-14, -32, 15, colour),
      circle(14, -33, 16, colour),
      faded(0.15, ellipse(-5, -53, 10, 8, '#fff')),
    ],
    scale,
  )

/**
 * The stalk end is the origin, so `degrees` swings the leaf around the point where it is attached.
 */
export const leaf = (x: number, y: number, scale: number, degrees: number, colour: string) =>
  at(x, y, [shape('M0 0Q26-19 70 0Q26 19 0 0', colour), line('M4 0H56', '#ffffff40', 1.2)], scale, degrees)

export const boat = (x: number, y: number, scale: number, colour: string) =>
  at(
    x,
    y,
    [
      faded(0.18, ellipse(0, 13, 46, 4, colour)),
      shape('M-22 2q0-19 13-19H6q12 0 12 19z', '#c98d54'),
      shape('M-52-7Q0 8 52-7Q42 11 26 11h-52Q-42 11-52-7', colour),
      shape('M28 0l2-21h6l3 19zM22-22l11-8 11 8z', colour),
      line('M30-16 62 16', colour, 1.5),
    ],
    scale,
  )
