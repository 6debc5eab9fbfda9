/*
 * Sends feedback through a refusal, a dropped request and a success, and checks that the text
 * field fits its content without moving the page.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { expect, test, UNANSWERED } from '../support/test'

test('feedback survives a refusal and a lost connection, and is sent as it stands', async ({ app }) => {
  await app.open('FeedbackPage', {}, { user: true })
  await app.tap('发送')
  await expect(app.toast).toHaveText('反馈内容不能为空')

  await app.fill({ 我们期待您的宝贵意见: '希望增加夜游线路' })
  next('CustomerFeedBack/Insert', { refuse: '提交过于频繁' })
  await app.tap('发送')
  await expect(app.toast).toHaveText('提交过于频繁')
  next('CustomerFeedBack/Insert', { drop: true })
  await app.tap('发送')
  await expect(app.toast).toHaveText(UNANSWERED)
  await app.tap('发送')

  await expect(app.toast).toHaveText('感谢您的反馈')
  await expect(app.screens).toHaveCount(1)
  // The refused and the dropped request are recorded as well, which makes three with the same
  // text.
  expect(sent('CustomerFeedBack/Insert').map(({ data }) => data.sos_cfb_Content)).toEqual(
    Array(3).fill('希望增加夜游线路'),
  )
})

test('the field is as high as its text, and the page keeps its place at every key', async ({ app, page }) => {
  // A low window, so that thirty lines reach beyond it and the page has a place to keep.
  await page.setViewportSize({ width: 360, height: 420 })
  await app.open('FeedbackPage', {}, { user: true })
  const field = app.field('我们期待您的宝贵意见')
  const height = () => field.evaluate((area) => area.clientHeight)
  const place = () => app.top.locator('.scroll').evaluate((scroller) => scroller.scrollTop)
  const empty = await height()

  await field.fill('一行\n'.repeat(30))
  await app.scrollToEnd()
  const end = await place()
  await field.press('a')
  // A precision of 0 digits allows a shift of less than half a pixel.
  expect(await place()).toBeCloseTo(end, 0)
  expect(await height()).toBeGreaterThan(empty * 3)

  await field.fill('一行')
  // The field has to shrink again, back to the height it had when empty.
  expect(await height()).toBe(empty)
})
