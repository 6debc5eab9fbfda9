/*
 * Intercepts the page's request for the map script and answers with generated code, which sets
 * `window.AMap` and then calls the function named in the request's `callback` parameter. Maps and
 * overlays become plain elements whose data attributes a test can read. The route must be in place
 * before the page asks for the script, and the page must have set `_AMapSecurityConfig` by then,
 * as the code reads it first.
 */
import type { Page } from '@playwright/test'

export const MAP_SCRIPT = 'https://webapi.amap.com/maps?*'

/** Plays the vendor's script. Each overlay becomes an element that names its point; `window.maps` counts live maps. */
const stub = (callback: string, hasTiles: boolean) => `
  const code = window._AMapSecurityConfig.securityJsCode
  class Overlay {
    constructor({ position, center, content, radius }) {
      this.element = document.createElement('div')
      Object.assign(this.element.dataset, { at: position ?? center }, radius !== undefined && { radius })
      if (content) this.element.append(content)
    }
  }
  window.maps = 0
  window.AMap = {
    Marker: Overlay,
    Circle: Overlay,
    Map: class {
      constructor(container, { zoom, center }) {
        this.element = container.appendChild(document.createElement('div'))
        this.element.style.cssText = 'position: relative; z-index: 999; height: 100%; display: grid; place-items: center'
        Object.assign(this.element.dataset, { zoom, code, center: center ?? '' })
        maps++
      }
      on(event, listener) { if (event === 'complete' && ${hasTiles}) queueMicrotask(listener) }
      add(overlays) { this.element.append(...overlays.map(({ element }) => element)) }
      remove(overlays) { for (const { element } of overlays) element.remove() }
      destroy() { this.element.remove(); maps-- }
    },
  }
  ${callback}()`

/** Answers the addresses that the script is asked under, as they come. */
export async function serveMapScript(page: Page, { hasTiles = true } = {}) {
  // Empty at first; the route handler goes on filling this same array after it is returned, so a
  // copy would miss later requests.
  const asked: URL[] = []
  await page.route(MAP_SCRIPT, (route) => {
    const url = new URL(route.request().url())
    asked.push(url)
    // The outer braces keep `code` and `Overlay` in a block, since a second load in the same page
    // would otherwise fail on redeclaring them.
    const body = `{${stub(url.searchParams.get('callback')!, hasTiles)}}`
    return route.fulfill({ contentType: 'text/javascript', body })
  })
  return asked
}
