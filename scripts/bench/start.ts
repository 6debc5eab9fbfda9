/*
 * Measures the way from the splash to the home: the script that the splash needs, a start tapped
 * through at once, a static copy of the home as the limit, and a countdown left to run out. All
 * but the first go through `load`, which plants a watcher in the page and collects its answer
 * later. The static copy is made during the hasty start, from the home as it then stands, and lies
 * in the site's folder.
 */
import type { Page } from '@playwright/test'
import { readFileSync, writeFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import type { Sight } from './eyes'
import type { Figures, Phone } from './phone'

const HOME: Sight = { selector: '.icon-grid', whole: true }

/** Loads a page with `watch` running in it from the first moment on, and answers what that found. */
async function load<T>(page: Page, path: string, watch: (home: Sight) => Promise<T>) {
  // `watch` travels as source text, so it can use its argument and the page's globals, but no
  // variable of this module.
  await page.addInitScript(`window.found = (${watch})(${JSON.stringify(HOME)})`)
  await page.goto(path, { waitUntil: 'commit' })
  // `found` is a promise, and `evaluate` waits for it to settle.
  return page.evaluate<T>('found')
}

const gzipped = ({ site }: Phone, path: string) => gzipSync(readFileSync(site.folder + path)).length / 1000

/** Each script is held until the page has told whether the splash stands without it. */
export async function measureFirstScreen(phone: Phone): Promise<Figures> {
  const splash = phone.page.locator('.enter')
  const needed = new Set<string>()
  await phone.page.route('**/*.js', async (route) => {
    // Once the splash stands, a script is neither counted nor let through. A failing count is
    // treated the same way.
    if (await splash.count().catch(() => true)) return
    needed.add(new URL(route.request().url()).pathname)
    await route.continue()
  })
  await phone.page.goto('/', { waitUntil: 'commit' })
  await splash.waitFor()
  return { 'script before the first screen (KB gzip)': [...needed].reduce((sum, it) => sum + gzipped(phone, it), 0) }
}

/**
 * `moment` comes from the page's clock, like the resource timings. A file fetched from 100 to 150
 * ms counts at moment 150, but not at 149.
 */
async function fetchedBefore(phone: Phone, moment: number, ending: string) {
  const paths = await phone.page.evaluate((moment) => {
    const fetched = performance.getEntriesByType('resource')
    return fetched
      .filter(({ startTime, duration }) => startTime + duration <= moment)
      .map(({ name }) => new URL(name).pathname)
  }, moment)
  // A path that was fetched more than once counts once.
  const files = [...new Set(paths)].filter((path) => path.endsWith(ending))
  return { files: files.length, kilobytes: files.reduce((sum, file) => sum + gzipped(phone, file), 0) }
}

/** The user taps 进入首页 the moment it is there. Leaves the home behind as a page without any script. */
export async function measureHastyStart(phone: Phone): Promise<Figures> {
  const { shell, home } = await load(phone.page, '/', async (sight) => {
    const { appearance, until } = window.eyes
    await appearance(() => document.querySelector('.enter'))
    document.querySelector<HTMLElement>('.enter')!.click()
    return { shell: await appearance(() => document.querySelector('.shell')), home: await until(sight) }
  })
  // Until the splash has left, its markup would end up in the static page too.
  await phone.page.locator('.screen-leave-active').waitFor({ state: 'detached' })
  const html = (await phone.page.content()).replace(/<script.*?<\/script>|<link rel="modulepreload".*?>/gs, '')
  const styles = [...html.matchAll(/(\/assets\/[^"]*\.css)"/g)].map(([, path]) =>
    readFileSync(phone.site.folder + path),
  )
  // With the styles inlined, the static page needs no request for a stylesheet.
  const alone = html.replace(/<link rel="stylesheet".*?>/g, '').replace('</head>', `<style>${styles.join('')}</style>`)
  writeFileSync(`${phone.site.folder}/static.html`, alone)

  // Both count up to the moment the shell appears, not until the home is whole.
  const script = await fetchedBefore(phone, shell, '.js')
  const style = await fetchedBefore(phone, shell, '.css')
  return {
    'script before the home (KB gzip)': script.kilobytes,
    'style before the home (KB gzip)': style.kilobytes,
    'files of script and style before the home': script.files + style.files,
    'home with its pictures, no countdown (ms)': home,
  }
}

/** What no app can beat. Comes after `measureHastyStart`. */
export const measureStaticHome = async ({ page }: Phone): Promise<Figures> => ({
  'the limit: home as a static page (ms)': await load(page, '/static.html', (sight) => window.eyes.until(sight)),
})

export const measureCountdown = ({ page }: Phone): Promise<Figures> =>
  load(page, '/', async (sight) => {
    const { appearance, sees, until } = window.eyes
    const end = await appearance(() => document.querySelector('[role=timer]')?.textContent === '0')
    // Not awaited yet, so that it watches the same frames as the loop below.
    const home = until(sight)
    let lacking = 0
    // If the shell is there from frame 3 and the home is whole in frame 8, frames 3 to 7 make 5
    // lacking ones.
    for (await new Promise(requestAnimationFrame); !sees(sight); await new Promise(requestAnimationFrame))
      if (document.querySelector('.shell')) lacking++
    return {
      'end of the countdown to the full home (ms)': (await home) - end,
      'frames of an unfinished home after it': lacking,
    }
  })
