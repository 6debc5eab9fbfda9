import type { Plugin } from 'vite'

const KNOWN_TO_FORGET = 156

const WRAPPER = `
const remembersFailures = Number(/Chrome\\/(\\d+)/.exec(navigator.userAgent)?.[1]) < ${KNOWN_TO_FORGET}
const isInPage = (path) => document.querySelector('link[href$="' + path + '"], script[src$="' + path + '"]')
const arrived = (reply) => (reply.ok ? reply.arrayBuffer() : Promise.reject(new Error(reply.statusText)))
export const __vitePreload = async (load, files = [], importer) => {
  const missing = files.filter((path) => path.endsWith('.js') && !isInPage(path))
  if (remembersFailures) await Promise.all(missing.map((path) => fetch('/' + path).then(arrived)))
  return __preloadFetched(load, files, importer)
}`

/**
 * Older Chromiums remember a failed import until the page is reloaded, also for the files that it needs.
 * A failed fetch is forgotten, so there nothing is imported before all of it has been fetched. This costs no time that
 * the bench could measure.
 */
export const fetchBeforeImport: Plugin = {
  name: 'fetch-before-import',
  apply: 'build',
  transform: {
    filter: { id: /vite\/preload-helper/ },
    handler: (code) => code.replace('export const __vitePreload', 'const __preloadFetched') + WRAPPER,
  },
}
