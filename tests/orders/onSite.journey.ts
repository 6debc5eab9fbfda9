/*
 * Checks a bench that opens an on-site order and asks for one action by name, reading what the
 * action returns as well as the toast it leaves. The orders are the sandbox's own objects, so a
 * test can change one between two questions or read its status after an action. In these tests a
 * refused kitchen or refund action returns null, and a refused check code is an empty string.
 */
import { next } from '../../sandbox/kit/controls'
import { lapse } from '../../sandbox/kit/merchant'
import { orders } from '../../sandbox/kit/orders'
import { expect, test } from '../support/test'
import { ask, openBench } from './bench'
import { orderNamed, UNPAID_TICKETS } from './support'

test('unsent dishes go to the kitchen once', async ({ app }) => {
  await openBench(
    app,
    orders.find((order) => order.oi_OrderTypeID === '1')!,
  )
  expect(await ask(app, '菜品')).toMatchObject({
    OrderType2: '0',
    IsArrive: '1',
    listUnToBackKitchenGroup: [{ Name: '招牌江团', Price: '12800' }, { Count: '2' }],
    listPrinted: [],
  })
  // The first call sends both waiting groups, so the second finds nothing left and returns null.
  expect([await ask(app, '提交到后厨'), await ask(app, '提交到后厨')]).toEqual([true, null])
  await expect(app.toast).toHaveText('没有待提交的菜品')
  const { listUnToBackKitchen, listPrinted } = await ask(app, '菜品')
  expect([listUnToBackKitchen.length, listPrinted.length]).toEqual([0, 3])

  // A null list and a group without pictures must both reach the caller as empty arrays.
  next('GetOrderDetail', { body: '{"resultcode":"200","data":{"listAll":null,"listUnToBackKitchenGroup":[{}]}}' })
  expect(await ask(app, '菜品')).toMatchObject({ listAll: [], listUnToBackKitchenGroup: [{ Images: [] }] })
})

test('a ticket gets a new check code each time, and none once it is refunded', async ({ app }) => {
  const order = orderNamed('青溪竹海门票')
  await openBench(app, order)
  const codes = [await ask(app, '检票码'), await ask(app, '检票码')]
  // Empty codes are dropped first, so two failed requests cannot pass for two codes.
  expect(new Set(codes.filter(Boolean)).size).toBe(2)

  order.OrderDetailList[0]!.GetState = '4'
  expect(await ask(app, '检票码')).toBe('')
  await expect(app.toast).toHaveText('该门票已作废或已退票')
})

test('tickets are refunded one by one, and with the last one the order is', async ({ app }) => {
  const order = orderNamed('青溪竹海门票')
  await openBench(app, order)
  expect([await ask(app, '退票'), await ask(app, '退票'), order.oi_OrderStatus]).toEqual([true, null, '1'])
  await expect(app.toast).toHaveText('该门票已使用或已退票')

  // The first refund left the order at '1'; refunding the second line turns it to '8'.
  await openBench(app, order, { lineIndex: 1 })
  expect([await ask(app, '退票'), order.oi_OrderStatus]).toEqual([true, '8'])
  await expect(app.toast).toHaveText('退款成功')
})

test('lapsed tickets are booked again at their scenic spot', async ({ app }) => {
  const order = orderNamed(UNPAID_TICKETS)
  lapse(order)
  await openBench(app, order)
  await app.tap('继续预定')
  await expect(app.text(order.tradeInfo!.sm_ai_CompanyName!).first()).toBeVisible()
})
