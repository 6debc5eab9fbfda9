import { hold, next, sent } from '../../sandbox/kit/controls'
import { paged, route } from '../../sandbox/kit/route'
import { pullDown } from '../support/fingers'
import { expect, test } from '../support/test'

const all = Array.from({ length: 50 }, (_, index) => `第${index + 1}行`)

route('main/Trial/Rows', ({ body }) =>
  paged(
    all.filter((row) => row.includes(body.keyword)),
    body,
  ),
)

test('a list pages to its end, through a failed first and a failed second page', async ({ app }) => {
  const rows = app.top.getByRole('listitem')
  next('Trial/Rows', { status: 500 })
  await app.open('ListTrial')
  await app.tap('重试')
  await expect(rows).toHaveCount(20)

  next('Trial/Rows', { drop: true })
  await app.scrollToEnd()
  await app.tap('请求失败，点击重试')
  await expect(rows).toHaveCount(40)
  await app.scrollToEnd()

  await expect(rows).toHaveText(all)
  await expect(app.text('没有更多信息了')).toBeVisible()
})

test('a search waits until the Chinese word is committed', async ({ app, page }) => {
  await app.open('ListTrial')
  await app.field('搜索').tap()
  const input = await page.context().newCDPSession(page)
  await input.send('Input.imeSetComposition', { text: 'zhuhai', selectionStart: 6, selectionEnd: 6 })
  await input.send('Input.insertText', { text: '竹海' })

  await expect(app.text('暂无相关数据')).toBeVisible()
  expect(sent('Trial/Rows').map(({ keyword }) => keyword)).toEqual(['', '竹海'])
})

test('pulling down starts again at page 1, and says so when that fails', async ({ app }) => {
  await app.open('ListTrial')
  await app.text('第1行').tap()
  next('Trial/Rows', { drop: true })
  await pullDown(app)

  await expect(app.toast).toHaveText('请求失败')
  await expect(app.top.getByRole('listitem')).toHaveCount(20)
  expect(sent('Trial/Rows').map(({ page }) => page)).toEqual([1, 1])
})

test('chat-wise, an older page lands on top and the view keeps still', async ({ app }) => {
  await app.open('ListTrial', { upward: true })
  await expect(app.top.getByRole('listitem')).toHaveCount(20)
  await expect(app.text('第1行')).toBeInViewport()
  const release = hold('Trial/Rows')
  await app.text('第20行').scrollIntoViewIfNeeded()
  await expect(app.text('加载更多...')).toBeVisible()
  await app.text('第20行').tap()
  const before = await app.text('第20行').boundingBox()

  release()
  await expect(app.top.getByRole('listitem')).toHaveCount(40)
  expect(await app.text('第20行').boundingBox()).toEqual(before)
})
