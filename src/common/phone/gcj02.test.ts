/*
 * Checks toGcj02 against one known pair in Beijing, to seven decimals (about a centimetre), and
 * that a point outside the box comes back unchanged.
 */
import { expect, test } from 'vitest'
import { toGcj02 } from './gcj02'

test('a position in China is moved onto the Chinese map', () => {
  const { longitude, latitude } = toGcj02({ longitude: 116.39747, latitude: 39.908823 })
  expect([longitude.toFixed(7), latitude.toFixed(7)]).toEqual(['116.4037136', '39.9102265'])
})

test('a position abroad stays where it is', () => {
  const paris = { longitude: 2.3522, latitude: 48.8566 }
  expect(toGcj02(paris)).toEqual(paris)
})
