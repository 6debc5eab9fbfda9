export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

export const isTyping = () => Boolean(document.activeElement?.matches('input, textarea, [contenteditable]'))

/** Fits the app into what the keyboard leaves free, and keeps the field being typed in within sight. */
export function followKeyboard() {
  const viewport = window.visualViewport
  if (!viewport) return
  const isZoomed = () => viewport.scale > 1.01

  viewport.addEventListener('resize', () => {
    if (isZoomed()) return
    document.documentElement.style.setProperty('--visible-height', `${viewport.height}px`)
    scrollTo(0, 0)
    if (isTyping()) document.activeElement!.scrollIntoView({ block: 'nearest' })
  })

  // iOS does not resize the page but pushes it up, again for each field that is tapped.
  const pullBack = () => isZoomed() || scrollTo(0, 0)
  addEventListener('scroll', pullBack)
  viewport.addEventListener('scroll', pullBack)
}
