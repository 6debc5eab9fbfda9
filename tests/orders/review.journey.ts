/*
 * Drives the review screen from the order list, the order details or directly, and compares what
 * the user sees with the reviews that the sandbox has stored. Mishaps are queued with next or hold
 * before the tap that triggers the request, and sent counts the requests that went out. The tests
 * follow a review through failed uploads, lost replies, late scores and leaving the screen: what
 * was typed and starred must survive, and the order must end up marked as reviewed.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { reviews } from '../../sandbox/reviews'
import { openMine } from '../support/account'
import type { App } from '../support/App'
import { aPhoto, pickFile } from '../support/files'
import { expect, test, UNANSWERED } from '../support/test'
import { card, chooseType, openDetails, openOrders, orderNamed, tapOnCard } from './support'

const USED_PARKING = '滨江路停车场停车费'
const UPLOAD = 'OSSFile/PostToQingluoyi'

/**
 * Searches again at every call and returns the sandbox's own order; the tests rely on there being
 * a used one of type '3'.
 */
const usedTour = () => orders.find((order) => order.oi_OrderTypeID === '3' && order.oi_useState === '2')!
const star = (app: App, aspect: string, stars: number) =>
  app.top.getByRole('radiogroup', { name: aspect }).getByRole('radio', { name: `${stars}星` })
const addPicture = async (app: App) => pickFile(app.page, await aPhoto(app.page), () => app.tap('添加图片/视频'))
/**
 * Reads the newest expectations from the first stored review, with the scores in the order they
 * were stored.
 */
const scoresSent = () => reviews[0]!.scores.map(({ ts_cs_Score }: Record<string, string>) => ts_cs_Score)

test('a tour is reviewed with stars, text and a picture, and nothing is lost to failures', async ({ app }) => {
  const name = usedTour().oi_OrderName
  await app.start({ user: true })
  await openMine(app, '我的订单')
  await chooseType(app, '旅行社')
  await tapOnCard(app, name, '点评')
  await app.fill({ 评论: '导游很耐心，\n风景也好。' })
  await star(app, '行程安排', 4).tap()
  await star(app, '导游服务', 5).tap()

  next(UPLOAD, { drop: true })
  await addPicture(app)
  await expect(app.button('上传失败，点击重试')).toBeVisible()
  // Submitting tries the failed picture once more. As this upload is refused too, the review
  // itself must not be sent.
  next(UPLOAD, { refuse: '存储空间不足' })
  await app.tap('提交')
  await expect(app.toast).toHaveText('图片上传失败，请重试或删除后提交')
  expect(sent('Comment/Insert')).toEqual([])

  // By now the picture gets through, and the review fails twice: a status 500 shows the general
  // message, a refusal shows the service's own words.
  next('Comment/Insert', { status: 500 })
  await app.tap('提交')
  await expect(app.toast).toHaveText('请求失败')
  next('Comment/Insert', { refuse: '系统繁忙' })
  await app.tap('提交')
  await expect(app.toast).toHaveText('系统繁忙')
  await expect(star(app, '行程安排', 4)).toBeChecked()

  await app.tap('提交')
  await expect(app.toast).toHaveText('点评成功')
  await expect(card(app, name)).toContainText('已点评')
  await expect(card(app, name).getByRole('button', { name: '点评', exact: true })).toHaveCount(0)
  expect(reviews).toMatchObject([{ content: '导游很耐心，\n风景也好。', pictures: [expect.any(String)] }])
  // Tapped stars are sent with a decimal, while the third aspect, which nobody touched, goes out
  // as '0'.
  expect(scoresSent()).toEqual(['4.0', '5.0', '0'])
  // One upload was dropped, one refused and one succeeded; the later submits use the stored
  // picture and do not upload it again.
  expect(sent(UPLOAD)).toHaveLength(3)
})

test('six pictures are the most; a review waits for the last one, and counts although its reply is lost', async ({
  app,
}) => {
  await openOrders(app)
  await chooseType(app, '旅行社')
  await openDetails(app, usedTour().oi_OrderName)
  await app.tap('点评')
  for (let count = 1; count <= 5; count++) {
    await addPicture(app)
    // Waiting for each upload to be sent keeps the hold below for the sixth picture alone.
    await expect.poll(() => sent(UPLOAD).length).toBe(count)
  }
  const release = hold(UPLOAD)
  await addPicture(app)
  await expect(app.button(/查看图片/)).toHaveCount(6)
  await expect(app.button('添加图片/视频')).toHaveCount(0)
  await app.tap('提交')
  await expect(app.loading).toContainText('上传中')
  // Must be queued before the release, because the waiting submit sends the review as soon as the
  // last upload is through. The review is stored, but its reply gets lost.
  next('Comment/Insert', { lose: true })
  release()

  await expect(card(app, usedTour().oi_OrderName)).toContainText('已点评')
  // Six different entries show that no picture was stored twice in place of another.
  expect(new Set(reviews[0]!.pictures).size).toBe(6)
  await openDetails(app, usedTour().oi_OrderName)
  await expect(app.text('已点评, 感谢您的评价')).toBeVisible()
  await expect(app.button('点评')).toHaveCount(0)
})

