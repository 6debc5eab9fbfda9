/*
 * Follows the widget's picture through its frames on fake timers, 500 ms apiece, then checks the
 * resting picture and what is left after unmounting.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import VoiceWidget from './VoiceWidget.vue'

test('the waves cycle from the full frame, rest when still and leave no timer', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const voice = mount(VoiceWidget, { props: { facingLeft: true } })
  for (const frame of [3, 1, 2, 3]) {
    expect(voice.attributes('src')).toContain(`left${frame}.png`)
    await vi.advanceTimersByTimeAsync(500)
  }

  await voice.setProps({ still: true, facingLeft: false })
  await vi.advanceTimersByTimeAsync(500)
  expect(voice.attributes('src')).toContain('right3.png')

  await voice.setProps({ still: false })
  voice.unmount()
  // Lets a timer that is still waiting run once: one that sets itself anew would then be counted
  // below.
  vi.runOnlyPendingTimers()
  expect(vi.getTimerCount()).toBe(0)
})
