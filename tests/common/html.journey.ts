/*
 * Feeds HTML from outside into the two places that show it, an article set straight into the page
 * and a notice inside an iframe, and follows the links that lead from there to web pages. The loop
 * runs the same three tests on both places: the open function puts the HTML in, and content finds
 * it again, using framed to choose between the two. The later tests deal with the notice's height
 * and origin, and with the web page screen and its history.
 */
import type { App } from '../support/App'
import { atRest } from '../support/fingers'
import { expect, test } from '../support/test'

/**
 * What hostile markup tries to reach has struck in its address, so one listener on the page's
 * requests can notice it.
 */
const STRIKE = "fetch('/struck')"
/**
 * The lines try different ways: a rule that hides headings, scripts and event handlers, nesting
 * that parsers may rearrange, frames, a refresh, a changed base, a password form and a layer over
 * the whole screen. The last link writes its scheme with a leading space and mixed case, and is
 * the one that the test taps.
 */
const ATTACKS = `
  <style>h1, h2 { display: none }</style>
  <script>${STRIKE}</script>
  <img src="/missing.png" onerror="${STRIKE}">
  <svg onload="${STRIKE}"><a xlink:href="javascript:${STRIKE}"><text>x</text></a></svg>
  <math><mtext><table><mglyph><style><img src=x onerror="${STRIKE}"></style></mglyph></table></mtext></math>
  <iframe srcdoc="<script>${STRIKE}</script>"></iframe><object data="/struck"></object>
  <meta http-equiv="refresh" content="0;url=/struck"><base href="/struck/"><link rel="stylesheet" href="/struck">
  <form action="/struck"><input type="password"><button popovertarget="app">登录</button></form>
  <div class="layer shield" style="position: fixed !important; inset: -999px; z-index: 99999"></div>
  <a style="position: relative; z-index: 100000" href=" jAvascript:${STRIKE}">领奖</a>`

const openArticle = (app: App, Content: string) =>
  app.open('ArticleDetailsPage', { article: { Title: '图文', Content } })
const openNotice = (app: App, html: string) =>
  app.open('NoticePage', { scenic: { tm_BookKnow: { tm_bk_Remind: html } } })

const content = (app: App, framed: boolean) =>
  framed ? app.top.frameLocator('iframe').locator('body') : app.top.locator('.html-widget')

for (const { name, open, framed, title, exit } of [
  { name: 'an article', open: openArticle, framed: false, title: '图文', exit: '返回' },
  { name: "a spot's notice", open: openNotice, framed: true, title: '游客须知', exit: '关闭' },
]) {
  test(`${name} runs nothing, asks for nothing and covers nothing`, async ({ app, page }) => {
    const struck: string[] = []
    // Listening starts before the screen opens, so that requests made at once while it loads are
    // counted too.
    page.on('request', (request) => request.url().includes('struck') && struck.push(request.url()))
    await open(app, ATTACKS)
    await atRest(app)

    // A tap needs the link itself to receive the pointer, so this also fails if the big layer
    // covers it.
    await content(app, framed).getByText('领奖').tap()
    await expect(content(app, framed).locator('form, input, button, iframe, object, script')).toHaveCount(0)
    // The h2 rule in the markup must not reach the screen's own title.
    await expect(app.top.locator('h2', { hasText: title })).toBeVisible()
    await app.tap(exit)

    // One screen lies below this one. A screen opened by the link would make the count 2.
    await expect(app.screens).toHaveCount(1)
    expect(struck).toEqual([])
  })

  test(`${name} asks for plain http pictures by https, and replaces one that is missing`, async ({ app, page }) => {
    await page.route('*://site.example/*', (route) => route.abort())
    // The second address has an upper-case scheme and port 80. Both must go: with https the port
    // would be wrong.
    const html = `<img src="http://site.example/a.png"><p style="background: url('HTTP://site.example:80/b.png')">图</p>`
    await open(app, html)
    // Playwright misses the requests that a new frame makes at once.
    const asked = () =>
      content(app, framed).evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name))
    await expect.poll(asked).toContain('https://site.example/a.png')
    // An aborted picture has a natural width of 0, so 400 can only come from the replacement.
    await expect(content(app, framed).locator('img')).toHaveJSProperty('naturalWidth', 400)
    await expect(content(app, framed).getByText('图')).toHaveCSS(
      'background-image',
      'url("https://site.example/b.png")',
    )
  })

  test(`${name} keeps styles, tables and pictures, and hands its links on`, async ({ app, page }) => {
    await page.route('https://site.example/**', (route) => route.fulfill({ body: 'welcome' }))
    const html = `<p style="color: rgb(255, 0, 0)">须知</p><img src="/images/error.jpg" style="width: 900px; height: 900px">
      <table><tr><td>成人</td></tr></table>
      <a href="weixin://pay">微信</a> <a href="https://site.example/a" target="_top"><b>官网</b></a>`
    await open(app, html)
    await atRest(app)
    const text = content(app, framed)

    await expect(text.getByText('须知')).toHaveCSS('color', 'rgb(255, 0, 0)')
    // The 900 px square must shrink on both sides alike to fit. The patterns leave room for
    // fractions of a pixel.
    for (const side of ['width', 'height']) await expect(text.locator('img')).toHaveCSS(side, framed ? /^306/ : /^330/)
    await expect(text.getByRole('cell')).toHaveText('成人')
    await text.getByText('微信').tap()
    await text.getByText('官网').tap()

    await expect(app.top.frameLocator('iframe').getByText('welcome')).toBeVisible()
    // The screen below, this one and the web page make three. So the weixin link opened no screen,
    // and target="_top" did not replace the app.
    await expect(app.screens).toHaveCount(3)
    const tab = page.waitForEvent('popup')
    await app.tap('在新窗口打开')
    // Without an opener the new tab has no handle on the app's window.
    expect(await (await tab).evaluate('window.opener')).toBeNull()
    await app.tap('关闭')
    await expect(text.getByText('须知')).toBeVisible()
  })
}

