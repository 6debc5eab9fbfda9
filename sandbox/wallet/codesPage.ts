/*
 * Draws four payment codes as QR pictures and shows them on one page, for scanning from a second
 * screen. `codesToScan` pairs captions with drawings, and the page wraps them in figures.
 * Importing the module is enough to register the page.
 */
import encodeQR from 'qr'
import { sendPage } from '../kit/html'
import { serve } from '../kit/route'
import { FRIEND, PAY_PASSWORD } from '../kit/users'
import { managerOf, RESTAURANT } from './books'
import { billCode, dynamicPaymentCode, fixedPaymentCode, STICKER } from './codes'

const STYLE = `<style>
  main { display: flex; flex-wrap: wrap; gap: 48px }
  figure { width: 280px; margin: 0 }
</style>`

/** One code of each kind, as SVG. The dynamic ones are new each time. */
export function codesToScan() {
  const customer = managerOf(FRIEND.id)
  return Object.entries({
    [`${RESTAURANT.Name}的固定收款码`]: STICKER,
    [`${RESTAURANT.Name}的动态收款码（36.5元）`]: billCode(3650),
    [`顾客${FRIEND.name}的固定付款码`]: fixedPaymentCode(customer),
    [`顾客${FRIEND.name}的动态付款码`]: dynamicPaymentCode(customer),
  }).map(([name, code]) => ({ name, drawing: encodeQR(code, 'svg', { ecc: 'low' }) }))
}

serve('wallet/codes', (_, response) => {
  // Each visit issues two fresh entries in `tempOrders`, one for the bill and one for the
  // customer's dynamic code; earlier ones stay there.
  const figures = codesToScan().map(
    ({ name, drawing }) => `<figure><figcaption>${name}</figcaption>${drawing}</figure>`,
  )
  sendPage(
    response,
    '钱包二维码',
    `${STYLE}<h1>钱包二维码</h1>
    <p>用首页的“扫一扫”扫描；只有一台电脑时，直接点扫描页下方的同名按钮。支付密码：${PAY_PASSWORD}。
    向顾客收款时请选择“${RESTAURANT.Name}”。动态码只能用一次，刷新本页可得新码。</p><main>${figures.join('')}</main>`,
  )
})
