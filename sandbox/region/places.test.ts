/*
 * Checks that the hand-written listings agree with each other, with the table of areas and with
 * the picture drawer, and that distances come out right.
 */
import { expect, test } from 'vitest'
import { drawPicture } from '../pictures'
import { cities, cityNamed } from './areas'
import { farmShops, goods, hotels, metresBetween, restaurants, scenicSpots, tours } from './places'

const places = [...scenicSpots, ...hotels, ...restaurants, ...farmShops]
const listings = [...places, ...tours, ...goods]

test('no two listings share an id', () => {
  expect(new Set(listings.map(({ id }) => id)).size).toBe(listings.length)
})

// Tours and goods are left out because they have no county.
test('every place lies in a county of its city', () => {
  for (const { cityId, county } of places)
    expect(cities.find(({ id }) => id === cityId)?.children?.map(({ name }) => name)).toContain(county)
})

test('every picture of a listing can be drawn', () => {
  for (const address of listings.flatMap(({ pictures }) => pictures)) {
    const drawing = drawPicture(address.replace('/sandbox/pictures/', ''))
    expect(drawing, address).toMatch(/^<svg/)
    expect(drawing, address).not.toMatch(/NaN|undefined/)
  }
})

// A precision of -1 allows a difference below 5, so 225 to 235 km passes.
test('Luzhou lies about 230 km from Chengdu', () => {
  expect(metresBetween(cityNamed('泸州')!, cityNamed('成都市')!) / 1000).toBeCloseTo(230, -1)
})
