import { defineConfig } from '@playwright/test'
import { ensureChromium, OFFLINE, PHONE } from './scripts/chromium'

export default defineConfig({
  testDir: 'tests',
  testMatch: '**/*.journey.ts',
  globalSetup: './tests/support/buildSite.ts',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // On a machine under load about one journey in a thousand loses a finger's move or a frame.
  retries: process.env.CI ? 2 : 1,
  reporter: 'list',
  timeout: 60_000,
  expect: { timeout: 10_000 },
  use: {
    ...PHONE,
    actionTimeout: 15_000,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: ensureChromium(), args: [...OFFLINE, '--use-fake-device-for-media-stream'] },
  },
})
