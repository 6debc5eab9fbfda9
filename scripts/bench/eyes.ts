/** What a user waits for: an element of the topmost screen, optionally with every picture in view and no spinner. */
export interface Sight {
  selector: string
  whole?: boolean
}

declare global {
  interface Window {
    eyes: ReturnType<typeof openEyes>
  }
}

/** Runs in the page, before the app. Times are those of the page's own clock. */
export function openEyes() {
  const top = () => document.querySelector('.layer:not([inert], .screen-leave-active)')

  function overlaps(element: Element, view: { left: number; right: number }) {
    const { left, right, top, bottom } = element.getBoundingClientRect()
    return left < view.right - 1 && right > view.left + 1 && top < innerHeight && bottom > 0
  }

  function isWhole(screen: Element) {
    // What slides in with the screen counts already, and so does an icon that is hidden until it has come.
    const isInView = (element: Element) => overlaps(element, screen.getBoundingClientRect())
    const missing = [...screen.querySelectorAll('img')].filter((it) => !it.complete || it.style.display === 'none')
    return (
      !missing.some((picture) => isInView(picture.parentElement!)) &&
      ![...screen.querySelectorAll('[role=status] .spinner, .skeleton')].some(isInView)
    )
  }

  function sees({ selector, whole }: Sight) {
    const screen = top()
    const element = screen?.matches(selector) ? screen : screen?.querySelector(selector)
    if (!element || !overlaps(element, { left: 0, right: innerWidth })) return false
    return getComputedStyle(element).visibility === 'visible' && (!whole || isWhole(screen!))
  }

  /** Answers when the first frame that shows it has been painted. */
  async function until(sight: Sight) {
    do await new Promise(requestAnimationFrame)
    while (!sees(sight))
    await scheduler.postTask(() => {}, { priority: 'user-blocking' })
    return performance.now()
  }

  /** Answers the moment at which `find` first finds something in the page, painted or not. */
  const appearance = (find: () => unknown) =>
    new Promise<number>((resolve) =>
      new MutationObserver((_, observer) => {
        if (!find()) return
        observer.disconnect()
        resolve(performance.now())
      }).observe(document, { childList: true, subtree: true, characterData: true }),
    )

  const eyes = { sees, until, appearance }
  Object.assign(window, { eyes })
  return eyes
}
