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
