const after = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/** Ends when the phone has nothing else to do. Safari cannot tell, and gets a breath instead. */
export const idle = () =>
  'requestIdleCallback' in globalThis
    ? new Promise((resolve) => requestIdleCallback(resolve, { timeout: 500 }))
    : after(50)

/** Ends when a screen that has just been opened has had the time to slide in and draw. */
export const settled = () => after(400).then(idle)

/** Ends when a screen that is being built has shown its first frame. */
export async function firstFrame() {
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame)
}
