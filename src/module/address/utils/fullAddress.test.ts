/*
 * Checks that a full address has its region exactly once, whether the user typed only the street,
 * the whole region or just its end, and also when the county is missing.
 */
import { expect, test } from 'vitest'
import { fullAddress } from './fullAddress'

test.each([
  ['云杉路8号', '叙永县', '四川省泸州市叙永县云杉路8号'],
  ['云杉路8号', undefined, '四川省泸州市云杉路8号'],
  ['四川省泸州市叙永县云杉路8号', '叙永县', '四川省泸州市叙永县云杉路8号'],
  ['叙永县云杉路8号', '叙永县', '四川省泸州市叙永县云杉路8号'],
])('%s in %s names its region once', (address, CountryName, full) => {
  expect(fullAddress({ ProviceName: '四川省', CityName: '泸州市', CountryName, address })).toBe(full)
})

test('a city that is its own province is named once', () => {
  const region = { ProviceName: '重庆市', CityName: '重庆市', CountryName: '渝中区' }
  expect(fullAddress({ ...region, address: '较场口1号' })).toBe('重庆市渝中区较场口1号')
})
