/*
 * Checks what keyboard and screen reader users depend on: a dialog has a name, takes the focus and
 * returns it to its opener, and the wheels mark their chosen entries. The first test is made once
 * for each row of the table.
 */
import { RIVERSIDE } from '../food/support'
import { expect, test } from '../support/test'
import { openBirthDate, turnWheels } from '../support/wheels'

for (const [screen, props, opener, name] of [
  ['MapPage', { latitude: '28.87', longitude: '105.44', address: '江阳区' }, '导航', '请选择'],
  ['MerchantDetailsPage', { id: RIVERSIDE }, '商家介绍>', '商家介绍'],
  ['AddTheVisitorsPage', {}, '出生日期', '选择日期'],
  ['ComplaintsPage', { id: '1001' }, '选择图片', '请选择'],
] as const)
  test(`what ${opener} opens has a name, takes the focus and gives it back`, async ({ app, page }) => {
    await app.open(screen, props, { user: true })
    await app.button(opener).last().tap()
    await expect(page.getByRole('dialog', { name }).locator(':focus')).toBeVisible()
    await app.back()
    await expect(app.button(opener).last()).toBeFocused()
  })

test('wheels tell at which entries they stand', async ({ app }) => {
  // A locator searches anew at each use, so it can be defined before the wheels exist.
  const chosen = app.top.getByRole('listbox').getByRole('option', { selected: true })
  await openBirthDate(app, '1993-11-21')
  await expect(chosen).toHaveText(['1993年', '11月', '21日'])
  await turnWheels(app, '1994年')
  await expect(chosen).toHaveText(['1994年', '11月', '21日'])
})
