import { chromium } from '@playwright/test'
import { scenicSpots } from '../../sandbox/region/places'
import { spots } from '../../sandbox/scenic'
import { aSpot } from '../../sandbox/scenic/spots'
import { ensureChromium, OFFLINE, PHONE } from '../chromium'
import { servePreview } from '../preview'
import { measureChat } from './chat'
import { measureMemory } from './memory'
import { measureMenu } from './menu'
import { measureScrolling, ROWS } from './scrolling'
import { measureStart, measureTap } from './start'

const RUNS = 3

for (let id = 9000; spots.length < ROWS; id++) spots.push(aSpot({ ...scenicSpots[id % scenicSpots.length]!, id }))

const server = await servePreview('dist')
const browser = await chromium.launch({ executablePath: ensureChromium(), args: OFFLINE })

/** One user's way through the app: start, home, the scenic list, its 400 rows, 20 details pages, a long chat, a long menu. */
async function run(): Promise<Record<string, number>> {
  const context = await browser.newContext({ ...PHONE, baseURL: server.url })
  const page = await context.newPage()
  const cdp = await context.newCDPSession(page)
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  // tsx names the functions that are sent into the page with a helper that the page lacks.
  await page.addInitScript('window.__name = (it) => it; localStorage["CapacitorStorage.privacyPolicy"] = "true"')

  const figures = {
    ...(await measureStart(page)),
    ...(await measureTap(page)),
    ...(await measureMemory(page, cdp)),
    ...(await measureScrolling(page, cdp)),
    ...(await measureChat(page, cdp)),
    ...(await measureMenu(page)),
  }
  await context.close()
  return figures
}

const runs: Record<string, number>[] = []
while (runs.length < RUNS) runs.push(await run())
await browser.close()
await server.close()

console.log(`Chromium at 4 times slowed CPU, 360 × 718, ${RUNS} runs`)
console.table(
  Object.fromEntries(
    Object.keys(runs[0]!).map((name) => {
      const values = runs.map((figures) => Math.round(figures[name]! * 10) / 10).sort((a, b) => a - b)
      return [name, { median: values[RUNS >> 1], highest: values.at(-1) }]
    }),
  ),
)
