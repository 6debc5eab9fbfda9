/*
 * Runs the chosen sections of the bench from the command line and prints a table for each. One or
 * two builds are served from copies, and a single browser is launched for all sections. Each round
 * sends every build through `run`, whose figures gather per site in `runs` until they are reduced
 * to a median and a highest value. `run` uses `browser`, which is declared further down, so it
 * can't be called before the launch.
 */
import { chromium } from '@playwright/test'
import { cpSync, rmSync } from 'node:fs'
import { parseArgs } from 'node:util'
import { reset } from '../../sandbox/kit/state'
import { ensureChromium, OFFLINE } from '../chromium'
import { servePreview } from '../preview'
import { measureChat } from './chat'
import { measureMemory } from './memory'
import { measureMenu } from './menu'
import { newPhone, SLOWDOWN, type Figures, type Phone, type Site } from './phone'
import { measureRows } from './rows'
import { measureHaste, measureScreens } from './screens'
import { measureCountdown, measureFirstScreen, measureHastyStart, measureStaticHome } from './start'

/** Each measure gets a new phone. */
type Section = { measures: ((phone: Phone) => Promise<Figures>)[]; latency?: number }

/**
 * The order counts: `measureStaticHome` opens the page that `measureHastyStart` writes into the
 * site's folder.
 */
const start = [measureFirstScreen, measureHastyStart, measureStaticHome, measureCountdown]
const SECTIONS: Record<string, Section> = {
  start: { measures: start },
  'start-150ms': { measures: start, latency: 150 },
  screens: { measures: [measureScreens, measureHaste] },
  'screens-150ms': { measures: [measureScreens, measureHaste], latency: 150 },
  memory: { measures: [measureMemory] },
  rows: { measures: [measureRows] },
  chat: { measures: [measureChat] },
  menu: { measures: [measureMenu] },
}

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { runs: { type: 'string', default: '3' }, before: { type: 'string' } },
})
const names = positionals.length ? positionals : Object.keys(SECTIONS)
// A misspelt section ends the run before a build is copied or a browser launched.
if (!names.every((name) => name in SECTIONS)) throw new Error(`The sections are: ${Object.keys(SECTIONS).join(', ')}`)

async function serve(name: string, build: string) {
  // Measures may write into this copy without changing the build. The process id keeps
  // simultaneous runs apart, and the folder goes when the process exits.
  const folder = `node_modules/.tmp/bench-${process.pid}-${name}`
  cpSync(build, folder, { recursive: true })
  process.on('exit', () => rmSync(folder, { recursive: true }))
  return { name, folder, ...(await servePreview(folder)) }
}

async function run({ measures, latency }: Section, site: Site) {
  const figures: Figures = {}
  for (const measure of measures) {
    reset()
    const phone = await newPhone(browser, site, latency)
    // All measures of a section share one object, so two figures of the same name would overwrite
    // each other.
    Object.assign(figures, await measure(phone))
    await phone.page.context().close()
  }
  return figures
}

const sites = [
  ...(values.before ? [await serve('before', values.before)] : []),
  await serve('now', 'node_modules/.tmp/bench'),
]
const browser = await chromium.launch({ executablePath: ensureChromium(), args: OFFLINE })

for (const name of names) {
  // The builds take turns, so that a change in the machine's load meets both.
  const runs = sites.map((): Figures[] => [])
  for (let round = 0; round < Number(values.runs); round++)
    for (const [index, site] of sites.entries()) runs[index]!.push(await run(SECTIONS[name]!, site))

  const columns = (figure: string) =>
    sites.flatMap((site, index) => {
      // Values are rounded to one decimal. Of 3 sorted runs the median is index 1; of 4 it is
      // index 2, the upper of the middle two.
      const sorted = runs[index]!.map((it) => Math.round(it[figure]! * 10) / 10).sort((a, b) => a - b)
      return Object.entries({ [site.name]: sorted[sorted.length >> 1], [`${site.name}, highest`]: sorted.at(-1) })
    })
  console.log(`\n${name}: Chromium at ${SLOWDOWN} times slowed CPU, logged in, median of ${values.runs} runs`)
  // The rows are named after the first site's first round, so there must be at least one run, and
  // the rounds must yield the same names.
  console.table(Object.fromEntries(Object.keys(runs[0]![0]!).map((it) => [it, Object.fromEntries(columns(it))])))
}

await browser.close()
for (const site of sites) await site.close()
