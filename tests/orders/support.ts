/*
 * Gives the order journeys their shared steps: finding an order in the sandbox, reaching its card
 * or details, answering a question, and passing codes or photos through the fake camera. Orders
 * come from the sandbox's live list, so a change made by a test is what the service sees next.
 * Steps that change the screen mostly wait for a sign of the new one, so that the caller can go on
 * at once.
 */
import { orders } from '../../sandbox/kit/orders'
import type { Order } from '../../sandbox/kit/Order'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { withStateNames } from '../../sandbox/orders'
import type { App } from '../support/App'
import type { fakeCamera } from '../support/camera'
import { expect } from '../support/test'

/** The ready account's past orders, by what the journeys need of them. */
export const UNPAID_TICKETS = '翠岭云海风景区门票'
export const PAID_STAY = '江城国际大酒店'
export const RUNNING_STAY = '临江悦庭酒店'
export const PAID_PARCEL = '荔乡果园直供店'
export const PAID_TOUR = '青溪竹海避暑二日游（含全笋宴）'
export const UNPAID_COACH = '泸州—宜宾汽车票'
export const PAID_FEES = '翠岭花园3栋1202物业缴费'

/**
 * The name must match exactly and exist; an unknown one gives undefined despite the type.
 */
export const orderNamed = (name: string) => orders.find((order) => order.oi_OrderName === name)!

export const cards = (app: App) => app.top.getByRole('article').filter({ visible: true })
/**
 * Matches any visible card containing the text, so a name that is part of another finds both.
 */
export const card = (app: App, name: string) => cards(app).filter({ hasText: name })

export async function openOrders(app: App) {
  await app.open('OrderPage', {}, { user: true })
  await app.expectRows(10)
}

export async function chooseType(app: App, name: string) {
  await app.tap('全部订单')
  await app.radio(name).tap()
}

/**
 * Waits for the question first, so that the tap cannot land on a button of the same name before it
 * appears.
 */
export async function answer(app: App, question: string, button = '确定') {
  await expect(app.text(question)).toBeVisible()
  await app.tap(button)
}

export async function tapOnCard(app: App, name: string, button: string) {
  await app.reach(card(app, name))
  // The exact name keeps 点评 from matching a button whose label merely contains it.
  await card(app, name).getByRole('button', { name: button, exact: true }).tap()
}

export async function openDetails(app: App, name: string) {
  await app.reach(card(app, name))
  await app.tap(name)
  await expect(app.text(/订单详情$/)).toBeVisible()
}

/** The merchant confirms the newest order, and then fulfils it. */
export async function expectReviewOnceFulfilled(app: App) {
  playOtherSide()
  playOtherSide()
  await openOrders(app)
  await expect(cards(app).first().getByRole('button', { name: '点评' })).toBeVisible()
}

/** Opens the details of a ticket, hotel or catering order as the list would. */
export function openOrder(app: App, order: Order) {
  // Just these three types have a page here; type '2', for example, opens OrderDetailsHotelPage.
  const kind = { 1: 'Catering', 2: 'Hotel', 4: 'ScenicArea' }[order.oi_OrderTypeID]
  return app.open(`OrderDetails${kind}Page`, { orderInfo: withStateNames(order) }, { user: true })
}

/** What the app's scanner reads from the code on the screen. It leaves that screen. */
export async function readShownCode(app: App, camera: Awaited<ReturnType<typeof fakeCamera>>) {
  const drawing = await app.top.getByAltText('二维码').getAttribute('src')
  // The picture on the screen is placed before the fake camera as an SVG image, large enough to be
  // scanned.
  camera.show(`<image href="${drawing}" x="240" y="660" width="600" height="600"/>`)
  await app.open('ScanPage')
  return app.result()
}

export async function photograph(app: App, side: string) {
  await app.button(new RegExp(`拍摄/上传${side}`)).tap()
  await app.tap('拍照')
  // Either outcome ends the wait, so the caller has to check whether the side was recognised.
  await expect(app.top.getByRole('region', { name: side }).getByText(/识别成功|未能识别/)).toBeVisible()
}

export const portionsIn = (app: App, name: string) => app.top.getByRole('region', { name }).getByRole('listitem')
