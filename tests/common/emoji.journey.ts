/*
 * Drives the chat's message field, where known tokens such as [微笑] show as pictures but are sent
 * and copied as text. Each test starts in an open chat with the field tapped. expectText is the
 * main probe: it sends, compares the request's Content and puts the same text back, so a test can
 * go on from the state it had.
 */
import { sent } from '../../sandbox/kit/controls'
import { openChat, rows } from '../message/support'
import type { App } from '../support/App'
import { expect, test } from '../support/test'

const SEND = 'Api/SendChatMsg'

const field = (app: App) => app.field('输入消息')
const pictures = (app: App) => field(app).getByRole('img')
/**
 * Emptiness is read off the 更多 button, not off the field's text.
 */
const expectEmpty = (app: App) => expect(app.button('更多')).toBeVisible()

/** A send shows what the field holds, and empties it. Typing goes on at the end of the same text. */
async function expectText(app: App, text: string) {
  // The count before the tap is the index of the request to come, so an earlier send of the same
  // text cannot satisfy the poll.
  const sends = sent(SEND).length
  await app.tap('发送')
  await expect.poll(() => sent(SEND)[sends]?.Content).toBe(text)
  await field(app).focus()
  await app.page.keyboard.insertText(text)
}

test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

test.beforeEach(async ({ app }) => {
  await openChat(app)
  await field(app).tap()
})

test('a typed token becomes a picture, and typing goes on where it was', async ({ app, page: { keyboard } }) => {
  await keyboard.type('你好')
  await keyboard.press('ArrowLeft')
  await keyboard.type('[微笑]们[没有]')
  await expectText(app, '你[微笑]们[没有]好')
  await expect(pictures(app)).toHaveCount(1)
  // A picture that failed to load would have a natural width of 0.
  await expect(pictures(app)).toHaveJSProperty('naturalWidth', 64)

  // Enter must add a line break and not send.
  await keyboard.press('Enter')
  await expectText(app, '你[微笑]们[没有]好\n')
  await keyboard.type('[色]')
  await keyboard.press('Enter')
  await keyboard.type('a')
  await expectText(app, '你[微笑]们[没有]好\n[色]\na')
  // Four presses remove a, the line break, the picture of [色] and the other line break: a picture
  // goes in one press although its token has three characters.
  for (let presses = 0; presses < 4; presses++) await keyboard.press('Backspace')
  await expectText(app, '你[微笑]们[没有]好')

  await keyboard.press('ControlOrMeta+a')
  await keyboard.press('Backspace')
  await expectEmpty(app)
})

test('a word being composed is left alone until it is committed', async ({ app, page }) => {
  // Playwright's keyboard cannot leave a word uncommitted, so the composition goes through the
  // browser's debugging protocol.
  const inputMethod = await page.context().newCDPSession(page)
  const compose = (text: string) =>
    inputMethod.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })

  await page.keyboard.type('[]')
  await page.keyboard.press('ArrowLeft')
  // The brackets now enclose OK, but the word is not committed yet, so no picture may appear.
  await compose('OK')
  await expect(pictures(app)).toHaveCount(0)
  await compose('weixiao')
  await inputMethod.send('Input.insertText', { text: '微笑' })
  // A new composition right after the swap shows that the caret stands behind the picture.
  await compose('hao')
  await inputMethod.send('Input.insertText', { text: '好' })

  await expectText(app, '[微笑]好')
  await expect(pictures(app)).toHaveCount(1)
})

test('the clipboard carries plain text with tokens both ways', async ({ app, page }) => {
  const pasted = '<b>早</b>[太阳]\n\n安'
  const clipboard = () => page.evaluate(() => navigator.clipboard.readText())
  // The clipboard offers both forms. The field must take the plain one and show its <b> as
  // characters.
  await page.evaluate(
    (text) => navigator.clipboard.write([new ClipboardItem({ 'text/plain': text, 'text/html': '<h1>早</h1>' })]),
    pasted,
  )
  await page.keyboard.press('ControlOrMeta+v')
  await expectText(app, pasted)
  await expect(field(app).locator('b, h1')).toHaveCount(0)

  await page.keyboard.press('ControlOrMeta+a')
  await page.keyboard.press('ControlOrMeta+x')
  await expectEmpty(app)
  expect(await clipboard()).toBe(pasted)

  await page.keyboard.type('送你')
  await app.tap('表情')
  await app.tap('微笑')
  await expect(pictures(app)).toHaveCount(1)
  await expect(field(app)).not.toBeFocused()
  await app.tap('发送')
  await expect(pictures(app)).toHaveCount(0)
  // Copying from a sent bubble must give the token back for the picture.
  await rows(app).filter({ hasText: '送你' }).locator('.bubble > span').selectText()
  await page.keyboard.press('ControlOrMeta+c')
  expect(await clipboard()).toBe('送你[微笑]')
})
