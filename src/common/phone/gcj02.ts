/**
 * Shifts coordinates by an offset that is worked out in metres from polynomials and sums of sines,
 * then turned into degrees on the ellipsoid at that latitude. Points outside a rectangle skip all
 * of it.
 */
export type Point = { longitude: number; latitude: number }

const { PI, sin, cos, sqrt, abs } = Math
// The Krasovsky ellipsoid, on which GCJ-02 is defined.
const radius = 6378245
const eccentricity2 = 0.006693421622965943

/**
 * The bounds are inclusive and in degrees. A rectangle also takes in places beyond the border, and
 * these are shifted too.
 */
const isInChina = ({ longitude, latitude }: Point) =>
  longitude >= 72.004 && longitude <= 137.8347 && latitude >= 0.8293 && latitude <= 55.8271

/** Moves a satellite position (WGS-84) to where Chinese maps and services expect it, some hundred metres away. */
export function toGcj02({ longitude, latitude }: Point): Point {
  if (!isInChina({ longitude, latitude })) return { longitude, latitude }
  const x = longitude - 105
  const y = latitude - 35
  const wave = (size: number, turn: number) => (size * sin(turn * PI) * 2) / 3
  const ripple = wave(20, 6 * x) + wave(20, 2 * x) + 0.1 * x * y
  const eastWaves = wave(20, x) + wave(40, x / 3) + wave(150, x / 12) + wave(300, x / 30)
  const northWaves = wave(20, y) + wave(40, y / 3) + wave(160, y / 12) + wave(320, y / 30)
  // In metres: at 116.39747, 39.908823 this comes to about 534, and with some 85,500 metres to a
  // degree there the longitude grows by about 0.00624.
  const east = 300 + x + 2 * y + 0.1 * x * x + 0.1 * sqrt(abs(x)) + ripple + eastWaves
  const north = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.2 * sqrt(abs(x)) + ripple + northWaves

  const angle = (latitude * PI) / 180
  const w = sqrt(1 - eccentricity2 * sin(angle) ** 2)
  const metresPerDegreeEast = ((radius / w) * cos(angle) * PI) / 180
  const metresPerDegreeNorth = (((radius * (1 - eccentricity2)) / w ** 3) * PI) / 180
  return { longitude: longitude + east / metresPerDegreeEast, latitude: latitude + north / metresPerDegreeNorth }
}
