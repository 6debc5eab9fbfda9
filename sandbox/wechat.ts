/*
 * Plays WeChat in a browser frame: it asks the user to agree to a login or a payment, then posts
 * the outcome to the parent window. The cashier page builds its question from the query string,
 * and its button sends the same values to `wechat/confirm`, which issues a login code or marks the
 * charge as paid. A login code is afterwards exchanged for an access token at the oauth2 route.
 */
import { escaped, sendPage } from './kit/html'
import { chargeFor, orderByNumber } from './kit/orders'
import { charges } from './kit/prepay'
import { ok, Refusal, refuse, route, serve, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { READY } from './kit/users'

// WeChat for a browser: the app frames this page and hears its answer by postMessage.

function chargeOf({ call, prepayId, path = '' }: Body) {
  // A payment request names a prepared charge by its `prepayId`. Other calls carry a mini program
  // path such as 'pages/WithinPayOrder/index?OrderID=12', whose query names the order; a missing
  // path becomes '' and is refused as an unknown page.
  if (call === 'sendPaymentRequest') return charges[prepayId] ?? refuse('支付参数有误')
  const [page, query] = path.split('?')
  if (page !== 'pages/WithinPayOrder/index') refuse('页面不存在')
  return chargeFor(orderByNumber(new URLSearchParams(query).get('OrderID')))
}

const codes = state(() => [] as string[])

route('wechat/confirm', ({ body }) => {
  if (body.call === 'auth') {
    codes.unshift(newId())
    return ok({ code: codes[0], state: body.state })
  }
  chargeOf(body).onPaid()
  // Drops the charge once it is paid, so confirming the same `prepayId` again is refused. It
  // follows `onPaid`, so the charge survives if that throws.
  delete charges[body.prepayId]
  return ok({ extMsg: '200' })
})

route('wechat/sns/oauth2/access_token', ({ body }) => {
  if (body.grant_type !== 'authorization_code' || !codes.includes(body.code))
    return { errcode: 40029, errmsg: 'invalid code' }
  // A code works once: it is removed on exchange, and a second try gets error 40029.
  codes.splice(codes.indexOf(body.code), 1)
  return { access_token: `access-${newId()}`, openid: `open-${READY.id}`, unionid: READY.unionId }
})

function question(asked: Body) {
  if (asked.call === 'auth')
    return '<p>翠岭游方 申请使用</p><h1>你的微信身份</h1><button id="agree" onclick="agree()">允许</button>'
  // `chargeOf` refuses unknown charges and pages. The refusal's text becomes the heading, without
  // a pay button, while other errors go on up.
  try {
    const { name, fen } = chargeOf(asked)
    return `<p>${escaped(name)}</p><h1>￥${(fen / 100).toFixed(2)}</h1>
      <button id="agree" onclick="agree()">确认支付</button><button onclick="fail()">模拟支付失败</button>`
  } catch (error) {
    if (error instanceof Refusal) return `<h1>${escaped(error.message)}</h1>`
    throw error
  }
}

const STYLE = `<style>
  body { margin: 12px 20px 0; text-align: center }
  p { margin: 4px 0; overflow: hidden; text-overflow: ellipsis; white-space: nowrap }
  h1 { margin: 0; font-size: 28px }
  small { color: #999 }
  output { display: block; height: 24px; color: #fa5151 }
  button { width: 100%; height: 44px; margin-top: 10px; color: inherit; font: inherit; font-size: 16px; background: #f2f2f2; border: 0; border-radius: 8px }
  #agree { color: #fff; background: #07c160 }
</style>`

/**
 * On success the parent receives `errCode` 0 together with the reply's data. On a refusal nothing
 * is posted: the text appears in `output` and the frame stays open for another try. 'confirm' is
 * relative to the cashier's address, so the two routes must share the same parent path.
 */
const SCRIPT = `<script>
  const asked = Object.fromEntries(new URLSearchParams(location.search))
  const answer = (message) => parent.postMessage(message, location.origin)
  // A mini program always comes back in good order; its message tells how the payment went.
  const fail = () => answer(asked.call === 'openMiniProgram' ? { errCode: 0, extMsg: '{"code":500}' } : { errCode: -1 })
  async function agree() {
    const reply = await (await fetch('confirm', { method: 'POST', body: JSON.stringify(asked) })).json()
    if (reply.resultcode === '200') answer({ errCode: 0, ...reply.data })
    else document.querySelector('output').value = reply.resultcontent
  }
</script>`

serve('wechat/cashier', (_, response, request) => {
  // `request.url` is just a path, which `URL` cannot parse alone; the base fills the gap and is
  // otherwise unused.
  const asked = Object.fromEntries(new URL(request.url!, 'http://sandbox').searchParams)
  sendPage(
    response,
    '微信',
    `${STYLE}${SCRIPT}<small>沙箱模拟，不会真实扣款或授权</small>${question(asked)}
    <button onclick="answer({ errCode: -2 })">取消</button><output></output>`,
  )
})
