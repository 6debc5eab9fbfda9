import { next, sent } from '../../sandbox/kit/controls'
import { ok, paged, route } from '../../sandbox/kit/route'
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
  next('Trial/Rows', { status: 500 })
  await app.open('ListTrial')
  await app.tap('重试')
  await app.expectRows(20)

  next('Trial/Rows', { drop: true })
  await app.scrollToEnd()
  await app.tap('请求失败，点击重试')
  await app.expectRows(40)
  await app.scrollToEnd()

  await app.reach(app.text('第50行'))
  await app.expectRows(50)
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
  await app.expectRows(20)
  expect(sent('Trial/Rows').map(({ page }) => page)).toEqual([1, 1])
})

test('of 5,000 rows only those near the view are in the page', async ({ app }) => {
  next('Trial/Rows', { body: JSON.stringify(ok(Array.from({ length: 5000 }, (_, index) => `第${index + 1}行`))) })
  await app.open('ListTrial', { columns: 2 })
  await app.expectRows(5000)
  await app.scrollToEnd()

  await expect(app.text('第5000行')).toBeInViewport()
  expect(await app.top.getByRole('listitem').count()).toBeLessThan(60)
})
