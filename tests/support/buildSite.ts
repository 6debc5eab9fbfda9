import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { build, loadEnv, type InlineConfig } from 'vite'

/** What the journeys of this run are served: the workers inherit its name. */
export const SITE = process.env.JOURNEYS_SITE!

const SITES = 'node_modules/.tmp/sites'
const DAY = 24 * 60 * 60 * 1000

const FOLDERS = ['src', 'public', 'scripts', 'tests/workbench']
const FILES = ['index.html', 'vite.config.ts', 'package.json', 'package-lock.json', 'tests/support/buildSite.ts']

/** With the settings of `.env` alone: `.env.production.local` may name the real services. */
const forSandbox: InlineConfig = { mode: 'sandbox', logLevel: 'error' }

/** Builds only what no run before has built. Each state of the sources has its folder, so no run changes another's. */
export default async function buildSite() {
  const state = stateOfSources()
  const site = `${SITES}/${state}`
  process.env.JOURNEYS_SITE = site
  if (existsSync(site)) return

  mkdirSync(SITES, { recursive: true })
  for (const old of readdirSync(SITES).map((name) => join(SITES, name)))
    if (statSync(old).mtimeMs < Date.now() - DAY) rmSync(old, { recursive: true })

  const own = `${site}-${process.pid}`
  await buildInto(own)
  // What was built while someone saved a file is of no state, and for this run alone.
  if (stateOfSources() === state && !existsSync(site)) renameSync(own, site)
  else process.env.JOURNEYS_SITE = own
}

function stateOfSources() {
  const hash = createHash('sha256').update(JSON.stringify(loadEnv(forSandbox.mode!, '.')))
  for (const file of [...FILES, ...FOLDERS.flatMap(filesIn)]) hash.update(file).update(readFileSync(file))
  return hash.digest('hex').slice(0, 16)
}

const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((it) => it.isFile())
    .map((it) => join(it.parentPath, it.name))

/** The production build, and beside it the workbench. */
async function buildInto(outDir: string) {
  await build({
    ...forSandbox,
    // Only the workbench has a key for the map, so journeys see the app both with one and without.
    define: { 'import.meta.env.VITE_MAP_KEY': '""' },
    build: { outDir },
  })
  await build({
    ...forSandbox,
    build: {
      outDir,
      emptyOutDir: false,
      assetsDir: 'workbench',
      rolldownOptions: { input: 'tests/workbench/index.html' },
    },
  })
}
