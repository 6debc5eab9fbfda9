import { uploads } from '../../sandbox/files'
import { next, sent } from '../../sandbox/kit/controls'
import { day } from '../../sandbox/kit/time'
import { READY, users } from '../../sandbox/kit/users'
import { serviceCalls } from '../../sandbox/stays'
import type { App } from '../support/App'
import { expect, test } from '../support/test'
import { answered, ask, openBench } from './bench'
import { answer, orderNamed, PAID_STAY, RUNNING_STAY } from './support'

async function stayOn(app: App, days: string) {
  await app.tap('续住')
  await app.fill({ 续住天数: days })
  await app.tap('确认')
  return answered(app)
}

test('a continued stay counts from the present leave date', async ({ app }) => {
  const room = orderNamed(RUNNING_STAY).OrderDetailList[0]!
  await openBench(app, orderNamed(RUNNING_STAY))
  await app.tap('续住')
  await expect(app.text('房间号:8206号')).toBeVisible()
  await app.fill({ 续住天数: '1.5' })
  await app.tap('确认')
  await expect(app.toast).toHaveText('请输入续住天数！')
  await app.tap('关闭')
  expect([await answered(app), await stayOn(app, '00')]).toEqual(['declined', 'declined'])
  expect(sent('KeepOnLive')).toEqual([])

  expect([await stayOn(app, '1'), room.UseDateTo]).toEqual(['done', day(2)])
  await expect(app.toast).toHaveText('续住成功')
  next('KeepOnLive', { drop: true })
  expect(await stayOn(app, '02')).toBe('failed')
  await expect(app.toast).toHaveText('请求失败')
  expect([await stayOn(app, '02'), room.UseDateTo]).toEqual(['done', day(4)])
})

test('service is called with a quick phrase or own words', async ({ app, page }) => {
  await openBench(app, orderNamed(RUNNING_STAY))
  await app.tap('呼叫服务')
  await app.fill({ 呼叫内容: '送两瓶水' })
  await page.keyboard.press('Enter')
  await answered(app)

  await app.tap('呼叫服务')
  await app.tap('确认')
  await expect(app.toast).toHaveText('请输入呼叫内容！')
  await app.fill({ 呼叫内容: '有人敲门' })
  await app.tap('叫保安')
  await app.tap('确认')
  await answered(app)

  await app.tap('呼叫服务')
  await app.tap('换被子')
  await app.back()
  await answered(app)
  expect(serviceCalls).toEqual(['送两瓶水', '叫保安'].map((content) => ({ room: '8206', content })))
})

test('a wish that does not get through comes back as it was typed', async ({ app }) => {
  await openBench(app, orderNamed(RUNNING_STAY))
  await app.tap('呼叫服务')
  await app.fill({ 呼叫内容: '空调不制冷，请来看看' })
  for (const [mishap, message] of [
    [{ drop: true }, '请求失败'],
    [{ refuse: '前台繁忙' }, '前台繁忙'],
  ] as const) {
    next('UserCallService', mishap)
    await app.tap('确认')
    await expect(app.toast).toHaveText(message)
    await expect(app.field('呼叫内容')).toHaveValue('空调不制冷，请来看看')
  }
  await app.tap('确认')
  await answered(app)
  expect(serviceCalls).toEqual([{ room: '8206', content: '空调不制冷，请来看看' }])
})

test('a guest checks in, gets the lock of the room, and checks out', async ({ app }) => {
  const order = orderNamed(PAID_STAY)
  const pictures = { CertFront: '/front.jpg', CertBack: '/back.jpg', Photo: '/face.jpg' }
  for (const address of Object.values(pictures)) uploads[address] = new File([], address)
  const guest = { Similarity: '93.5', CertNo: '510502199203150422', UserName: '林小满', Telephone: READY.phone }
  await openBench(app, order, { guest: { ...guest, ...pictures } })
  expect(await ask(app, '可否入住')).toBeNull()
  await expect(app.toast).toHaveText('未到入住日期，暂不能办理入住')

  order.OrderDetailList[0]!.UseDate = day()
  expect([await ask(app, '可否入住'), await ask(app, '入住'), order.oi_useState]).toEqual([true, true, '1'])
  expect(await ask(app, '门锁')).toMatchObject([
    {
      hotelName: PAID_STAY,
      roomInfoDes: { roomId: '8301', lockInfo: { param6: 'A5 01 83 01 5A' } },
      persons: [{ userName: '林小满' }],
    },
    { hotelName: RUNNING_STAY },
  ])

  await app.tap('退房')
  await answer(app, '是否立即退房?', '立即退房')
  expect([await answered(app), order.oi_useState]).toEqual(['done', '2'])
  expect(await ask(app, '门锁')).toHaveLength(1)
})

test('locks are not asked for without a user, nor for one without a phone', async ({ app }) => {
  Object.assign(users[0]!.profile, { sm_ui_Phone: '', sm_ui_UserCode: '' })
  for (const user of [false, true]) {
    await app.open('StayBench', { id: orderNamed(RUNNING_STAY).oi_ID }, { user })
    expect(await ask(app, '门锁')).toBeNull()
  }
  expect(sent('GetLockInfoByPhone')).toEqual([])
})