test('scores that failed to load are fetched again, and start as the service suggests', async ({ app }) => {
  next('CommentType/Select', { status: 500 })
  await app.open('CommentPage', { orderInfo: usedTour() }, { user: true })
  await app.fill({ 评论: '还不错' })
  await expect(app.button(/评分项获取失败/)).toBeVisible()
  const data = [30, 31].map((ts_ct_ID) => ({ ts_ct_ID, ts_ct_Name: `第${ts_ct_ID}项`, ts_cs_Score: 4 }))
  next('CommentType/Select', { body: JSON.stringify({ resultcode: '200', data }) })
  await app.button(/评分项获取失败/).tap()
  await expect(star(app, '第30项', 4)).toBeChecked()
  // The first tap lowers the suggested 4 to 1, and the second takes that star away, which is sent
  // as '0.0'. The untouched aspect keeps the service's 4 and goes out as '4'.
  await star(app, '第31项', 1).tap()
  await star(app, '第31项', 1).tap()
  await app.tap('提交')
  expect(await app.result()).toBe(true)
  expect([reviews[0]!.content, scoresSent()]).toEqual(['还不错', ['4', '0.0']])
})

test('no review goes out before the user has seen what it scores', async ({ app }) => {
  // While the aspects are held back, submitting shows a loading message instead of sending the
  // review without them.
  const release = hold('CommentType/Select')
  await app.open('CommentPage', { orderInfo: usedTour() }, { user: true })
  await app.fill({ 评论: '还不错' })
  await app.tap('提交')
  await expect(app.toast).toHaveText('获取数据中...')
  release()
  await star(app, '行程安排', 4).tap()
  await app.tap('提交')
  expect(await app.result()).toBe(true)
  expect(scoresSent()[0]).toBe('4.0')
})

test('a review that was left, or that nobody knows to be sent, is there again with its stars', async ({ app }) => {
  await openOrders(app)
  await tapOnCard(app, USED_PARKING, '点评')
  await app.fill({ 评论: '好停' })
  await star(app, '进出便捷', 4).tap()
  await app.tap('返回')
  await tapOnCard(app, USED_PARKING, '点评')
  await expect(star(app, '进出便捷', 4)).toBeChecked()

  // The review gets no reply and the look into the orders is refused, so the app cannot tell
  // whether it arrived. It has to say so and keep the draft.
  next('Comment/Insert', { drop: true })
  next('UserOrder/Select', { refuse: '系统繁忙' })
  await app.tap('提交')
  await expect(app.toast).toHaveText(UNANSWERED)
  await app.tap('返回')
  await tapOnCard(app, USED_PARKING, '点评')
  await expect(app.field('评论')).toHaveValue('好停')
  await expect(star(app, '进出便捷', 4)).toBeChecked()
})

test('the list looks again only after a review was sent, and finds one written elsewhere', async ({ app }) => {
  await openOrders(app)
  await tapOnCard(app, USED_PARKING, '点评')
  await expect(star(app, '进出便捷', 1)).toBeVisible()
  const asked = sent('UserOrder/Select').length
  await app.tap('返回')
  await tapOnCard(app, USED_PARKING, '点评')
  // The aspects are awaited before counting, so a list request caused by going back would have had
  // time to show up.
  await expect(star(app, '进出便捷', 1)).toBeVisible()
  expect(sent('UserOrder/Select')).toHaveLength(asked)

  // Marks the order in the sandbox as reviewed elsewhere. The app learns of it from the refused
  // submit, and then the list has to be fetched again.
  orderNamed(USED_PARKING).oi_commentState = '1'
  await app.tap('提交')
  await expect(app.toast).toHaveText('该订单已点评')
  await app.tap('返回')
  await expect(card(app, USED_PARKING)).toContainText('已点评')
})

test('a tap on the only star takes it away; any other stays', async ({ app }) => {
  await app.start({ user: true })
  await openMine(app, '我的订单')
  await chooseType(app, '旅行社')
  await tapOnCard(app, usedTour().oi_OrderName, '点评')
  // Pairs of the tapped star and the number filled afterwards. A second tap on 5 leaves five, but
  // a second tap on 1 goes from one to none.
  for (const [tapped, filled] of [
    [5, 5],
    [5, 5],
    [1, 1],
    [1, 0],
  ] as const) {
    await star(app, '行程安排', tapped).tap()
    await expect(app.top.getByRole('radiogroup', { name: '行程安排' }).locator('.filled')).toHaveCount(filled)
  }
})
