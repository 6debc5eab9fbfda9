import type { App } from './App'
import { atRest, moveFingers } from './fingers'
import { expect } from './test'

/** The cards of the saved travellers or addresses that are showing. */
export const cards = (app: App) => app.top.getByRole('listitem')

export const card = (app: App, name: string) => cards(app).filter({ hasText: name })

/** Keeps a finger on a card until the app asks its question, then lifts it. */
export async function holdCard(app: App, name: string, question: string) {
  await atRest(app)
  const { x, y } = (await card(app, name).boundingBox())!
  const lift = await moveFingers(app, [
    [x + 40, y + 20],
    [x + 43, y + 22],
  ])
  await expect(app.text(question)).toBeVisible()
  await lift()
}
