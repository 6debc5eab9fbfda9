import type { App } from './App'

export const MAP_SCRIPT = '**/sandbox/map/maps?*'

/** How many pixels its pin points to the right of the map's middle, and below it. */
export async function pinFromMiddle(app: App) {
  const pin = app.top.getByRole('img', { name: '目的地' })
  // Both are measured in one frame: the screen may still be sliding in.
  return pin.evaluate((it) => {
    const [point, map] = [it, it.closest('.map-view')!].map((element) => element.getBoundingClientRect())
    const right = point!.x + point!.width / 2 - map!.x - map!.width / 2
    const below = point!.y + point!.height - map!.y - map!.height / 2
    return `${Math.round(right)}, ${Math.round(below)}`
  })
}
