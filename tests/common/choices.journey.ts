import { openHotel } from '../hotels/support'
import type { App } from '../support/App'
import { swipe } from '../support/fingers'
import { expect, test } from '../support/test'
import { pickOnWheels, turnWheels, wheels } from '../support/wheels'

const expectAnswer = (app: App, answer: unknown) =>
  expect(app.top.locator('output')).toHaveText(JSON.stringify(answer) ?? 'none')

test('lists and action sheets answer what was picked, and none when they are left', async ({ app }) => {
  await app.open('ChoicesBench')
  for (const [choice, pick, answer] of [
    ['地图', '高德地图', 0],
    ['照片', '从相册选择图片', 1],
    ['照片', '取消', undefined],
    ['移除', '删除', true],
    ['移除', '取消', false],
    ['日期', '取消', undefined],
  ] as const) {
    await app.tap(choice)
    await app.tap(pick)
    await expectAnswer(app, answer)
  }

  await app.tap('空列表')
  await expect(app.text('暂无数据')).toBeVisible()
  await app.back()
  await expectAnswer(app, undefined)
})

test('the last of 10,000 choices is reached with a few of them in the page', async ({ app }) => {
  await app.open('ChoicesBench')
  await app.tap('房屋')
  await expect(app.button('1号').first()).toBeVisible()
  await app.scrollToEnd()
  expect(await app.button(/号/).count()).toBeLessThan(30)

  await app.tap('10000号')
  await expectAnswer(app, 9999)
})

test('a refused certificate leaves the list open', async ({ app }) => {
  await app.open('ChoicesBench')
  await app.tap('无证件')
  await expect(app.toast).toHaveText('暂无数据选择')
  await app.tap('证件')
  await app.tap('身份证')
  await app.tap('护照')
  await expectAnswer(app, { Id: '1', Name: '护照' })
})

test('the date wheels keep to real days within the range', async ({ app }) => {
  await app.open('ChoicesBench', { initial: '2031-01-01' })
  await app.tap('日期')
  await expect(wheels(app)).toHaveText(['2025年', '6月', '10日'])
  await turnWheels(app, '2024年', '1月', '31日')
  await turnWheels(app, '2024年', '2月')
  await expect(wheels(app)).toHaveText(['2024年', '2月', '29日'])
  await pickOnWheels(app, '2020年')
  await expectAnswer(app, '2020-03-29')
})

test('a wheel that still spins counts where it will stop', async ({ app }) => {
  await app.open('ChoicesBench', { initial: '2024-12-31' })
  await app.tap('日期')
  await expect(wheels(app)).toHaveCount(3)
  await swipe(app, [
    [60, 690],
    [60, 500],
  ])
  await app.button('确定').dispatchEvent('click')
  await expectAnswer(app, '2025-06-10')
})

test('turning the province starts city and county anew', async ({ app }) => {
  await app.open('ChoicesBench', { positions: [999, 0, 1] })
  await app.tap('地区')
  await turnWheels(app, '四川省', '自贡市', '大安区')
  await turnWheels(app, '贵州省')
  await expect(wheels(app)).toHaveText(['贵州省', '贵阳市', '南明区'])
  await pickOnWheels(app, '贵州省', '遵义市', '赤水市')
  await expect(app.top.locator('output')).toContainText('"city":{"code":"292","name":"遵义市","index":1}')
})

test('a city without counties answers an empty county', async ({ app }) => {
  await app.open('ChoicesBench')
  await app.tap('地区')
  await pickOnWheels(app, '广东省', '东莞市')
  await expect(app.top.locator('output')).toContainText('"county":{"code":"","name":"","index":0}')
})

test('a month that the year lacks moves to its last one', async ({ app }) => {
  await app.open('ChoicesBench')
  await app.tap('年月')
  await expect(wheels(app)).toHaveText(['2023年', '11月'])
  await pickOnWheels(app, '2024年')
  await expectAnswer(app, [1, 2])
})

test('the calendar runs into the next year and marks a stay by calendar days', async ({ app, page }) => {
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
  const column = async (day: string) => Math.floor((await app.button(day).boundingBox())!.x / 50)
  expect([await column('2024年12月1日'), await column('2025年2月1日')]).toEqual([0, 6])
})
