/*
 * Checks that splitting a text into spans loses no character, and that the emoticon list and the
 * picture files match one another exactly.
 */
import { expect, test } from 'vitest'
import { EMOTION_STATIC_MAP, EMPTY_GIF_MAP } from './emotions'
import { tokenize } from './tokenize'

// In '[[微笑]' the token starts at the first "[", so the whole of it is looked up and names nothing.
test.each([
  ['', []],
  ['好[微笑][OK]的', ['[微笑]', '[OK]']],
  ['[没有][色]', ['[色]']],
  ['[微笑', []],
  ['微笑][色]]', ['[色]']],
  ['[[微笑]', []],
  ['一\n[K歌]\n', ['[K歌]']],
])('%j keeps its text and draws %j', (text, drawn) => {
  const spans = tokenize(text)
  expect(spans.map((span) => span.text).join('')).toBe(text)
  expect(spans.filter((span) => span.picture).map((span) => span.text)).toEqual(drawn)
})

// Fails for a missing file as well as for one that no emoticon uses.
test('all 140 emoticons have their still and their animated picture', () => {
  const files = Object.keys(import.meta.glob('/public/images/chat/emotion_*')).map((path) =>
    path.replace('/public', ''),
  )
  expect(EMOTION_STATIC_MAP.size).toBe(140)
  expect([...EMOTION_STATIC_MAP.values(), ...EMPTY_GIF_MAP.values()].sort()).toEqual(files.sort())
})
