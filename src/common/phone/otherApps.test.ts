/*
 * Covers what is handed to other apps: numbers to the dialler, routes to the map apps, and the
 * picking of a contact. The launcher and the contacts plugin are mocks, so a test reads the
 * address that would have been opened, or the toast shown instead. Mocks, toast, clock and
 * platform are shared, and are put back after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { shownToast } from '../utils/toast'
import { pickContact } from './contacts'
import { launchPhone } from './launchPhone'
import { getList, gotoMap } from './MapUtil'

const { phone, openUrl, Contacts } = vi.hoisted(() => ({
  phone: { isNative: true, platform: 'android' },
  openUrl: vi.fn(async (_options: { url: string }) => ({ completed: true })),
  Contacts: { requestPermissions: vi.fn(async () => ({ contacts: 'granted' })), pickContact: vi.fn() },
}))
// The factory hands out the object itself, so that a test can switch the platform by assigning to
// it.
vi.mock('./platform', () => phone)
vi.mock('@capacitor/app-launcher', () => ({ AppLauncher: { openUrl } }))
vi.mock('@capacitor-community/contacts', () => ({ Contacts }))

afterEach(() => {
  vi.useRealTimers()
  // Without this, lastCall would still hold the previous address where a refused number must leave
  // it undefined. The default answer stays.
  openUrl.mockClear()
  shownToast.value = undefined
  phone.platform = 'android'
})

// The match ends at the first character no number has: "0830-3190000/3190001" stops at the slash,
// and losing its hyphen makes it 08303190000. "null" has no digit, so nothing is opened.
test.each([
  ['138 0000 1111', 'tel:13800001111'],
  ['0830-3190000/3190001', 'tel:08303190000'],
  ['电话：+86 (830) 3190000 转 8', 'tel:+868303190000'],
  ['null', undefined],
])('the number %s is dialled as %s', async (number, url) => {
  await launchPhone(number)
  expect(openUrl.mock.lastCall?.[0].url).toBe(url)
})

test.each([
  ['android', 0, /^amapuri:.*dlat=28.87&dlon=105.44/],
  ['ios', 0, /^iosamap:.*dlat=28.87&dlon=105.44/],
  ['android', 1, /^qqmap:.*tocoord=28.87,105.44/],
  ['android', 2, /^baidumap:.*destination=28.87,105.44&coord_type=gcj02/],
  ['ios', 3, /maps.apple.com.*daddr=28.87,105.44/],
])('on %s map %i gets the latitude where it expects it', async (platform, index, route) => {
  phone.platform = platform
  await gotoMap(105.44, 28.87, index)
  expect(openUrl.mock.lastCall?.[0].url).toMatch(route)
})

test("a missing map app is named, and Android does not offer Apple's", async () => {
  openUrl.mockResolvedValueOnce({ completed: false })
  await gotoMap(105.44, 28.87, 1)
  expect(shownToast.value?.text).toBe('未检测到腾讯地图~')
  expect(getList()).not.toContain('苹果地图')
})

test("a contact's mobile number goes before the others, as it is dialled within China", async () => {
  // The work number comes first, so taking simply the first entry would fail.
  const phones = [
    { type: 'work', number: '0830-3190000' },
    { type: 'mobile', number: '+86 138-0000 1111' },
  ]
  Contacts.pickContact.mockResolvedValueOnce({ contact: { name: { display: '李明' }, phones } })
  expect(await pickContact()).toEqual({ name: '李明', phone: '13800001111' })
})

test('a refused address book says how to allow it', async () => {
  Contacts.requestPermissions.mockResolvedValueOnce({ contacts: 'denied' })
  expect(await pickContact()).toBeUndefined()
  expect(shownToast.value?.text).toBe('请在系统设置中允许访问通讯录')
})

test('a cancelled picker, which never answers, ends with the next touch', async () => {
  vi.useFakeTimers()
  Contacts.pickContact.mockReturnValueOnce(new Promise(() => {}))
  const picked = pickContact()
  // Fake timers do not drive a dynamic import, so it has to settle before the clock is moved.
  await vi.dynamicImportSettled()
  await vi.advanceTimersByTimeAsync(1000)
  document.body.dispatchEvent(new Event('pointerdown'))
  expect(await picked).toBeUndefined()
})
