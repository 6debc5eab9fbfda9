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

serve('wallet/codes', (_, response) => {
  const customer = managerOf(FRIEND.id)
  const figures = Object.entries({
    [`${RESTAURANT.Name}的固定收款码`]: STICKER,
    [`${RESTAURANT.Name}的动态收款码（36.5元）`]: billCode(3650),
    [`顾客${FRIEND.name}的固定付款码`]: fixedPaymentCode(customer),
    [`顾客${FRIEND.name}的动态付款码`]: dynamicPaymentCode(customer),
  }).map(([name, code]) => `<figure><figcaption>${name}</figcaption>${encodeQR(code, 'svg', { ecc: 'low' })}</figure>`)
  sendPage(
    response,
    '钱包二维码',
    `${STYLE}<h1>钱包二维码</h1>
    <p>用首页的“扫一扫”扫描；只有一台电脑时，可用手机拍下再对准摄像头。支付密码：${PAY_PASSWORD}。
    向顾客收款时请选择“${RESTAURANT.Name}”。动态码只能用一次，刷新本页可得新码。</p><main>${figures.join('')}</main>`,
  )
})
