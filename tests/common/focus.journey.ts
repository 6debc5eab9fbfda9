import { expect, test } from '../support/test'
import { turnWheels } from '../support/wheels'

test('dialogs and sheets have a name, take the focus and give it back to the button that opened them', async ({
  app,
  page,
}) => {
  await app.open('ChoicesBench')
  for (const [opener, name] of [
    ['地图', '导航'],
    ['商家', '商家介绍'],
    ['年月', '选择年月'],
    ['照片', '请选择'],
  ] as const) {
    await app.tap(opener)
    await expect(page.getByRole('dialog', { name }).locator(':focus')).toBeVisible()
    await app.back()
    await expect(app.button(opener)).toBeFocused()
  }
})

test('wheels tell at which entries they stand', async ({ app }) => {
  const chosen = app.top.getByRole('listbox').getByRole('option', { selected: true })
  await app.open('ChoicesBench')
  await app.tap('年月')
  await expect(chosen).toHaveText(['2023年', '11月'])
  await turnWheels(app, '2024年')
  await expect(chosen).toHaveText(['2024年', /月/])
})
