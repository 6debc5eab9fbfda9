import type { App } from './App'

/** On some phones a large system font enlarges the letters, but not the boxes around them. */
export const enlargeLetters = (app: App) =>
  app.top.locator('*').evaluateAll((parts: HTMLElement[]) => {
    const sizes = parts.map((part) => parseFloat(getComputedStyle(part).fontSize))
    parts.forEach((part, index) => (part.style.fontSize = `${sizes[index]! * 1.3}px`))
  })
