import { build } from 'vite'

export const SITE = 'node_modules/.tmp/site'

/** The production build, and beside it the workbench. */
export default async function buildSite() {
  await build({
    logLevel: 'error',
    // Only the workbench has a key for the map, so journeys see the app both with one and without.
    define: { 'import.meta.env.VITE_MAP_KEY': '""' },
    build: { outDir: SITE },
  })
  await build({
    logLevel: 'error',
    build: {
      outDir: SITE,
      emptyOutDir: false,
      assetsDir: 'workbench',
      rolldownOptions: { input: 'tests/workbench/index.html' },
    },
  })
}
