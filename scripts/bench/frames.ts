/*
 * Notes the time of animation frames in the page while scroll gestures repeat until the caller's
 * condition holds, then turns the gaps between those times into figures labelled with `name`.
 */
import type { CDPSession, Page } from '@playwright/test'

/** Scrolls at 3,000 px a second until it is through, and answers the figures of the frames meanwhile. */
export async function scrollFrames(
  page: Page,
  cdp: CDPSession,
  name: string,
  yDistance: number,
  isThrough: () => Promise<boolean>,
) {
  const noted = await page.evaluateHandle(() => {
    const noted = { times: [] as number[], frame: 0 }
    // `push` answers the new length, which is at least 1, so the next frame is always requested
    // and its handle kept for the cancelling.
    const note = (time: number) => noted.times.push(time) && (noted.frame = requestAnimationFrame(note))
    requestAnimationFrame(note)
    return noted
  })
  while (!(await isThrough()))
    await cdp.send('Input.synthesizeScrollGesture', {
      x: 180,
      y: 400,
      yDistance,
      speed: 3000,
      gestureSourceType: 'mouse',
    })
  const times = await noted.evaluate(({ times, frame }) => {
    cancelAnimationFrame(frame)
    return times
  })

  // Times of 0, 16.7 and 83.4 give lengths of 17 and 67: one frame over 50 ms.
  const lengths = times.slice(1).map((time, index) => Math.round(time - times[index]!))
  return {
    [`${name}: frames`]: lengths.length,
    [`${name}: frames over 50 ms`]: lengths.filter((length) => length > 50).length,
    [`${name}: longest frame (ms)`]: Math.max(...lengths),
  }
}
