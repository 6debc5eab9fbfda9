/*
 * Feeds `press` one key after another, from an empty plate on the province layer, and checks the
 * text and the layer it ends with.
 */
import { expect, test } from 'vitest'
import { press, type Typing } from './plate'

// The last row types nine characters, and the ninth is dropped.
test.each([
  ['川', '川', 'letters'],
  ['川 E 删除', '川', 'letters'],
  ['川 删除', '', 'provinces'],
  ['ABC 删除', '', 'letters'],
  ['ABC A', 'A', 'letters'],
  ['川 E 1 2 3 4 中 学', '川E1234学', 'provinces'],
  ['京 A 1 2 3 4 5 6 7', '京A123456', 'letters'],
])('the keys %s give "%s" and leave the %s', (keys, plate, layer) => {
  expect(keys.split(' ').reduce<Typing>(press, { plate: '', layer: 'provinces' })).toEqual({ plate, layer })
})
