/*
 * Checks the app's pickers: lists, action sheets, date and region wheels, and the hotel calendar.
 * Where the current day matters, the page's clock is set before the screen opens. turnWheels
 * leaves the picker open, so the wheels can be read in between, while pickOnWheels also confirms,
 * so the result shows in the button or in the request that the sandbox recorded.
 */
import { sent } from '../../sandbox/kit/controls'
import { openHotel } from '../hotels/support'
import type { App } from '../support/App'
import { moveFingers, swipe } from '../support/fingers'
import { expect, test } from '../support/test'
import { openBirthDate, pickOnWheels, turnWheels, wheels } from '../support/wheels'

/**
 * Noon at +08:00 is 04:00 UTC, which keeps the same date for a machine anywhere from UTC-4
 * eastward.
 */
const setToday = (app: App, day: string) => app.page.clock.install({ time: `${day}T12:00:00+08:00` })

test('lists and action sheets answer what was picked, and none when they are left', async ({ app }) => {
  for (const [screen, pick, answer] of [
    ['ListDialog', '拍照', 0],
    ['ActionSheet', '相册', 1],
    ['ActionSheet', '取消', undefined],
  ] as const) {
    await app.open(screen, { texts: ['拍照', '相册'] })
    await app.tap(pick)
    // The answer is the index in texts, so 相册 gives 1. Cancelling gives undefined, which cannot be
    // mistaken for the first entry's 0.
    expect(await app.result()).toBe(answer)
  }

  await app.open('ListDialog', { texts: [] })
  await expect(app.text('暂无数据')).toBeVisible()
  await app.back()
  expect(await app.result()).toBeUndefined()
})

test('the last of 10,000 choices is reached with a few of them in the page', async ({ app }) => {
  await app.open('ListDialog', { texts: Array.from({ length: 10_000 }, (_, at) => `${at + 1}号`) })
  await expect(app.button('1号').first()).toBeVisible()
  await app.scrollToEnd()
  // Only the rows near the view may be in the page. The answer must still be the index in the
  // whole list, 9999, and not the place among the rendered rows.
  expect(await app.button(/号/).count()).toBeLessThan(30)

  await app.tap('10000号')
  expect(await app.result()).toBe(9999)
})

test('the date wheels keep to real days up to the last one, and change nothing when they are left', async ({ app }) => {
  await setToday(app, '2025-06-10')
  await openBirthDate(app, '2031-01-01')
  // 2031 lies after today, so the wheels open at today instead. Cancelling must not write that
  // moved date into the field.
  await expect(wheels(app)).toHaveText(['2025年', '6月', '10日'])
  await app.tap('取消')
  await expect(app.button('出生日期')).toContainText('2031-01-01')

  await app.button('出生日期').tap()
  await turnWheels(app, '2024年', '1月', '31日')
  // 31 January moves to 29 February in the leap year 2024, and then to 28 February when the year
  // becomes 2023.
  await turnWheels(app, '2024年', '2月')
  await expect(wheels(app)).toHaveText(['2024年', '2月', '29日'])
  await pickOnWheels(app, '2023年')
  await expect(app.button('出生日期')).toContainText('2023-02-28')
})

test('the date wheels go no further back than the first day', async ({ app }) => {
  await setToday(app, '2024-12-20')
  await app.open('StationListPage')
  await app.button('泸州客运中心站').tap()
  await app.button('日期：').tap()
  await turnWheels(app, '2025年', '1月', '5日')
  // 5 January 2024 would lie before the first day, 20 December 2024, so all three wheels move to
  // that day.
  await turnWheels(app, '2024年')
  await expect(wheels(app)).toHaveText(['2024年', '12月', '20日'])
})

test('a wheel that still spins counts where it will stop', async ({ app }) => {
  await setToday(app, '2025-06-10')
  await openBirthDate(app, '2024-12-31')
  await swipe(app, [
    [60, 690],
    [60, 500],
  ])
  // A dispatched event skips the waiting that a tap does, so the year wheel is still spinning. It
  // will stop at 2025, and 31 December 2025 is then brought back to today.
  await app.button('确定').dispatchEvent('click')
  await expect(app.button('出生日期')).toContainText('2025-06-10')
})

test('a wheel under the finger stays there when another one has stopped meanwhile', async ({ app, page }) => {
  await setToday(app, '2025-06-10')
  await openBirthDate(app, '2024-04-05')
  // The finger drags the month wheel by 3.7 entries of 44 px and stays down. From April that
  // settles at the fourth entry on, August.
  const lift = await moveFingers(app, [
    [180, 690],
    [180, 690 - 3.7 * 44],
  ])
  await turnWheels(app, '2023年')
  // Lets the year wheel come to rest while the finger still holds the month wheel.
  await page.clock.fastForward(1000)
  await lift()
  await expect(wheels(app)).toHaveText(['2023年', '8月', '5日'])
})

test('turning the province starts city and county anew', async ({ app }) => {
  await app.open('AddDeliveryAddressPage', {}, { user: true })
  await app.button('所在地区').tap()
  await turnWheels(app, '四川省', '自贡市', '大安区')
  await turnWheels(app, '贵州省')
  await expect(wheels(app)).toHaveText(['贵州省', '贵阳市', '南明区'])
  await pickOnWheels(app, '贵州省', '遵义市', '赤水市')
  await expect(app.button('所在地区')).toContainText('贵州省遵义市赤水市')
})

test('a month that the year lacks moves to its last one', async ({ app }) => {
  await setToday(app, '2024-03-15')
  await app.open('WalletPage', {}, { user: true })
  await app.tap('明细')
  await app.tap('选择查询日期')
  await pickOnWheels(app, '2023年', '11月')
  await expect.poll(() => sent('QueryOrderPage').at(-1)?.BeginTime).toBe('2023-11-1')
  await app.tap('选择查询日期')
  await expect(wheels(app)).toHaveText(['2023年', '11月'])
  // Today is in March 2024, so that year offers no November, and month 11 becomes 3. The last
  // recorded request shows which month was asked for.
  await pickOnWheels(app, '2024年')
  await expect.poll(() => sent('QueryOrderPage').at(-1)?.BeginTime).toBe('2024-03-1')
})

test('the calendar runs into the next year and marks a stay by calendar days', async ({ app, page }) => {
  // Half past midnight at +08:00 is still 28 November in UTC, so a today taken from UTC would be a
  // day early.
  await page.clock.install({ time: '2024-11-29T00:30:00+08:00' })
  await openHotel(app)
  await app.button(/入住.*离店/).tap()
  await expect(app.top.getByRole('heading', { name: '年' })).toHaveText([
    '2024年11月',
    '2024年12月',
    '2025年1月',
    '2025年2月',
  ])
  await expect(app.button('2024年11月28日')).toBeDisabled()
  await expect(app.button('2024年11月29日')).toHaveText('今天入住')

  await app.button('2024年11月29日').tap()
  await app.tap('2024年12月2日')
  await app.button('共3晚').tap()
  await expect(app.button('2024年12月2日')).toHaveText('2离店')
  await expect(app.top.locator('.between')).toHaveText(['30', '1'])
  // Columns are 50 px wide. 1 December 2024 is a Sunday and 1 February 2025 a Saturday, so with
  // weeks from Sunday they stand in columns 0 and 6.
  const column = async (day: string) => Math.floor((await app.button(day).boundingBox())!.x / 50)
  expect([await column('2024年12月1日'), await column('2025年2月1日')]).toEqual([0, 6])
})
