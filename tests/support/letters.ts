import type { App } from './App'

/** What a large system font does on Android: the letters grow, the boxes don't. */
export const enlargeLetters = (app: App) =>
  app.top.locator('*').evaluateAll((parts: HTMLElement[]) => {
    const sizes = parts.map((part) => parseFloat(getComputedStyle(part).fontSize))
    parts.forEach((part, index) => (part.style.fontSize = `${sizes[index]! * 1.3}px`))
  })
