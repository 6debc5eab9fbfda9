/**
 * Turns numbers and colours into SVG markup as plain strings, which the pictures nest and join.
 * `at` moves a group of parts: they are turned first, then scaled, then shifted, with position and
 * scale rounded to two decimals, so 1.2345 becomes 1.23.
 */
const round = (value: number) => Math.round(value * 100) / 100

/**
 * With `slice` the picture fills its box and is cropped, not letterboxed, when the proportions
 * differ.
 */
export const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidYMid slice">${body}</svg>`

export const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`

export const circle = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`

export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`

export const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`

export const line = (path: string, colour: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

/** Places parts that were drawn around their own origin. */
export const at = (x: number, y: number, parts: string[], scale = 1, degrees = 0) =>
  `<g transform="translate(${round(x)} ${round(y)}) scale(${round(scale)}) rotate(${degrees})">${parts.join('')}</g>`

/**
 * The opacity belongs to the group as a whole, so overlapping parts do not show through each
 * other.
 */
export const faded = (opacity: number, ...parts: string[]) => `<g opacity="${opacity}">${parts.join('')}</g>`

export const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('')

/** Draws with a fill that runs from one colour at the top to another at the bottom. */
export function graded(top: string, bottom: string, draw: (fill: string) => string) {
  // The id comes from the two colours without their `#`, so '#9a5b36' and '#5a301c' give
  // g9a5b365a301c. Using a pair twice in a picture repeats an identical gradient under the same
  // id.
  const id = `g${top}${bottom}`.replaceAll('#', '')
  const stops = `<stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/>`
  // The gradient spans the bounding box of the shape it fills, not the canvas.
  return `<linearGradient id="${id}" x2="0" y2="1">${stops}</linearGradient>${draw(`url(#${id})`)}`
}
