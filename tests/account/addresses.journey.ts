/*
 * Plays the delivery address screens against the sandbox, from the empty list through form checks,
 * region wheels and deletion to their use as a picker. The tests act through app, then compare
 * what is shown with the requests that sent gives back. next arranges how a coming request is
 * treated, so it has to be called before the tap that causes it.
 */
import { addresses } from '../../sandbox/addresses'
import { next, sent } from '../../sandbox/kit/controls'
import { openMine } from '../support/account'
import type { App } from '../support/App'
import { card, cards, holdCard } from '../support/saved'
import { expect, test } from '../support/test'
import { pickOnWheels, wheels } from '../support/wheels'

const region = (app: App) => app.button('所在地区')

async function save(app: App, message: string) {
  await app.tap('保存')
  await expect(app.toast).toHaveText(message)
}

test('an address is added with a county, moved to a city without one, and deleted', async ({ app }) => {
  // The sandbox shares this array, so it is emptied in place.
  addresses.length = 0
  await app.start({ user: true })
  await openMine(app, '常用信息')
  await app.tab('收货地址').tap()
  await expect(app.text('暂无收货地址，请单击下方添加按钮添加地址↓')).toBeVisible()

  await app.tap('添加收货地址')
  // A save names only the first thing that is wrong, in the order name, phone, form of the phone
  // number, address, region. Each entry therefore brings up the next message.
  await save(app, '收货人姓名不能为空')
  await app.fill({ 姓名: '周远山' })
  await save(app, '手机号不能为空')
  await app.fill({ 手机号码: '137-0013-7000' })
  await save(app, '手机号格式不正确')
  await app.fill({ 手机号码: '13700137000' })
  await save(app, '详细地址不能为空')
  await app.fill({ 详细地址: '滨江路8号' })
  await save(app, '请选择省市区/县')
  await region(app).tap()
  await pickOnWheels(app, '四川省', '泸州市', '合江县')
  next('Receiving/Insert', { lose: true })
  await save(app, '提交成功')
  // The list of one pattern demands exactly one card, so an insert that was troubled on its way
  // may not be entered twice. The phone number 13700137000 is shown with its middle four digits as
  // three stars.
  await expect(cards(app)).toHaveText([/周远山 ?137\*{3}7000四川省泸州市合江县滨江路8号默认/])
  // The ids of province, city and county are joined by underscores. A city without counties leaves
  // the last place empty, as in 19_247_ further down.
  expect(sent('Receiving/Insert')[0]!.data).toMatchObject({ AddressInfo: '23_272_27205', defaults: 0, postalcode: '' })

  await card(app, '周远山').tap()
  await expect(region(app)).toContainText('四川省泸州市合江县')
  await region(app).tap()
  await expect(wheels(app)).toHaveText(['四川省', '泸州市', '合江县'])
  await pickOnWheels(app, '广东省', '东莞市')
  await app.top.getByRole('switch').uncheck()
  await save(app, '修改成功')
  await expect(cards(app)).toContainText(['广东省东莞市滨江路8号'])
  expect(sent('Receiving/Update')[0]!.data).toMatchObject({
    AddressInfo: '19_247_',
    CityId: '247',
    CountryId: '',
    defaults: 0,
  })

  await card(app, '周远山').tap()
  await expect(region(app)).toContainText('广东省东莞市')
  await app.tap('删除')
  await app.tap('确定')
  await expect(app.text('暂无收货地址')).toBeVisible()
})

test('with the service unreachable the form keeps its entries and is sent again as it stands', async ({ app }) => {
  await app.open('DeliveryAddressPage', {}, { user: true })
  next('SelectProvice', { drop: true })
  next('SelectProvice', { drop: true })
  await app.tap('修改林小满')
  await expect(region(app)).toContainText('请求失败，点击重试')
  // The line break does not reach the service, where the address has to arrive as 酒城大道9号.
  await app.fill({ 详细地址: '酒城大道\n9号' })
  await save(app, '请求失败')
  await region(app).tap()
  await expect(wheels(app)).toHaveText(['四川省', '泸州市', '江阳区'])
  await app.tap('取消')

  next('Receiving/Update', { drop: true })
  await app.tap('保存')
  // The dropped update is recorded too. Waiting for it and for the loading sign to go keeps the
  // two saves apart, so that their records can be compared.
  await expect.poll(() => sent('Receiving/Update')).toHaveLength(1)
  await expect(app.loading).toBeHidden()
  await save(app, '修改成功')
  await expect(card(app, '默认')).toContainText('四川省泸州市江阳区酒城大道9号')
  const [first, second] = sent('Receiving/Update')
  expect(second).toEqual(first)
  expect(first!.data).toMatchObject({ id: '8001', Row: '1', address: '酒城大道9号', postalcode: '646000' })
})

