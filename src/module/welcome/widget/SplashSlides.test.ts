/*
 * Checks that a scroll event which reaches the strip after unmounting raises no error, as a glide
 * can outlast the component.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import SplashSlides from './SplashSlides.vue'

test('slides that still glide when the home takes their place raise no error', () => {
  const errorHandler = vi.fn()
  const slides = mount(SplashSlides, { global: { config: { errorHandler } } })
  const strip = slides.get('.strip').element
  slides.unmount()
  strip.dispatchEvent(new Event('scroll'))

  expect(errorHandler).not.toHaveBeenCalled()
})
