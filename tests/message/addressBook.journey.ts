/*
 * Covers the address book kept by the service and the phone's own contacts that can be added to
 * it. `fakeContacts` must run before the app loads the contacts plugin, as it swaps that script on
 * its way to the page. Changes are checked in the list on screen and, where the request matters,
 * through `sent`. Lists are expected in the order of the names' pronunciation.
 */
import type { Page } from '@playwright/test'
import { addressBook } from '../../sandbox/addressBook'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import type { App } from '../support/App'
import { pullDown } from '../support/fingers'
import { expect, test } from '../support/test'

const SAVE = 'UserAddressList/SaveModel'
const entries = (app: App) => app.top.locator('.entry')
/**
 * Sends the event that a long press causes, without having to time a touch.
 */
const holdDown = (app: App, name: string) => app.button(name).dispatchEvent('contextmenu')

/** Puts an address book in the place of the plugin's part for browsers, which has none. */
function fakeContacts(page: Page, book: Record<string, string[]>) {
  const contacts = Object.entries(book).map(([display, all]) => ({
    name: { display },
    phones: all.map((number) => ({ number })),
  }))
  // Replaces the whole script by a class of the same name whose one method returns the prepared
  // book.
  const body = `export class ContactsWeb { async getContacts() { return ${JSON.stringify({ contacts })} } }`
  // The pattern fits several scripts, so each is fetched and searched for the class name; those
  // without it pass through unchanged.
  return page.route('**/web-*.js', async (route) => {
    const response = await route.fetch()
    await route.fulfill((await response.text()).includes('ContactsWeb') ? { response, body } : { response })
  })
}

test('a contact is added, changed, written to and deleted', async ({ app }) => {
  await app.open('BookListPage', {}, { user: true })
  await app.tap('白露')
  await expect(app.toast).toHaveText('该账号未注册')

  await app.tap('添加通讯录')
  await app.tap('提交')
  await expect(app.toast).toHaveText('请输入名称')
  await app.fill({ '姓名：': '安然', '电话号码：': '13500135000' })
  await app.tap('提交')
  await expect(entries(app)).toHaveText([/安然.*未注册/s, /白露/, /管家小翠/, /周远山.*已注册/s])

  await holdDown(app, '周远山')
  await app.tap('修改')
  await app.fill({ '姓名：': '老周' })
  await app.tap('提交')
  await app.tap('老周')
  await expect(app.text('好，到了给我打电话')).toBeVisible()
  // The first save added 安然, so index 1 is the change. It has to carry the entry's id, or the
  // service could not tell which one is meant.
  expect(sent(SAVE)[1]).toMatchObject({ Id: expect.any(String), UserId: '702', Name: '老周', Company: null })
  await app.back()

  await holdDown(app, '白露')
  await app.tap('删除')
  await expect(entries(app)).toHaveText([/安然/, /管家小翠/, /老周/])
  // The refresh fails, and the three entries must stay beside the message.
  next('LetterGroupUser', { drop: true })
  await pullDown(app)
  await expect(app.button('通讯录获取失败')).toBeVisible()
  await expect(entries(app)).toHaveCount(3)
})

test('the last contact leaves the address book also where the service refuses to list none', async ({ app }) => {
  // Removes two entries from the sandbox's own array, in place, which leaves 周远山 alone.
  addressBook.splice(1, 2)
  await app.open('BookListPage', {}, { user: true })
  await expect(entries(app)).toHaveText([/周远山/])
  await holdDown(app, '周远山')
  // After the deletion the list is refused with 暂无数据, which must be shown as an empty book and not
  // keep the deleted entry on screen.
  next('LetterGroupUser', { refuse: '暂无数据' })
  await app.tap('删除')
  await expect(app.text('暂无相关数据')).toBeVisible()
})

