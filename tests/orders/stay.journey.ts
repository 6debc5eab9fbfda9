/*
 * Follows a running hotel stay through its details page: continuing it, unlocking the room,
 * checking out, showing the arrival code and calling for service. Each test opens the sandbox's
 * running stay and then checks both the screen and what the sandbox recorded, such as the new end
 * date, the bytes written to the lock or the service calls. Mishaps are queued just before the tap
 * whose request they are to hit.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { day } from '../../sandbox/kit/time'
import { bluetooth } from '../../sandbox/locks'
import { serviceCalls } from '../../sandbox/stays'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { expect, test, UNANSWERED } from '../support/test'
import { answer, openOrder, orderNamed, readShownCode, RUNNING_STAY } from './support'

/**
 * Leaves the outcome to the caller, since the days may be accepted, rejected or lost on the way.
 */
async function stayOn(app: App, days: string) {
  await app.tap('续住')
  await app.fill({ 续住天数: days })
  await app.tap('确认')
}

test.use({ permissions: ['camera', 'microphone'] })

test('a stay is continued, unlocked late on its last day, and checked out', async ({ app, page }) => {
  const order = orderNamed(RUNNING_STAY)
  await openOrder(app, order)
  await stayOn(app, '1')
  expect([await app.result(), order.OrderDetailList[0]!.UseDateTo]).toEqual([true, day(2)])

  // Sets the page's clock to half past two in the night of the new end date, when the stay must
  // still open the door.
  await page.clock.install({ time: new Date(`${day(2)}T02:30:00`) })
  await openOrder(app, order)
  await app.tap('开锁')
  await expect(app.text(`${RUNNING_STAY}欢迎您`)).toBeVisible()
  await app.tap('开锁')
  // The lock is read only after the connection was closed and the loading sign is gone; earlier, a
  // write could still be under way.
  await expect.poll(() => sent('disconnect')).toHaveLength(1)
  await expect(app.loading).toHaveCount(0)
  expect(bluetooth.written).toEqual([{ address: 'C4:7C:8D:6A:82:06', bytes: [0xa5, 0x01, 0x82, 0x06, 0x5a] }])

  await app.tap('返回')
  await app.tap('退房')
  await answer(app, '是否立即退房?', '立即退房')
  expect([await app.result(), order.oi_useState]).toEqual([true, '2'])
  await app.open('BlueLockPage', {}, { user: true })
  await expect(app.text('您还没有入住的酒店')).toBeVisible()
})

test('a stay is continued by whole days, and once although its reply was lost', async ({ app }) => {
  const order = orderNamed(RUNNING_STAY)
  await openOrder(app, order)
  await stayOn(app, '1.5')
  await expect(app.toast).toHaveText('请输入续住天数！')
  // The rejected input leaves the user at the stay, with the room still shown.
  await expect(app.text('房间号:8206号')).toBeVisible()
  await app.tap('关闭')
  await stayOn(app, '00')

  next('KeepOnLive', { lose: true, delay: 1500 })
  await stayOn(app, '02')
  await expect(app.toast).toHaveText('提交成功')
  // The stay ran until day(1), so '02' makes it day(3). Had '1.5' or '00' counted, or the lost
  // request been repeated with effect, the date would be later.
  expect([await app.result(), order.OrderDetailList[0]!.UseDateTo]).toEqual([true, day(3)])
})

test('the arrival code scans as itself, and an empty one is still drawn', async ({ app, page }) => {
  const camera = await fakeCamera(page)
  const order = orderNamed(RUNNING_STAY)
  await openOrder(app, order)
  await app.tap('到店码:')
  expect(await readShownCode(app, camera)).toBe(order.evidence_code)

  // A copy with an empty code, so that the sandbox's order keeps its own.
  await openOrder(app, { ...order, evidence_code: '' })
  await app.tap('到店码:')
  await expect(app.top.getByAltText('二维码')).toBeVisible()
})

test('service is called with a quick phrase or own words', async ({ app, page }) => {
  await openOrder(app, orderNamed(RUNNING_STAY))
  await app.tap('呼叫服务')
  await app.fill({ 呼叫内容: '送两瓶水' })
  await page.keyboard.press('Enter')
  await expect(app.screens).toHaveCount(2)

  await app.tap('呼叫服务')
  await app.tap('确认')
  await expect(app.toast).toHaveText('请输入呼叫内容！')
  await app.fill({ 呼叫内容: '有人敲门' })
  // The quick phrase takes the place of the typed words: the hotel receives 叫保安 and not 有人敲门.
  await app.tap('叫保安')
  await app.tap('确认')
  await expect(app.toast).toHaveText('已通知酒店')
  await expect(app.screens).toHaveCount(2)

  await app.tap('呼叫服务')
  await app.tap('换被子')
  // Going back after choosing a phrase must not send it, which is why the list below has two calls
  // and no 换被子.
  await app.back()
  await expect(app.screens).toHaveCount(2)
  await expect.poll(() => serviceCalls).toEqual(['送两瓶水', '叫保安'].map((content) => ({ room: '8206', content })))
})

test('a wish that does not get through comes back as it was typed', async ({ app }) => {
  await openOrder(app, orderNamed(RUNNING_STAY))
  await app.tap('呼叫服务')
  await app.fill({ 呼叫内容: '空调不制冷，请来看看' })
  for (const [mishap, message] of [
    [{ drop: true }, UNANSWERED],
    [{ refuse: '前台繁忙' }, '前台繁忙'],
  ] as const) {
    next('UserCallService', mishap)
    await app.tap('确认')
    await expect(app.toast).toHaveText(message)
    await expect(app.field('呼叫内容')).toHaveValue('空调不制冷，请来看看')
  }
  await app.tap('确认')
  await expect(app.screens).toHaveCount(2)
  // One call in all: neither the dropped nor the refused attempt may have reached the room's list.
  await expect.poll(() => serviceCalls).toEqual([{ room: '8206', content: '空调不制冷，请来看看' }])
})
