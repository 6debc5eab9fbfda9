/*
 * Pins what one press of the delete key removes: a closed token, a joined emoji, a flag or a line
 * break.
 */
import { expect, test } from 'vitest'
import { withoutLast } from './withoutLast'

test.each([
  ['到了[微笑]', '到了'],
  ['[微笑][玫瑰]', '[微笑]'],
  ['到了[微笑]在门口]', '到了[微笑]在门口'],
  ['ab]', 'ab'],
  ['好😀', '好'],
  ['好👍🏽', '好'],
  ['好👨‍👩‍👧', '好'],
  ['🇨🇳🇨🇳', '🇨🇳'],
  ['好\n', '好'],
  ['', ''],
])('the delete key makes of %j %j', (text, left) => expect(withoutLast(text)).toBe(left))
