/*
 * Walks through the money, team, coupon and points lists that open from the rewards screen. It
 * then looks closer at the two screens where a sum stands above a list and the two can fail
 * separately. A sum that did not arrive must show as unknown, and a list that did not arrive must
 * not pass for an empty one. Replies are held, dropped or refused before the step that asks for
 * them.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { pullDown } from '../support/fingers'
import { expect, test } from '../support/test'
import { expectToast, leave, openRewards, rows } from './support'

test('a walk through the lists, each to its last row', async ({ app }) => {
  await openRewards(app)
  for (const [entry, first, count] of [
    ['我的收益', /翠岭云海风景区成人票.*\+4.8元/, 23],
    ['商户收益', /订单编号：\d+.*小满茶舍双人茶席.*待清分/, 20],
    ['提现明细', /用户提现.*-100.*已到账/, 10],
    ['我的团队', /31806.*类型：用户推广.*待审核/, 23],
    ['我的优惠券', /10元.*满100减10,最大减30.*满减券/, 3],
    ['我的积分', /消费积分.*\+120/, 23],
  ] as const) {
    await app.button(entry).tap()
    await expect(rows(app).first()).toContainText(first)
    // One scroll may bring no more than the next page, so scrolling is repeated until the list
    // reports its full size.
    await expect(async () => {
      await app.scrollToEnd()
      expect(await rows(app).first().getAttribute('aria-setsize')).toBe(String(count))
    }).toPass({ timeout: 10_000 })
    await leave(app)
  }

  await app.button('商户收益').tap()
  await app.button('纳溪特早茶礼盒装').first().tap()
  await expect(app.top.getByRole('cell')).toHaveText(['纳溪特早茶礼盒装', '0.35%', '267.06'])
})

test('the coupon balance counts the used coupons, and is unknown without a reply', async ({ app }) => {
  // Held before the screen opens, so that the time without a balance lasts long enough to be seen.
  const release = hold('SearchUserDiscount')
  await app.open('MyDiscountPage', {}, { user: true })
  await expect(app.text('余额：--元')).toBeVisible()
  release()
  await expect(app.text('余额：1974.5元')).toBeVisible()
  await app.tab('已使用').tap()
  await expect(rows(app)).toHaveText([/9折.*金秋九折券/, /10元.*立减10/])

  // Each call accounts for one request, so two are lost before ordinary replies return. Until then
  // the balance stays unknown and is not shown as 0.
  next('SearchUserDiscount', { drop: true })
  next('SearchUserDiscount', { drop: true })
  await app.open('MyDiscountPage', {}, { user: true })
  await expect(app.text('余额：--元')).toBeVisible()
  await pullDown(app)
  await expect(app.text('余额：1974.5元')).toBeVisible()
})

test('points that did not arrive are no empty list, and all come at one tap', async ({ app }) => {
  // Both the sum and the type list fail, yet a single tap on retry has to bring back both.
  for (const path of ['SelectSingleScore', 'UserScoreType/Select']) next(path, { drop: true })
  await app.open('IntegralPage', {}, { user: true })
  await app.tap('重试')
  await expect(app.top.getByRole('definition')).toHaveText('1875')
  await expect(rows(app).first()).toContainText('消费积分')
})

test('points by type, and an award that is refused, then joined without a reply', async ({ app }) => {
  const JOIN = 'UseScoreDetail/AddAward'
  await app.open('IntegralPage', {}, { user: true })
  await expect(app.top.getByRole('definition')).toHaveText('1875')
  await app.tab('献奖扣除').tap()
  await expect(rows(app).first()).toHaveText(/\d-100$/)
  await app.tap('积分规则')
  await expect(app.toast).toContainText('每消费1元得1积分；成功推广')

  await app.tap('积分排位')
  await expect(app.text('排位夺奖规则')).toBeVisible()
  await expect(app.text('没有数据')).toBeVisible()
  await app.tap('上个月')
  await expect(rows(app)).toHaveCount(2)
  next(JOIN, { refuse: '积分不足' })
  await expectToast(app, '参与献奖', '积分不足')
  await expect(app.text('已参与')).toBeHidden()

  // The service carries out this request and only its reply is lost. The app cannot tell, so it
  // asks the user to check, and the reloaded list shows the one entry that was made.
  next(JOIN, { lose: true })
  await expectToast(app, '参与献奖', '请求失败，请核对明细后再试')
  await expect(app.text('已参与')).toBeVisible()
  await expect(rows(app)).toHaveText([/\d{6}期.*献奖积分\+100/])
  await expectToast(app, '参与献奖', '献奖成功')
  await expect(rows(app)).toHaveCount(2)
  // Refused, lost and successful make three requests, but only the last two cost points: 1875 - 2
  // × 100 = 1675.
  expect(sent(JOIN)).toHaveLength(3)
  await expect(app.top.getByRole('definition')).toHaveText('1675')

  await app.tap('返回')
  await expect(app.text('我的积分')).toBeVisible()
  // The screen underneath was loaded at 1875, so it has to take over the new sum when it is shown
  // again.
  await expect(app.top.getByRole('definition')).toHaveText('1675')
})