test('a notice takes the height that its style sheet gives, and has no origin', async ({ app }) => {
  await openNotice(app, '<style>.a { height: 1234px }</style><div class="a">长文</div>')
  await expect(app.top.locator('iframe')).toHaveCSS('height', '1234px')
  // An opaque origin reads as the text 'null'. It shares no storage with the app.
  expect(await content(app, true).evaluate(() => origin)).toBe('null')
})

test('a notice follows a text that grows later, but not one that grows with its frame', async ({ app }) => {
  // The growth starts 300 ms after loading, so a height measured only once would stay at 20 px.
  const style = `@keyframes grow { to { height: 500px } } .a { height: 20px; animation: grow 1ms 300ms forwards }`
  await openNotice(app, `<style>${style}</style><div class="a">长文</div>`)
  await expect(app.top.locator('iframe')).toHaveCSS('height', '500px')

  // This text is 50 px taller than its frame, whatever the frame's height. Following it at each
  // measurement would never end.
  await openNotice(app, '<div style="height: calc(100vh + 50px)">长文</div>')
  await expect(app.top.locator('iframe')).toHaveAttribute('aria-busy', 'false')
  await atRest(app)
  const heightAfterManyFrames = await content(app, true).evaluate(async () => {
    // Gives such a loop 30 frames to show itself: at 50 px a frame it would be far beyond the
    // limit of 300.
    for (let frame = 0; frame < 30; frame++) await new Promise(requestAnimationFrame)
    return innerHeight
  })
  expect(heightAfterManyFrames).toBeLessThan(300)
})

test("a page of the app's own origin reaches neither its storage nor its window", async ({ app, page }) => {
  // Each attempt writes got if it succeeds and denied if it throws, so three times denied means
  // that storage, parent document and top window are all out of reach.
  const body = `<body><script>
    for (const attempt of [() => localStorage.length, () => parent.document.title, () => (top.location = '/struck')])
      try { attempt(); document.write('got ') } catch { document.write('denied ') }
  </script>`
  await page.route('**/upload.html', (route) => route.fulfill({ body, contentType: 'text/html' }))
  await openArticle(app, '<a href="/upload.html">附件</a>')
  await app.tap('附件')

  // The inner text leaves out the script's source, which the body's text content would include.
  await expect(app.top.frameLocator('iframe').locator('body')).toHaveText('denied denied denied', {
    useInnerText: true,
  })
  // In a tab of its own this page would run with the app's full origin, so the button must not be
  // offered.
  await expect(app.button('在新窗口打开')).toHaveCount(0)
})

test('the steps taken inside a web page go with it: the next back key leaves the screen below', async ({
  app,
  page,
}) => {
  // Page n links to page n + 1, so tapping steps 1 to 3 ends at step 4 with three more entries in
  // the history.
  await page.route('https://site.example/*', (route) => {
    const step = Number(route.request().url().split('/').pop())
    return route.fulfill({ body: `<a href="/${step + 1}">step ${step}</a>`, contentType: 'text/html' })
  })
  await openArticle(app, '<a href="https://site.example/1">官网</a>')
  await app.tap('官网')
  await expect(app.button('关闭')).toBeVisible()
  await atRest(app)
  const site = app.top.frameLocator('iframe')
  for (const step of [1, 2, 3]) await site.getByText(`step ${step}`).tap()
  await expect(site.getByText('step 4')).toBeVisible()
  // The first back key stays inside the site and undoes one step only.
  await app.back()
  await expect(site.getByText('step 3')).toBeVisible()

  await app.tap('关闭')
  // Going back in the history takes time, so wait until the site's remaining steps are gone.
  // Otherwise the next back key could still land on one of them.
  await expect.poll(() => page.evaluate(() => history.state.depth)).toBe(2)
  await app.back()
  await expect(app.screens).toHaveCount(1)
})
