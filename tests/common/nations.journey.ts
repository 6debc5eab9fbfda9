/*
 * Checks the country picker against a service whose replies are scripted. next sets the reply to a
 * coming request for PATH, and sent gives the requests made, so their number tells a stored list
 * from a fresh load.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { moveFingers } from '../support/fingers'
import { expect, test } from '../support/test'

const PATH = 'AreaFull/SelectProvice'

test('the countries come after a failure, and are kept for the next time', async ({ app }) => {
  next(PATH, { status: 500 })
  await app.open('SelectNationPage')
  await app.tap('重试')
  await app.tap('中国')
  expect(await app.result()).toMatchObject({ sm_af_AreaID: '3337', sm_af_AreaName: '中国' })

  await app.open('SelectNationPage')
  await expect(app.text('阿根廷')).toBeVisible()
  // The failed load and its retry make two; the second opening added none, so its rows came from
  // storage.
  expect(sent(PATH)).toHaveLength(2)
})

test('an outdated list serves while the service is down', async ({ app }) => {
  next(PATH, { drop: true })
  // This save time is old enough that the page still asks the service, and falls back on the
  // stored row when that one request is dropped.
  const stored = { nation: '[{"sm_af_AreaID":"1","sm_af_AreaName":"冰岛"}]', nationSaveTime: '1' }
  await app.open('SelectNationPage', {}, { stored })
  await expect(app.text('冰岛')).toBeVisible()
  expect(sent(PATH)).toHaveLength(1)
})

test('rows without a name or an id are neither shown nor kept', async ({ app }) => {
  next(PATH, { body: '{"resultcode":"200","data":[{},{"sm_af_AreaName":"冰岛"}]}' })
  await app.open('SelectNationPage')
  await expect(app.text('暂无相关数据')).toBeVisible()

  // Had the empty result been kept, this opening would show no rows either.
  await app.open('SelectNationPage')
  await expect(app.text('阿根廷')).toBeVisible()
})

test('the letter bar follows the finger and stops at its ends', async ({ app }) => {
  await app.open('SelectNationPage')
  const bar = app.top.getByRole('navigation')
  await bar.getByText('H').tap()
  await expect(app.text('韩国')).toBeInViewport()
  await expect(app.text('哥伦比亚')).not.toBeInViewport({ ratio: 0.1 })

  const lift = await moveFingers(app, [
    [345, 380],
    [300, 715],
  ])
  await expect(bar.locator('.bubble')).toHaveText('Z')
  await expect(app.text('智利')).toBeInViewport()
  await lift()
  await expect(bar.locator('.bubble')).toHaveCount(0)
})
