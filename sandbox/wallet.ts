/*
 * Serves the staff wallets: login to the merchant service, balances, statements, and payments by
 * wallet or WeChat. `ZPWTokenLogin` swaps an app user's token for a merchant session, and the
 * wallet and payment routes then read the manager from `sessionOf`. `orderFor` checks the payee,
 * the amount and any dynamic code before money moves. Once paid, the code's entry in `tempOrders`
 * carries `PayAmount`, which `CheckOrderPay` reports.
 */
import { later } from './kit/otherSide'
import { prepay } from './kit/prepay'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { sessionOf, signIn } from './kit/saas'
import { READY, userOf } from './kit/users'
import { aPayment, debit, holderOf, managerOf, organById, organsOf, payments, wallets } from './wallet/books'
import { issue, payShownCode, tempOrders, unpaidOrder } from './wallet/codes'
import './wallet/codesPage'

route('saas/Api/ZPWTokenLogin', ({ body }) => {
  const { profile } = userOf({ token: body.ZPWToken })
  const managerId = managerOf(profile.sm_ui_ID)
  const organs = organsOf(managerId)
  // The session gets a test that accepts just the organisations this manager is on the staff of.
  const Token = signIn(managerId, (organId) => organs.some(({ Id }) => Id === organId))
  // A manager on nobody's staff still logs in; `first` is then undefined, and so are the
  // organisation fields of the reply.
  const [first] = organs
  return ok({
    Token,
    NickName: profile.sm_ui_Name,
    OrganId: first?.Id,
    OrganName: first?.Name,
    SysType: first?.SysType,
  })
})

route('saas/Api/GetMyDocument', ({ body }) => {
  const { managerId } = sessionOf(body)
  const { profile } = holderOf(managerId)
  return ok({ Id: managerId, UserName: profile.sm_ui_UserCode, Name: profile.sm_ui_Name })
})

route('saas/NoPowerApi/GetZPWUserOrganList', ({ body }) =>
  ok(organsOf(managerOf(userOf(body).profile.sm_ui_ID)).map(({ Id, Name, SysType }) => ({ Id, Name, SysType }))),
)

route('wallet/Api/QueryStaffWallet', ({ body }) => {
  const { managerId } = sessionOf(body)
  return ok(wallets.filter(({ ManagerId }) => ManagerId === (body.ManagerId ?? managerId)))
})

route('wallet/Api/QueryOrderPage', ({ body }) => {
  const { managerId } = sessionOf(body)
  // Pads a one-digit day, so '2030-05-7' becomes '2030-05-07'. Without this the text comparison
  // below would put the 7th after the 10th.
  const [first, last] = [body.BeginTime, body.EndTime].map((day) => day.replace(/-(\d)$/, '-0$1'))
  // The last day counts in full because its time is cut off before comparing; '2030-05-07
  // 08:00:00' is still within a range ending on 2030-05-07.
  const isAsked = (time: string) => time >= first && time.slice(0, 10) <= last
  return paged(
    payments.filter(({ ManagerId, CreateTime }) => ManagerId === managerId && isAsked(CreateTime)),
    body,
  )
})

route('wallet/payApi/GetPayMoneyParam', ({ body }) => ok(issue({ ManagerId: sessionOf(body).managerId })))

route('wallet/PayApi/CheckOrderPay', ({ body }) => {
  const { managerId } = sessionOf(body)
  const order = tempOrders.find(({ TempOrderId, ManagerId }) => TempOrderId === body.OrderId && ManagerId === managerId)
  if (order?.PayAmount !== undefined) return ok({ PayAmount: order.PayAmount })
  // A till reads the ready account's code. Those of others are left for a second browser to scan.
  if (order && managerId === managerOf(READY.id)) later(() => payShownCode(order.TempOrderId, 1250), 5)
  // Also the reply when the payment has just been scheduled above, so the caller has to ask again
  // to learn the amount.
  return refuse('订单未支付')
})

/** The dynamic code that a payment names, if it does. */
function orderFor({ TempOrderId, PayAmount, DesOrganId }: Body) {
  // Called for its refusal of an unknown payee; the result is not needed.
  organById(DesOrganId)
  if (!Number.isSafeInteger(PayAmount) || PayAmount <= 0) refuse('支付金额有误')
  const order = TempOrderId ? unpaidOrder(TempOrderId) : undefined
  // A holder's code has no price and accepts whatever amount is entered. A bill of 3650 fen
  // refuses anything but 3650.
  if (order?.price && order.price !== PayAmount) refuse('支付金额与订单不符')
  return order
}

route('wallet/PayApi/OnlinePayMoney', ({ body }) => {
  const { managerId, organId } = sessionOf(body)
  // With `ManagerId` in the body, the session belongs to the collecting side and the named manager
  // pays, so the session's organisation must be the payee. Without it, the session's own manager
  // pays.
  if (body.ManagerId && organId !== body.DesOrganId) refuse('无权为该商户收款')
  const payer = body.ManagerId || managerId
  const order = orderFor(body)
  const wallet =
    wallets.find(({ Id, ManagerId }) => Id === body.WalletId && ManagerId === payer) ?? refuse('钱包不存在')
  if (body.TempPassWord) {
    // A code's password replaces the payment password, but just for the code's own holder. When no
    // code is named, `order` is undefined and the comparison with `payer` already fails.
    if (order?.ManagerId !== payer || order?.TempPassWord !== body.TempPassWord) refuse('付款码无效')
  } else if (body.PassWord !== (holderOf(payer).payPassword || refuse('请先设置支付密码'))) refuse('支付密码错误')

  // Goes before the code is marked as paid, because `debit` throws when the balance is too low and
  // the code must then stay payable.
  debit(wallet, body.DesOrganId, body.PayAmount)
  if (order) order.PayAmount = body.PayAmount
  return ok(null, '支付成功')
})

route('wallet/PayApi/CreateWeChatPay', ({ body }) => {
  const ManagerId = sessionOf(body).managerId
  if (!body.OpenId) refuse('缺少OpenId')
  orderFor(body)
  const { Id: OrganId, Name: OrganName } = organById(body.DesOrganId)
  function onPaid() {
    // The code is looked up again at the moment of payment, since it may have been paid after this
    // charge was made. In that case `orderFor` refuses before anything is recorded.
    const order = orderFor(body)
    if (order) order.PayAmount = body.PayAmount
    payments.unshift(aPayment({ ManagerId, OrganId, OrganName }, OrganId, body.PayAmount))
  }
  const { appId, prepayid, signType, nonceStr, timeStamp, paySign } = prepay({
    name: OrganName,
    fen: body.PayAmount,
    onPaid,
  })
  return ok({
    AppId: appId,
    Package: prepayid,
    SignType: signType,
    NonceStr: nonceStr,
    TimeStamp: timeStamp,
    PaySign: paySign,
  })
})
