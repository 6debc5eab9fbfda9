/*
 * Drives the scenic list and a shop list in a browser against the sandbox. The tests steer the
 * replies through hold and next: a held reply stays away until its release is called, and a
 * prepared refusal or drop is used up by one request. They then compare what stands on the page
 * with what sent has recorded. Preparations must come before the action that sends the request.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { ok } from '../../sandbox/kit/route'
import { atRest, pullDown } from '../support/fingers'
import { expect, test } from '../support/test'

const LIST = 'TtWebPage/ListPage'

test('a search waits until the Chinese word is committed', async ({ app, page }) => {
  await app.open('ScenicListPage')
  await app.field('请输入景区关键字搜索').tap()
  const input = await page.context().newCDPSession(page)
  // The six Latin letters are still being composed and must send nothing. The insert then commits
  // the word, so the log holds the empty search of the opening and one for the word.
  await input.send('Input.imeSetComposition', { text: 'zhuhai', selectionStart: 6, selectionEnd: 6 })
  await input.send('Input.insertText', { text: '竹海' })

  await app.expectRows(1)
  expect(sent(LIST).map(({ tm_ts_Name }) => tm_ts_Name)).toEqual(['', '竹海'])
})

test('the rows come into the place of their outline, with no blank frame between', async ({ app, page }) => {
  const release = hold(LIST)
  await app.open('ScenicListPage')
  await expect(app.top.getByRole('status')).toHaveText('获取数据中...')
  const placeOf = async (part: string) => {
    const { x, y, width, height } = (await app.top.locator(part).nth(1).boundingBox())!
    return [x, y, width, height].map(Math.round)
  }
  await atRest(app)
  const outline = await placeOf('.bone')
  // Not awaited here: the watch must already be running in the page when the reply is released, or
  // the change itself would go unseen.
  const blankFrames = page.evaluate(async () => {
    const isBlank = () =>
      ![...document.querySelectorAll('.bone, .listing-row')].some((row) =>
        row.checkVisibility({ visibilityProperty: true }),
      )
    let blank = 0
    // The counter stands still while an outline is left, then runs for ten more frames. The
    // timeout inside each frame puts the look after that frame's own callbacks.
    for (let after = 0; after < 10; after += document.querySelector('.bone') ? 0 : 1) {
      await new Promise((frame) => requestAnimationFrame(() => setTimeout(frame)))
      if (isBlank()) blank++
    }
    return blank
  })
  release()

  expect(await blankFrames).toBe(0)
  expect(await placeOf('.listing-row')).toEqual(outline)
})

test('pulling down starts again at page 1, and says so when that fails', async ({ app }) => {
  await app.open('ScenicListPage')
  await app.expectRows(10)
  next(LIST, { refuse: '系统繁忙' })
  await pullDown(app)
  await expect(app.toast).toHaveText('系统繁忙')
  next(LIST, { drop: true })
  await pullDown(app)

  await expect(app.toast).toHaveText('请求失败')
  await app.expectRows(10)
  expect(sent(LIST).map(({ page }) => page)).toEqual([1, 1, 1])
})

test('a failure that the page shows in sight is not toasted as well', async ({ app }) => {
  // Two drops, because the opening uses up the first and the pull the second.
  next(LIST, { drop: true })
  next(LIST, { drop: true })
  await app.open('ScenicListPage')
  await expect(app.button('重试')).toBeVisible()
  await pullDown(app)
  await expect.poll(() => sent(LIST)).toHaveLength(2)
  await expect(app.button('重试')).toBeVisible()
  await expect(app.toast).toHaveCount(0)
})

test('of 5,000 tiles in two columns only those near the view are in the page', async ({ app }) => {
  const shops = Array.from({ length: 5000 }, (_, index) => ({ Id: `${index + 1}`, Name: `第${index + 1}家` }))
  next('System/AreaAgentPlay', { body: JSON.stringify(ok(shops)) })
  await app.open('SeDetailListPage', { area: { areaId: '0', areaName: '江阳区' } })
  await app.expectRows(5000)
  await app.scrollToEnd()

  await expect(app.text('第5000家')).toBeInViewport()
  expect(await app.top.getByRole('listitem').count()).toBeLessThan(60)
})
