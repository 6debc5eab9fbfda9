import { setTimeout as sleep } from 'node:timers/promises'
import { expect, type Locator, type Page } from '@playwright/test'
import { READY } from '../../sandbox/kit/users'
import { lookBeforeTaps } from './fingers'

interface Start {
  /** Logged in as the ready account, or as the one given. */
  user?: boolean | { unionId: string }
  /** Local settings that are there before the first start. */
  stored?: Record<string, string>
}

const unionIdOf = (user: Start['user']) => (user === true ? READY : user || undefined)?.unionId

/** The app as a user handles it. Whatever is looked for is looked for on the topmost screen. */
export class App {
  constructor(readonly page: Page) {
    void lookBeforeTaps(page)
  }

  /** Starts the app, consent given, and goes through the splash. */
  async start({ user, stored }: Start = {}) {
    await this.store({ privacyPolicy: 'true', unionid: unionIdOf(user) ?? '', ...stored })
    await this.restart(Boolean(user))
  }

  async restart(awaitLogin = false) {
    const login = awaitLogin && this.page.waitForResponse('**/UserInfo/Login')
    await this.page.goto('/')
    await login
    // On a slow machine the countdown may get there first.
    const enter = this.page.getByRole('button', { name: '进入首页' })
    await enter.or(this.tab('首页')).first().waitFor()
    await enter.evaluateAll((buttons: HTMLElement[]) => buttons[0]?.click())
    await expect(this.tab('首页')).toBeVisible()
  }

  /** Opens one screen by its file's name over an empty page, without the way that leads to it. */
  async open(name: string, props: object = {}, { user, stored = {} }: Start = {}) {
    await this.store(stored)
    await this.page.goto('/tests/workbench/index.html')
    await this.page.waitForFunction('window.workbench')
    await this.openNext(name, props, { user })
    await expect(this.screens).not.toHaveCount(1)
  }

  /** One more, in the same run of the app. */
  openNext = (name: string, props: object = {}, { user }: Start = {}) =>
    this.page.evaluate(`workbench.open(${JSON.stringify({ name, props, unionId: unionIdOf(user) })})`)

  /** What the screen of `open` closed with. */
  result = () => this.page.evaluate('workbench.result')

  get screens() {
    return this.page.locator('.layer:not(.screen-leave-active)')
  }

  get top() {
    return this.page.locator('.layer:not([inert], .screen-leave-active)')
  }

  get toast() {
    return this.page.getByRole('alert')
  }

  get loading() {
    return this.page.locator('.shield')
  }

  text = (text: string | RegExp) => this.top.getByText(text).filter({ visible: true })
  button = (name: string | RegExp) => this.top.getByRole('button', { name })
  tab = (name: string) => this.top.getByRole('tab', { name })
  radio = (name: string | RegExp) => this.top.getByRole('radio', { name })
  checkbox = (name: string | RegExp) => this.top.getByRole('checkbox', { name })
  field = (label: string) => this.top.getByLabel(label, { exact: true })

  /** Taps the control with this name, or else this very text. */
  tap(name: string) {
    const named = this.top.getByRole('button', { name, exact: true })
    return named
      .or(this.top.getByText(name, { exact: true }))
      .filter({ visible: true })
      .first()
      .tap()
  }

  async fill(fields: Record<string, string>) {
    for (const [label, text] of Object.entries(fields)) await this.field(label).fill(text)
  }

  /** The back key. A dialog that has only just come ignores it. */
  async back() {
    if (await this.top.and(this.page.locator('.as-dialog')).count()) await sleep(500)
    await this.page.evaluate(() => history.back())
  }

  private get scroller() {
    return this.top.locator('.scroll:visible').last()
  }

  /** Rows take their true height as they are drawn, so the end is followed until it stands or a page has come. */
  scrollToEnd = () =>
    this.scroller.evaluate(async (scroller) => {
      const rows = () => scroller.querySelector('[aria-setsize]')?.getAttribute('aria-setsize')
      const before = rows()
      for (let still = 0; still < 4 && (!before || rows() === before); still++) {
        if (scroller.scrollHeight - scroller.scrollTop - scroller.clientHeight > 1) still = 0
        scroller.scrollTo(0, scroller.scrollHeight)
        await new Promise(requestAnimationFrame)
      }
    })

  /** Scrolls through the list, from its top again after its end, until a row that is not in the page has come. */
  async reach(target: Locator) {
    const step = async (scroller: Element) => {
      const before = scroller.scrollTop
      scroller.scrollBy(0, scroller.clientHeight)
      if (scroller.scrollTop === before) scroller.scrollTo(0, 0)
      for (let frame = 0; frame < 4; frame++) await new Promise(requestAnimationFrame)
    }
    while (!(await target.first().isVisible())) await this.scroller.evaluate(step)
    await target.first().scrollIntoViewIfNeeded()
    return target
  }

  /** How many rows the list holds; only those near the view are in the page. */
  expectRows = (count: number) =>
    expect(this.top.locator('[aria-setsize]:visible').first()).toHaveAttribute('aria-setsize', `${count}`)

  async store(settings: Record<string, string>) {
    // The history follows a closing screen a moment later, and that step back would cut off the way out of the page.
    await this.page.evaluate('if (window.navigation) navigation.traverseTo = () => ({})')
    await this.page.goto('/favicon.svg')
    await this.page.evaluate((all) => {
      for (const [key, value] of Object.entries(all)) localStorage.setItem(`CapacitorStorage.${key}`, value)
    }, settings)
  }
}
