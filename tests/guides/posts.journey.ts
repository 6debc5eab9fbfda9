/*
 * Covers posts, their comments and the replies to them, for a user and for a guest. The tests
 * write through the comment helper, find rows by their text, and check both the page and the
 * requests sent. Much of the file is about text that must not be lost: a refusal keeps it in the
 * field, and a successful sending clears it.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { READY } from '../../sandbox/kit/users'
import type { App } from '../support/App'
import { pullDown } from '../support/fingers'
import { expect, test } from '../support/test'

const POST = '100100'

/**
 * Opens the post with a user unless told otherwise; false makes the visitor a guest.
 */
const openPost = (app: App, user = true) => app.open('InformationDateilsPage', { post: { ps_pc_Id: POST } }, { user })
const row = (app: App, text: string) => app.top.getByRole('listitem').filter({ hasText: text })

async function comment(app: App, text: string) {
  await app.tap('写评论...')
  await app.fill({ 请输入评论: text })
  await app.tap('发布')
}

test('a post is praised and commented on, and the comment answered', async ({ app }) => {
  await app.open('ScenicDetailsPage', { id: '1001' }, { user: true })
  await app.tap('景区动态')
  await app.button(/周末晨游/).tap()
  await app.tap('点赞 128')
  await expect(app.toast).toHaveText('点赞成功')
  // The button still reads 128 after the first praise. The 129 is expected only when the post is
  // opened again at the end.
  await app.tap('点赞 128')
  await expect(app.toast).toHaveText('您已经点过赞了')

  // The leading space and the tags must be sent as typed, and the tags must show as text and not
  // turn into markup.
  await comment(app, ' <b>想去</b>')
  const mine = row(app, '林小满')
  await expect(mine).toContainText('<b>想去</b>')
  await expect(mine).toBeInViewport()
  expect(sent('CommentTo/Insert').map(({ data }) => data)).toEqual([
    {
      ps_c_UserId: READY.id,
      ps_c_UserName: '林小满',
      ps_c_Content: ' <b>想去</b>',
      ps_c_UserHeadPortrait: '',
      ps_pc_Id: POST,
    },
  ])
  await mine.getByRole('button', { name: '赞这条评论' }).tap()
  await expect(app.toast).toHaveText('点赞成功')

  await mine.getByRole('button', { name: '回复' }).tap()
  await expect(app.text('林小满(楼主)')).toBeVisible()
  await expect(app.text('暂无回复，快来回复楼主吧~')).toBeVisible()
  await app.tap('发布')
  await expect(app.toast).toHaveText('回复内容不能为空！')
  // Called before the reply is sent, so that the list afterwards holds the user's own reply and an
  // answer to it.
  playOtherSide()
  await app.fill({ 请输入回复: '周六见' })
  await app.tap('发布')
  await expect(app.top.getByRole('listitem')).toHaveText(['林小满周六见', /^翠岭云海风景区谢谢留言/])
  await expect(app.field('请输入回复')).toHaveValue('')

  await app.tap('返回')
  await app.tap('返回')
  await app.button(/周末晨游/).tap()
  await expect(app.button('点赞 129')).toHaveAttribute('aria-pressed', 'true')
})

test('categories filter the posts, and a pull brings them if they were lost', async ({ app }) => {
  // The opening loses the categories but not the posts, so a single tab is shown. The pull asks
  // again, which makes two requests in all.
  next('CustomType/Select', { drop: true })
  await app.open('InformationMessagePage', { id: '2001' })
  await app.expectRows(10)
  await expect(app.top.getByRole('tab')).toHaveText(['全部'])
  await pullDown(app)
  await app.tab('游玩贴士').tap()
  await app.expectRows(6)
  await expect(app.text(/周末晨游/)).toBeHidden()
  await app.tab('全部').tap()
  await app.reach(app.text('行李寄存与失物招领'))
  expect(sent('CustomType/Select')).toHaveLength(2)
})

test('the field keeps focus and text while pages arrive, and without a network nothing is lost', async ({ app }) => {
  const field = app.field('请输入评论')
  // Holding the first page leaves time to type before any comment arrives. Rows that come in later
  // must not take the focus away.
  const firstPage = hold('CommentTo/Select')
  await openPost(app)
  await app.tap('写评论...')
  await field.fill('写到一半')
  firstPage()
  await app.reach(app.text('第三次来了，每次都不一样。'))
  await expect(field).toBeFocused()

  await app.top.locator('.paged-list').evaluate((list) => list.scrollTo(0, 0))
  next('CommentTo/Select', { drop: true })
  // Pulling takes the focus from the field, and the dropped reply leaves the rows that were there.
  await pullDown(app)
  await expect(field).not.toBeFocused()
  await app.expectRows(12)

  next('CommentTo/Insert', { refuse: '含有敏感词' })
  await app.tap('发布')
  await expect(app.toast).toHaveText('含有敏感词')
  // A tap elsewhere and then back into the field shows that the refused text is still kept.
  await app.text(/周末晨游/).tap()
  await app.tap('写评论...')
  await expect(field).toHaveValue('写到一半')

  // This time the comment counts as sent: its row comes into sight and the field is empty when
  // opened again.
  next('CommentTo/Insert', { lose: true })
  await app.tap('发布')
  await expect(app.toast).toHaveText('提交成功')
  await expect(row(app, '写到一半')).toBeInViewport()
  await app.tap('写评论...')
  await expect(field).toHaveValue('')
})

test('a second tap on 发布 does not put a refused comment out of sight', async ({ app }) => {
  let answer!: () => void
  // The refusal waits for this promise, so the test can tap while the sending is still under way
  // and call for the answer afterwards.
  next('CommentTo/Insert', { refuse: '含有敏感词', delay: new Promise<void>((resolve) => (answer = resolve)) })
  await openPost(app)
  await comment(app, '想去')
  // The second tap lands on the loading dialog that lies over the page. It must not close the
  // field or empty it.
  await app.loading.tap({ position: { x: 320, y: 690 } })
  answer()
  await expect(app.toast).toHaveText('含有敏感词')
  await expect(app.field('请输入评论')).toHaveValue('想去')
})

test('a guest reads comments, with numbers masked, but neither writes nor sees replies', async ({ app }) => {
  next('SelectContentTos', { drop: true })
  await openPost(app, false)
  await app.tap('重试')
  await app.reach(app.text('137********'))
  await expect(app.button('写评论...')).toBeHidden()
  await row(app, '山间有风').getByRole('button', { name: '回复' }).tap()
  await expect(app.text('暂无回复，快来回复楼主吧~')).toBeVisible()
  await app.fill({ 请输入回复: '同问' })
  await app.tap('发布')
  await expect(app.toast).toHaveText('获取用户信息失败')
  // A guest's attempt ends in the page: neither the reading nor the writing of replies reaches the
  // server.
  expect([...sent('Reply/Select'), ...sent('Reply/Insert')]).toEqual([])
})
