export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

/** Fits the app into what the keyboard leaves free, and keeps the field being typed in within sight. */
export function followKeyboard() {
  const viewport = window.visualViewport
  viewport?.addEventListener('resize', () => {
    if (viewport.scale > 1.01) return
    document.documentElement.style.setProperty('--visible-height', `${viewport.height}px`)
    // iOS has pushed the whole page up instead of resizing it.
    scrollTo(0, 0)
    if (document.activeElement?.matches('input, textarea, [contenteditable]'))
      document.activeElement.scrollIntoView({ block: 'nearest' })
  })
}
