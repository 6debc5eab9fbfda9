import type { App } from './App'

/** The browser tells of scrolling a frame later, and until then a chat would still return to its end. */
export const scrollToTop = (app: App) =>
  app.top.locator('.message-list .scroll').evaluate((chat) => {
    chat.scrollTo(0, 0)
    chat.dispatchEvent(new Event('scroll'))
  })
