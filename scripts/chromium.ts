/*
 * Finds a Chromium on this machine or installs one, and holds the launch arguments and phone
 * settings for it. `ensureChromium` searches before each way of installing and once more at the
 * end, and throws if there is still none.
 */
import { chromium } from '@playwright/test'
import { execSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome']
const onPath = (name: string) => (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name))

/**
 * The first path that exists wins, so the variable CHROMIUM goes before the PATH, and Playwright's
 * own browser comes last.
 */
const findChromium = () =>
  [
    process.env.CHROMIUM ?? '',
    ...NAMES.flatMap(onPath),
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
    chromium.executablePath(),
  ].find(existsSync)

/** Installs one where none is found: the system's where we may, else Playwright's own. */
export function ensureChromium(): string {
  // Where `getuid` doesn't exist, as on Windows, the comparison is false and apt is left out.
  const mayUseApt = process.getuid?.() === 0 && onPath('apt-get').some(existsSync)
  const ways = [
    ...(mayUseApt ? ['apt-get update -qq && apt-get install -y -qq chromium fonts-noto-cjk'] : []),
    'npx playwright install chromium --no-shell',
  ]
  for (const way of ways) {
    if (findChromium()) break
    try {
      execSync(way, { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })
    } catch {
      // A failed way is only reported, so that the next one gets its turn.
      console.log(`Could not install Chromium with: ${way}`)
    }
  }
  const found = findChromium()
  if (!found) throw new Error('No Chromium found. Install one, or name it in the variable CHROMIUM.')
  return found
}

/** Keeps the browser, and the vendors' scripts in it, off the network. */
export const OFFLINE = ['--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE 127.0.0.1', '--disable-quic']

export const PHONE = {
  viewport: { width: 360, height: 718 },
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
}
