/*
 * Drives the comment bar on one page: where it stands when only the visual viewport shrinks, then
 * a refused send by button and a successful one by the Enter key.
 */
import { next } from '../../sandbox/kit/controls'
import { expect, test } from '../support/test'

test('the input bar stands above a keyboard that only covers the page, and sends by button or key', async ({
  app,
  page,
}) => {
  await app.open('InformationDateilsPage', { post: { ps_pc_Id: '100100' } }, { user: true })
  await app.tap('写评论...')
  const field = app.field('请输入评论')
  await field.fill('好看')
  await page.evaluate(() => {
    // Shadowing height on this object leaves the layout viewport as it was, so the bar can reach
    // 400 only by following visualViewport's resize event.
    Object.defineProperty(visualViewport, 'height', { value: 400 })
    visualViewport!.dispatchEvent(new Event('resize'))
  })
  await expect
    .poll(() => app.top.locator('.input-bar').evaluate((bar) => Math.round(bar.getBoundingClientRect().bottom)))
    .toBe(400)
  await page.evaluate(() => {
    // The taller body gives scrollTo room to move, so the 0 below means the page was put back.
    document.body.style.height = '200vh'
    scrollTo(0, 300)
  })
  await expect.poll(() => page.evaluate('scrollY')).toBe(0)

  next('CommentTo/Insert', { refuse: '评论过于频繁' })
  await app.tap('发布')
  await expect(app.toast).toHaveText('评论过于频繁')
  await expect(field).not.toBeFocused()
  await field.fill('真美')
  await field.press('Enter')
  await expect(app.top.getByRole('listitem').first()).toContainText('真美')
})
