/*
 * Mounts the stepper under a parent that feeds each emitted count back as `modelValue`, then types
 * into its field and leaves it.
 */
import { expect, test } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import CountStepper from './CountStepper.vue'

// While typing, the field may differ from the count: '' stays empty though 1 is counted, until
// blur writes "1".
test.each([
  ['12', '12', 12],
  ['', '', 1],
  ['0', '0', 1],
  ['1.5', '15', 15],
  ['120', '99', 99],
])('typing "%s" shows "%s" and counts %i', async (typed, shown, counted) => {
  const count = ref(5)
  const root = document.createElement('div')
  const props = { typed: true, min: 1, max: 99, 'onUpdate:modelValue': (value: number) => (count.value = value) }
  createApp(() => h(CountStepper, { ...props, modelValue: count.value })).mount(root)
  const field = root.querySelector('input')!

  field.value = typed
  field.dispatchEvent(new Event('input'))
  await nextTick()
  expect([field.value, count.value]).toEqual([shown, counted])

  field.dispatchEvent(new Event('blur'))
  await nextTick()
  expect(field.value).toBe(String(counted))
})
