import type { App } from './App'

export const MAP_SCRIPT = '**/sandbox/map/maps?*'

/** How many pixels its pin points to the right of the map's middle, and below it. */
export async function pinFromMiddle(app: App) {
  const pin = (await app.top.getByRole('img', { name: '目的地' }).boundingBox())!
  const map = (await app.top.locator('.map-view').boundingBox())!
  const right = pin.x + pin.width / 2 - map.x - map.width / 2
  const below = pin.y + pin.height - map.y - map.height / 2
  return `${Math.round(right)}, ${Math.round(below)}`
}
