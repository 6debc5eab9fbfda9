/*
 * Checks which command texts turn into bytes and which are turned away.
 */
import { expect, test } from 'vitest'
import { commandBytes } from './commandBytes'

// The four spaces of ' A5  5A ' make five pieces, three of them empty.
test.each([
  ['A5 0f 7 00FF', [0xa5, 0x0f, 7, 0xff]],
  [' A5  5A ', [0, 0xa5, 0, 0x5a, 0]],
  ['A5 100', undefined],
  ['0xA5', undefined],
  ['A5 -1', undefined],
])('the command %j is written as %j', (command, bytes) => {
  expect(commandBytes(command)).toEqual(bytes && Uint8Array.from(bytes))
})
