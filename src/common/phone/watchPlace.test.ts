import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { MyLocation } from '../model/MyLocation'

const { gps, amap } = vi.hoisted(() => ({
  gps: {
    permission: 'granted',
    started: 0,
    watches: new Map<string, (position: object | null, error?: Error) => void>(),
  },
  amap: vi.fn(),
}))
vi.mock('./platform', () => ({ isNative: true, platform: 'ios' }))
vi.mock('@capacitor/core', () => ({ CapacitorHttp: { get: amap } }))
vi.mock('@capacitor/geolocation', () => ({
  Geolocation: {
    checkPermissions: async () => ({ location: gps.permission, coarseLocation: gps.permission }),
    async watchPosition(_: object, callback: () => void) {
      gps.watches.set(`${++gps.started}`, callback)
      return `${gps.started}`
    },
    clearWatch: async ({ id }: { id: string }) => gps.watches.delete(id),
  },
}))

const component = { province: '重庆市', city: [], district: '渝中区', adcode: '500103', citycode: '023' }
const answer = { data: { status: '1', regeocode: { formatted_address: '重庆市渝中区', addressComponent: component } } }
let phone: typeof import('./watchPlace')

beforeEach(async () => {
  vi.resetModules()
  phone = await import('./watchPlace')
  await import('@capacitor/geolocation')
  vi.useFakeTimers()
  gps.permission = 'granted'
  gps.watches.clear()
  amap.mockReset().mockResolvedValue(answer)
})
afterEach(() => vi.useRealTimers())

async function pass(milliseconds = 0) {
  await vi.advanceTimersByTimeAsync(milliseconds)
  await vi.dynamicImportSettled()
}
async function watch() {
  const fixes: MyLocation[] = []
  const stop = phone.watchPlace((fix) => fixes.push(fix))
  await pass()
  return { fixes, stop }
}
function moveTo(latitude: number) {
  const coords = { latitude, longitude: 106.55, accuracy: 12, altitude: null, speed: -1, heading: null }
  gps.watches.forEach((report) => report({ coords }))
  return pass()
}

test('a municipality is its own city, and what was not measured stays unset', async () => {
  const { fixes } = await watch()
  await moveTo(29.56)
  expect(fixes.at(-1)).toMatchObject({ City: '重庆市', ContryID: '500103', Speed: undefined, Altitude: undefined })
})

test('the coordinates do not wait for the names of their place, nor do near ones lose them', async () => {
  const { fixes } = await watch()
  let tell!: (reply: object) => void
  amap.mockImplementation(() => new Promise((resolve) => (tell = resolve)))
  const shown = () => [fixes.at(-1)?.latitude?.slice(0, 5), fixes.at(-1)?.City, fixes.at(-1)?.address]
  await moveTo(29.562)
  expect(shown()).toEqual(['29.55', undefined, undefined])
  tell(answer)
  await pass()
  expect(shown()).toEqual(['29.55', '重庆市', '重庆市渝中区'])
  // The street may be another one, and an alarm must not name it.
  await moveTo(29.567)
  expect(shown()).toEqual(['29.56', '重庆市', undefined])
  await moveTo(29.767)
  expect(shown()).toEqual(['29.76', undefined, undefined])
})

test('a near place keeps its names while AMap fails to tell new ones', async () => {
  const { fixes } = await watch()
  await moveTo(29.562)
  amap.mockResolvedValue({ data: { status: '0' } })
  await moveTo(29.567)
  expect([fixes.at(-1)?.latitude?.slice(0, 5), fixes.at(-1)?.City]).toEqual(['29.56', '重庆市'])
})

test('each user stops only its own watch', async () => {
  const shell = await watch()
  const map = await watch()
  map.stop()
  await moveTo(29.56)
  expect([shell.fixes.length > 0, map.fixes.length, gps.watches.size]).toEqual([true, 0, 1])
})

test('the address is asked for again only after a real move', async () => {
  const { fixes } = await watch()
  for (const latitude of [29.56, 29.5603, 29.5606, 29.562]) await moveTo(latitude)
  expect(fixes.at(-1)?.District).toBe('渝中区')
  expect(amap).toHaveBeenCalledTimes(2)
})

test('without an address the bare fix comes, and the address follows later', async () => {
  amap.mockResolvedValueOnce({ data: { status: '0', info: 'DAILY_QUERY_OVER_LIMIT' } })
  const { fixes } = await watch()
  await moveTo(29.56)
  await moveTo(29.56)
  expect(fixes.map((fix) => fix.address)).toEqual([undefined, undefined])
  await pass(30_000)
  await moveTo(29.56)
  expect(fixes.at(-1)?.address).toBe('重庆市渝中区')
})

test('names that are slow to come do not bring their position back', async () => {
  amap.mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 2000, answer)))
  const { fixes } = await watch()
  await moveTo(29.1)
  await moveTo(29.9)
  await pass(6000)
  expect(Number(fixes.at(-1)?.latitude).toFixed(1)).toBe('29.9')
})

test('a watch outlives a time-out, which the log tells', async () => {
  const log = vi.spyOn(console, 'debug')
  const { fixes } = await watch()
  gps.watches.forEach((report) => report(null, new Error('no fix in time')))
  expect(log).toHaveBeenCalledWith('failed: Error no fix in time')
  await pass()
  expect(gps.watches.size).toBe(0)
  await pass(15_000)
  await moveTo(29.56)
  expect(fixes).not.toEqual([])
})

test('a user who refused is not asked again, and is found after allowing it in the settings', async () => {
  gps.permission = 'prompt-with-rationale'
  const { fixes } = await watch()
  expect(gps.watches.size).toBe(0)
  gps.permission = 'granted'
  await pass(15_000)
  await moveTo(29.56)
  expect(fixes).not.toEqual([])
})
