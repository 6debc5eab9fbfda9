/*
 * Tests the stack of screens together with the browser's history, using a trial page that can
 * open, answer, ask and send requests. The tests start with that page on top and go deeper with
 * goTo. Most of them then mix closings, back keys and slow replies, and check that the right title
 * is on top. When things have settled, the depth stored in the history must equal the number of
 * screens, and several tests poll for that because history moves come later than the call.
 */
import { hold, sent } from '../../sandbox/kit/controls'
import type { App } from '../support/App'
import { expect, test } from '../support/test'

const title = (app: App) => app.top.getByRole('heading').first()
const historyDepth = (app: App) => app.page.evaluate(() => history.state.depth)

async function goTo(app: App, level: number) {
  // Expects page 1 on top: level 4 means three taps. Waiting for each title keeps the next tap
  // from landing on the page below.
  for (let next = 2; next <= level; next++) {
    await app.tap('下一页')
    await expect(title(app)).toHaveText(`第${next}页`)
  }
}

// Leaves two screens open, the trial page and the one beneath it, so a history depth of 2 belongs
// to page 1.
test.beforeEach(({ app }) => app.open('StackTrial'))

test('a page hands its result to the one below, which has kept its entry and its place', async ({ app }) => {
  await app.fill({ 备注: '靠窗' })
  await app.top.locator('.scroll').evaluate((scroller) => scroller.scrollTo(0, 300))
  // A real tap could scroll the button into view and so change the position of 300 that is checked
  // at the end.
  await app.button('下一页').dispatchEvent('click')
  await expect(title(app)).toHaveText('第2页')
  await app.tap('回答')

  await expect(app.top.locator('output')).toHaveText('来自2')
  await expect(app.field('备注')).toHaveValue('靠窗')
  expect(await app.top.locator('.scroll').evaluate(({ scrollTop }) => scrollTop)).toBe(300)
})

test('two taps at once open one page, and send one request', async ({ app }) => {
  // Both clicks run in one call inside the page, with no chance for it to draw in between.
  const twice = (button: HTMLElement) => [button.click(), button.click()]
  await app.button('下一页').evaluate(twice)
  await expect(title(app)).toHaveText('第2页')
  await app.button('提交').evaluate(twice)
  await expect(app.text('迟到的问题')).toBeVisible()

  // The two screens of the start, page 2 and the question make four. A doubled opening would make
  // five.
  await expect(app.screens).toHaveCount(4)
  expect(sent('UserInfo/Login')).toHaveLength(1)
})

test('the back key closes only the topmost, and a page may ask first', async ({ app }) => {
  await app.tap('会询问的页')
  await expect(title(app)).toHaveText('第2页')
  await app.tap('面板')
  await expect(title(app)).toHaveText('面板')

  // The first back closes the panel, the second raises the question, the third closes the question
  // and leaves the page, and the fourth raises it again.
  for (const shown of ['第2页', '提示', '第2页', '提示']) {
    await app.back()
    await expect(title(app)).toHaveText(shown)
    await expect.poll(() => historyDepth(app)).toBe(await app.screens.count())
  }
  await app.tap('确定')
  await expect(app.top.locator('output')).toHaveText('放弃')
})

test('one return closes several pages, and the history follows', async ({ app }) => {
  await goTo(app, 4)
  await app.tap('全部关闭')
  await expect(title(app)).toHaveText('第1页')
  await expect.poll(() => historyDepth(app)).toBe(2)

  // Going forward must not bring the closed pages back: depth and screens both remain at 2.
  await app.page.goForward()
  await expect.poll(() => historyDepth(app)).toBe(2)
  await expect(app.screens).toHaveCount(2)
})

test('a back key during a closing leaves stack and history in step', async ({ app }) => {
  await goTo(app, 4)
  await app.button('回答').evaluate(async (button: HTMLElement) => {
    button.click()
    // The popstate belongs to the closing just clicked. Only then comes the back key, so page 4
    // closes first and page 3 after it, leaving page 2 at depth 3.
    await new Promise((resolve) => addEventListener('popstate', resolve, { once: true }))
    history.back()
  })

  await expect(title(app)).toHaveText('第2页')
  await expect.poll(() => historyDepth(app)).toBe(3)
})

test('a flow whose page has closed goes no further', async ({ app, page }) => {
  await goTo(app, 2)
  const release = hold('UserInfo/Login')
  await app.tap('慢请求')
  await app.tap('返回')
  // The reply has to have reached the browser before the test looks for effects. Opening the panel
  // then gives a flow that wrongly went on the time to show itself.
  const reply = page.waitForEvent('requestfinished', (request) => request.url().endsWith('Login'))
  release()
  await reply
  await app.tap('面板')
  await expect(title(app)).toHaveText('面板')

  expect(await app.toast.count()).toBe(0)
  expect(sent('UserLocus/Insert')).toEqual([])
})

