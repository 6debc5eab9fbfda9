import type { App } from '../support/App'

export const COMPANY = { Id: '9001', Name: '江城和家物业', ImageList: [] }

/** Opens a screen of the company for the ready account. */
export const openAtCompany = (app: App, screen: string) => app.open(screen, { info: COMPANY }, { user: true })

export const cards = (app: App) => app.top.getByRole('article')