test('a region that the tree knows only in part is sent with the rest empty', async ({ app }) => {
  // City 999 is not in the tree, so the county below it is sent empty as well, and only province
  // 23 is left: 23__.
  const deliveryAddressInfo = { ...addresses[1], ProviceId: '23', CityId: '999', CountryId: '26904' }
  await app.open('AddDeliveryAddressPage', { deliveryAddressInfo }, { user: true })
  await expect(region(app)).toHaveText('所在地区四川省')
  await save(app, '修改成功')
  expect(sent('Receiving/Update')[0]!.data).toMatchObject({ AddressInfo: '23__', CityId: '', CountryId: '' })
})

test('as a picker it marks the present address, still deletes, and answers the one that is tapped', async ({ app }) => {
  await app.open('DeliveryAddressPage', { deliveryAddressInfo: { id: '8001' } }, { user: true })
  // The list of one pattern also makes sure that no second address is marked.
  await expect(app.top.getByRole('radio', { checked: true })).toHaveText([/林小满/])

  await holdCard(app, '林小满', '是否删除该地址!')
  await app.tap('确定')
  await expect(cards(app)).toHaveText([/陈知行/])

  await card(app, '陈知行').tap()
  expect(await app.result()).toMatchObject({ id: '8002', mobilephone: '13900139000', CountryName: '武侯区' })
})

test.describe('a picker that is left', () => {
  // The address differs from the listed one, so the result shows whether the picker answers from
  // its list or gives back what it was handed.
  const held = { id: '8001', address: '旧地址' }

  async function move(app: App, name: string) {
    await app.tap(`修改${name}`)
    await expect(region(app)).toContainText('四川省')
    await app.fill({ 详细地址: '新地址' })
    await save(app, '修改成功')
    // Waits until the list shows the change, since leaving earlier could answer the old entry.
    await expect(card(app, name)).toContainText('新地址')
  }

  async function remove(app: App) {
    await holdCard(app, '林小满', '是否删除该地址!')
    await app.tap('确定')
    await expect(cards(app)).toHaveText([/陈知行/])
  }

  async function failTwice(app: App) {
    // Arranged before the deletion, so that the list requests after it fail. The deleted card has
    // to be gone all the same.
    for (let turn = 0; turn < 2; turn++) next('Receiving/Select', { drop: true })
    await remove(app)
  }

  // Each row holds the end of the test's name, the change made and the address expected. The last
  // row leaves the address out, which reads as undefined: no answer.
  for (const [what, change, address] of [
    [
      'as it is listed after a change to another',
      (app: App) => move(app, '陈知行'),
      '江阳中路18号翠岭小区2栋1单元502号',
    ],
    ['as it was edited', (app: App) => move(app, '林小满'), '新地址'],
    ['as none once it is deleted', remove, undefined],
    ['as none even when the list fails, also once more', failTwice],
  ] as const)
    test(`answers the present address ${what}`, async ({ app }) => {
      await app.open('DeliveryAddressPage', { deliveryAddressInfo: held }, { user: true })
      await expect(cards(app)).toHaveCount(2)
      await change(app)
      await app.tap('返回')
      // A picker without an answer gives undefined, which the optional access passes on instead of
      // failing.
      expect(((await app.result()) as typeof held | undefined)?.address).toBe(address)
    })
})

test('a long address is shown whole when it is edited', async ({ app }) => {
  const deliveryAddressInfo = { ...addresses[0], address: '江阳中路18号翠岭小区'.repeat(6) }
  await app.open('AddDeliveryAddressPage', { deliveryAddressInfo }, { user: true })
  // A field that cuts its text off scrolls higher than it is tall; a difference below 2 pixels
  // allows for rounding.
  expect(await app.field('详细地址').evaluate((field) => field.scrollHeight - field.clientHeight)).toBeLessThan(2)
})
