// @vitest-environment node
import { expect, test } from 'vitest'
import { tooNewInScript } from './script'
import { tooNewInStyle } from './style'

// Each row gives a script and the names it must yield. The last two yield nothing: one uses what
// the oldest web views know, or method names that no everyday object has. The other defines
// `scheduler` and `toSorted` itself, so its own names are not taken for the browser's.
test.each([
  ['rows.toSorted()', ['.toSorted()']],
  ['rows?.findLast(f)', ['.findLast()']],
  ['field.showPicker()', ['.showPicker()']],
  ['structuredClone(row)', ['structuredClone']],
  ['window.requestIdleCallback(f)', ['window.requestIdleCallback']],
  ['new OffscreenCanvas(1, 1)', ['OffscreenCanvas']],
  ['AbortSignal.timeout(1)', ['AbortSignal.timeout']],
  ['URL.canParse(text)', ['URL.canParse']],
  ['Intl.DurationFormat', ['Intl.DurationFormat']],
  ['navigator.userActivation.isActive', ['navigator.userActivation']],
  ['/(?<=a)b/.test(text)', ['lookbehind']],
  ['rows.at(-1); Object.hasOwn(row, "a"); URL.createObjectURL(file); list.retry(); cart.drop()', []],
  ['const { scheduler } = { toSorted() {} }; scheduler().toSorted()', []],
])('the script %s', (code, features) => expect(tooNewInScript(code)).toEqual(features))

// A fallback is what silences a feature. `overflow: clip` passes after `overflow: hidden`, and
// `mask-image` passes beside its `-webkit-` form, though each is reported alone. `align-content:
// start` depends on the `display` of the same rule.
test.each([
  ['a:has(b) { top: 0 }', [':has']],
  ['a { color: color-mix(in srgb, red, blue) }', ['color-mix()']],
  ['a { translate: 1px }', ['translate']],
  ['a { height: 100dvh }', ['dvh']],
  ['a { overflow: clip }', ['overflow: clip']],
  ['a { mask-image: none }', ['mask-image']],
  ['a { display: flex; align-content: start }', ['align-content: start']],
  ['a { display: grid; align-content: start }', []],
  ['@container (width > 1px) { a { top: 0 } }', ['@container']],
  ['a { overflow: hidden; overflow: clip; -webkit-mask-image: none; mask-image: none; inset: 0 }', []],
  ['@supports (translate: 1px) { a { translate: 1px } }', []],
])('the style %s', (css, features) => expect(tooNewInStyle(css)).toEqual(features))