test("a covered page's flow does not end with the page that covered it", async ({ app }) => {
  // Two held replies stop the flow at two points: the first is released while page 2 covers it,
  // the second after page 2 has closed. The question at the end shows that the flow survived both.
  const [first, second] = [hold('UserInfo/Login'), hold('UserLocus/Insert')]
  await app.tap('慢请求')
  await goTo(app, 2)
  first()
  await expect.poll(() => sent('UserLocus/Insert')).toHaveLength(1)
  await app.tap('返回')
  second()

  await expect(app.text('迟到的问题')).toBeVisible()
})

test('the loading dialog holds the back key off, but not a call', async ({ app, page }) => {
  const release = hold('UserInfo/Login')
  await app.tap('提交')
  await app.back()
  await expect(app.loading).toHaveText('提交中...')

  // The call's page opens above the loading dialog. When it closes, the dialog must still be
  // there, since the reply has not been released.
  await page.evaluate(() => dispatchEvent(new Event('call')))
  await expect(title(app)).toHaveText('第99页')
  await app.tap('返回')
  await expect(title(app)).toHaveText('第1页')
  await expect(app.loading).toBeVisible()
  release()
})

for (const lost of ['js', 'css'])
  test(`a page whose ${lost} cannot be loaded says so, and opens at the next try`, async ({ app, page }) => {
    await page.route(`**/*.${lost}`, (route) => route.abort())
    await app.tap('未加载的页')
    await expect(app.toast).toHaveText('页面加载失败，请重试')

    await page.unrouteAll()
    await app.tap('未加载的页')
    await expect(title(app)).toHaveText('用户反馈')
    // The title alone would not prove that the style arrived, so a value that depends on it is
    // checked too.
    await expect(app.top.locator('.form-row')).toHaveCSS('display', 'flex')
  })

test.describe('in a Chromium that would never try a failed script again', () => {
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 7.0) Chrome/93.0.4577.82 Mobile Safari/537.36' })

  test('no script is asked for before it is known to arrive', async ({ app, page }) => {
    const failed = new Set<string>()
    // Notes how each script was requested before failing it. Only plain fetches may appear,
    // because a failed request of the script type would not be repeated in this browser.
    await page.route('**/*.js', (route) => (failed.add(route.request().resourceType()), route.abort()))
    await app.tap('未加载的页')
    await expect(app.toast).toHaveText('页面加载失败，请重试')
    expect([...failed]).toEqual(['fetch'])

    await page.unrouteAll()
    await app.tap('未加载的页')
    await expect(title(app)).toHaveText('用户反馈')
  })
})

test('a back key while a page is on its way does not close the form that asked for it', async ({ app, page }) => {
  await goTo(app, 2)
  let release!: () => void
  // The promise runs its function at once, so release is set before anything can call it.
  const held = new Promise<void>((resolve) => (release = resolve))
  await page.route('**/*.js', (route) => held.then(() => route.continue()))
  await app.button('未加载的页').evaluate(async (button: HTMLElement) => {
    button.click()
    // Both happen in one go, before the held script can arrive. Waiting for popstate makes sure
    // the back key has been dealt with before the release.
    history.back()
    await new Promise((resolve) => addEventListener('popstate', resolve, { once: true }))
  })
  release()

  await expect(title(app)).toHaveText('用户反馈')
  await app.back()
  await expect(title(app)).toHaveText('第2页')
})

for (const keysFirst of [false, true])
  test(`a closing and a back key at the same moment, ${keysFirst ? 'the key' : 'the closing'} first, keep the history in step`, async ({
    app,
  }) => {
    await goTo(app, 5)
    await app.button('回答').evaluate(async (button: HTMLElement, keysFirst) => {
      if (keysFirst) history.back()
      button.click()
      // Lets the work that the click has queued as microtasks run before the back key. The order
      // is passed in as an argument because this function runs in the page and cannot see the
      // test's variables.
      await Promise.resolve()
      if (!keysFirst) history.back()
    }, keysFirst)

    // The browser may take both for one step.
    await expect(title(app)).toHaveText(/第[34]页/)
    // From page 5, two separate steps end on page 3 and a merged one on page 4. Either will do as
    // long as depth and screens agree.
    await expect.poll(async () => (await historyDepth(app)) - (await app.screens.count())).toBe(0)
  })

test('after a reload on a deep page the history starts again', async ({ app, page }) => {
  await goTo(app, 4)
  await page.reload()
  // The reload drops the pages above the base, and the old depth of 5 must not live on. The trial
  // page is then opened anew, as goTo counts from page 1.
  await expect.poll(() => historyDepth(app)).toBe(1)

  await page.evaluate("workbench.open({ name: 'StackTrial', props: {} })")
  await goTo(app, 2)
  await app.back()
  await expect(title(app)).toHaveText('第1页')
})
