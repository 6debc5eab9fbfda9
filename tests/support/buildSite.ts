import { build, type InlineConfig } from 'vite'

export const SITE = 'node_modules/.tmp/site'

/** With the settings of `.env` alone: `.env.production.local` may name the real services. */
const forSandbox: InlineConfig = { mode: 'sandbox', logLevel: 'error' }

/** The production build, and beside it the workbench. */
export default async function buildSite() {
  await build({
    ...forSandbox,
    // Only the workbench has a key for the map, so journeys see the app both with one and without.
    define: { 'import.meta.env.VITE_MAP_KEY': '""' },
    build: { outDir: SITE },
  })
  await build({
    ...forSandbox,
    build: {
      outDir: SITE,
      emptyOutDir: false,
      assetsDir: 'workbench',
      rolldownOptions: { input: 'tests/workbench/index.html' },
    },
  })
}
