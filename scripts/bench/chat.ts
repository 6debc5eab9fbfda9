/*
 * Measures a long chat in the browser: how many existing rows a new message redraws, and how
 * scrolling back through the history performs. `measureChat` resets the shared `messages` list,
 * opens the chat, fills it to 2000, and waits for each stage to be rendered before it measures the
 * next.
 */
import { aMessage, deliver, messages } from '../../sandbox/chat/messages'
import { FRIEND, READY } from '../../sandbox/kit/users'
import { picture } from '../../sandbox/pictures'
import { scrollFrames } from './frames'
import { glance, reachHome, type Phone } from './phone'

const MESSAGES = 2000

/** By turns, of several lengths, with emoticons and now and then a picture. */
function chatter(turn: number) {
  const [from, to] = turn % 2 ? [READY.phone, FRIEND.phone] : [FRIEND.phone, READY.phone]
  if (turn % 12 === 0) return aMessage(from, to, picture('lake', turn % 5), '1')
  return aMessage(from, to, `${'山上的云海真好看，'.repeat(1 + (turn % 4))}${turn % 3 ? '' : '[微笑]'}`)
}

/** Fills a chat, lets one more message come, and reads back through 300 of them. */
export async function measureChat({ page, cdp }: Phone) {
  const holds = (count: number) => page.locator(`.message-list [aria-posinset="${count}"]`).waitFor()
  // Leaves a single message, so the chat opens short and is filled while it is on screen.
  messages.splice(0, Infinity, chatter(1))
  await reachHome(page)
  await page.getByRole('tab', { name: '消息' }).tap()
  await page.getByText(FRIEND.name).tap()
  await holds(1)
  // Stops one short of 2000, so that the delivered message below is number 2000 and its row shows
  // that the list has caught up.
  while (messages.length < MESSAGES - 1) messages.push(chatter(messages.length))
  deliver(chatter(2))
  await holds(MESSAGES)
  // Waits for the pictures, so that their loading is not mistaken for a redraw caused by the new
  // message.
  await page.waitForFunction(() =>
    [...document.querySelectorAll<HTMLImageElement>('.message-row img')].every((it) => it.complete),
  )

  // Watches the rows present now. The set counts a row once however often it changes, and the new
  // message's own row is not watched if it is added later.
  const redrawn = await page.evaluateHandle(() => {
    const rows = new Set<Element>()
    for (const row of document.querySelectorAll('.message-row'))
      new MutationObserver(() => rows.add(row)).observe(row, {
        subtree: true,
        childList: true,
        attributes: true,
        characterData: true,
      })
    return rows
  })
  deliver(chatter(2))
  await holds(MESSAGES + 1)
  await glance(page)

  // The position of the first rendered row tells how far back the scrolling has come; it ends once
  // that is below 1700.
  const topmost = async () =>
    Number(await page.locator('.message-list [aria-posinset]').first().getAttribute('aria-posinset'))
  return {
    'messages that a new one redraws': await redrawn.evaluate((rows) => rows.size),
    ...(await scrollFrames(
      page,
      cdp,
      `a chat of ${MESSAGES} messages`,
      3000,
      async () => (await topmost()) < MESSAGES - 300,
    )),
  }
}
