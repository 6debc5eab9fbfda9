import { test as base, expect } from '@playwright/test'
import { reset } from '../../sandbox/kit/state'
import { servePreview } from '../../scripts/preview'
import { App } from './App'
import { SITE } from './buildSite'

/** Each worker has a sandbox of its own in its process, so a journey reads and changes its data directly. */
export const test = base.extend<{ app: App }, { site: string }>({
  site: [
    async ({}, use) => {
      const server = await servePreview(SITE)
      await use(server.url)
      await server.close()
    },
    { scope: 'worker' },
  ],
  baseURL: ({ site }, use) => use(site),
  app: async ({ page }, use) => {
    const crashes: string[] = []
    page.on('pageerror', (error) => crashes.push(error.message))
    page.on('console', (message) => /^\w*Error\b/.test(message.text()) && crashes.push(message.text()))
    reset()
    await use(new App(page))
    expect(crashes).toEqual([])
  },
})

export { expect }

/** What the user reads when a change got no reply, and nothing tells whether it has happened. */
export const UNANSWERED = '请求失败，但可能已生效，请核对后再试'