test('what was done although its reply was lost shows in the address book', async ({ app, page }) => {
  await fakeContacts(page, { 曾可: ['13700137000'] })
  await app.open('BookListPage', {}, { user: true })
  async function loseReply(path: string, button: string) {
    next(path, { lose: true })
    // Counted before the tap, so the poll waits for this very request even if the path was used
    // earlier in the test.
    const before = sent(path).length
    await app.tap(button)
    await expect.poll(() => sent(path)).toHaveLength(before + 1)
    await expect(app.loading).toBeHidden()
  }

  await app.tap('添加通讯录')
  await app.fill({ '姓名：': '安然', '电话号码：': '13500135000' })
  await loseReply(SAVE, '提交')
  await expect(app.button('安然')).toBeVisible()

  await app.tap('添加手机联系人')
  await loseReply(SAVE, '添加')
  await app.back()
  await holdDown(app, '曾可')
  await loseReply('UserAddressList/Delete', '删除')
  // 曾可 was added and then deleted, both without a reply, while 安然 stays: the list follows what the
  // service really did.
  await expect(entries(app)).toHaveText([/安然/, /白露/, /管家小翠/, /周远山/])
})

test("the phone's contacts are matched by their plain number with a book that is still on its way, and added by one tap", async ({
  app,
  page,
}) => {
  await fakeContacts(page, {
    周远山: ['+86 139-0013-9000'],
    我: [READY.phone],
    无号码: [],
    曾可: ['135 0013 5000', '110'],
  })
  // The release that `hold` returns is not used, so the held request stays unanswered and the
  // contacts must be matched without it.
  hold('LetterGroupUser')
  await app.open('BookListPage', {}, { user: true })
  // The double tap may open the screen only once, as a single step back has to reach the address
  // book.
  await app.button('添加手机联系人').dblclick()
  // Without prefix, spaces and hyphens, +86 139-0013-9000 becomes 13900139000 and is recognised as
  // 周远山. 无号码 has no number and is left out.
  await expect(entries(app)).toHaveText([/我.*本人/s, /曾可.*13500135000\s*添加/s, /周远山.*已添加/s])

  await app.tap('添加')
  await expect(entries(app).nth(1)).toContainText('已添加')
  await app.back()
  await expect(entries(app)).toHaveText([/白露/, /管家小翠/, /曾可/, /周远山/])
})

test('of thousands of contacts only those near the view are drawn, and a letter leads to its own', async ({
  app,
  page,
}) => {
  // The surnames take turns: 安1000, 林1001, 周1002, then 安1003. The last turn, 2999, leaves
  // remainder 2 and so gives 周3999.
  const names = Array.from({ length: 3000 }, (_, turn) => `${'安林周'[turn % 3]}${1000 + turn}`)
  await fakeContacts(page, Object.fromEntries(names.map((name, turn) => [name, [`${13500000000 + turn}`]])))
  await app.open('BookListPage', {}, { user: true })
  await app.tap('添加手机联系人')
  await expect(app.text('安1000')).toBeInViewport()

  await app.top.getByRole('navigation').getByText('Z').tap()
  await expect(app.text('周1002')).toBeInViewport({ ratio: 1 })
  // At the bar's very edge a touch would rather go to the button beside it.
  const bar = (await app.top.getByRole('navigation').boundingBox())!
  // A touch 5 pixels below the bar's top meets its first letter, so the list goes back to the
  // first 安.
  await page.touchscreen.tap(bar.x + 2, bar.y + 5)
  await expect(app.text('安1000')).toBeInViewport({ ratio: 1 })
  // Touching the bar must not reach an 添加 button behind or beside it, which would have saved a
  // contact.
  expect(sent(SAVE)).toEqual([])
  await app.scrollToEnd()
  await expect(app.text('周3999')).toBeInViewport({ ratio: 1 })
  // All 3000 can be scrolled to, but fewer than 200 may exist as elements at one time.
  expect(await entries(app).count()).toBeLessThan(200)
})
