/*
 * Puts the wallet's requests to the `saas` and `wallet` services. `walletLogin` trades the app's
 * token for a wallet login, which the caller passes on to the queries and payments that belong
 * together. Codes, wallets and statements are plain queries, whereas `OnlinePayMoney` goes through
 * `write`, as it moves money. For a payment in WeChat, `CreateWeChatPay` only fetches the
 * parameters.
 */
import { getList, getObject } from '@/common/http/BaseHttpRep'
import { token, userId } from '@/common/http/fields'
import { request, slowQuery, type Request } from '@/common/http/request'
import { sharedLogin, type FurtherLogin } from '@/common/http/sharedLogin'
import { CHECK_THE_RECORDS, write } from '@/common/http/write'
import type { Json } from '@/common/utils/json'
import { toast } from '@/common/utils/toast'
import { MerchantInfoSjgl, MerchantListItem } from '@/module/home'
import { DocumentInfo, DynamicInfo, OrderPayInfo, PayReq2, WailletDetailInfo } from '../model/payments'
import { WalletItem } from '../model/WalletItem'

/** Whether a tap needs the answer: only then a long wait is told, and why there is none. */
interface Manner extends Pick<Request<unknown>, 'toast'> {
  /**
   * Left out, it is true unless `toast` is "never", so a silent login goes without the notice of a
   * long wait too.
   */
  isAwaited?: boolean
}

/** Trades the app's login for the wallet's, which is refused to a user without an enterprise account. */
const ZPWTokenLogin = ({ toast, isAwaited = toast !== 'never' }: Manner = {}) =>
  request({
    service: 'saas',
    path: 'Api/ZPWTokenLogin',
    body: { token: token(), ZPWToken: token(), Token: '' },
    ...(isAwaited && slowQuery(1000)),
    toast,
    onRefused: () => !isAwaited,
    read({ data }) {
      const login = MerchantInfoSjgl.read(data)
      // A reply without a token is no login, so callers need only test for undefined.
      return login?.Token ? login : undefined
    },
  })

/**
 * Each call makes a separate login. Requests of one payment should share the result instead of
 * calling this again.
 */
export const walletLogin = () => sharedLogin(ZPWTokenLogin)
export type WalletLogin = ReturnType<typeof walletLogin>

/**
 * The body decides whose wallets are meant: `isCommunity` asks for the user's own, `ManagerId` for
 * a scanned customer's.
 */
const queryWallets = (login: FurtherLogin, body: Json, isAwaited = true) =>
  request({
    service: 'wallet',
    path: 'Api/QueryStaffWallet',
    body,
    login,
    ...(isAwaited && slowQuery(1000)),
    read: getList(WalletItem),
  })

export const QueryStaffWallet = (login: FurtherLogin, { isAwaited = true } = {}) =>
  queryWallets(login, { isCommunity: true }, isAwaited)

/** The wallets of a customer whose code was scanned. */
export const QueryStaffWallet2 = (login: FurtherLogin, ManagerId?: string) => queryWallets(login, { ManagerId })

/**
 * The three values become one dynamic code. Its `TempOrderId` is also what `CheckOrderPay` later
 * asks about, so a caller must keep it along with the code.
 */
export const GetPayMoneyParam = (login: FurtherLogin, loading?: string) =>
  request({
    service: 'wallet',
    path: 'payApi/GetPayMoneyParam',
    body: { isCommunity: true },
    login,
    loading,
    read: getObject(DynamicInfo),
  })

export const GetMyDocument = (login: FurtherLogin, loading?: string) =>
  request({
    service: 'saas',
    path: 'Api/GetMyDocument',
    body: { isCommunity: true },
    login,
    loading,
    read: getObject(DocumentInfo),
  })

/** Refused until the code has been paid. */
export const CheckOrderPay = (login: FurtherLogin, OrderId: string) =>
  request({
    service: 'wallet',
    path: 'PayApi/CheckOrderPay',
    body: { OrderId, isCommunity: true },
    login,
    toast: 'never',
    read: getObject(OrderPayInfo),
  })

export const STATEMENT_PAGE = 10

/**
 * A refusal reads as an empty page. `days` comes from `daysOf`, for instance "2024-02-1" to
 * "2024-02-29".
 */
export const QueryOrderPage = (login: FurtherLogin, days: { BeginTime: string; EndTime: string }, page: number) =>
  request({
    service: 'wallet',
    path: 'Api/QueryOrderPage',
    body: { isCommunity: true, ...days, OrganId: '', DesOrganId: '', PageIndex: page, PageSize: STATEMENT_PAGE },
    login,
    refused: [],
    read: getList(WailletDetailInfo),
  })

/**
 * Takes no login: the app user's token and id go in the body. So it can be asked before an
 * organisation has been chosen, as `collectFromCustomer` does.
 */
export const GetZPWUserOrganList = () =>
  request({
    service: 'saas',
    path: 'NoPowerApi/GetZPWUserOrganList',
    body: { token: token(), UserId: userId() },
    ...slowQuery(1000),
    read: getList(MerchantListItem),
  })

/** `PayAmount` is whole fen, `PassWord` the pay password's digest. */
export type Payment = { login: FurtherLogin; PayAmount: number } & Partial<
  Record<'DesOrganId' | 'WalletId' | 'PassWord' | 'TempPassWord' | 'TempOrderId' | 'ManagerId', string>
>

export function OnlinePayMoney(payment: Payment) {
  const { login, DesOrganId, WalletId, PayAmount } = payment
  // Which of these a payment has depends on the code. A printed collection code, for example, has
  // neither an order nor a `ManagerId`; such gaps are sent as empty strings.
  const { PassWord = '', TempPassWord = '', TempOrderId = '', ManagerId = '' } = payment
  return write({
    service: 'wallet',
    path: 'PayApi/OnlinePayMoney',
    body: { DesOrganId, WalletId, PassWord, TempPassWord, PayAmount, TempOrderId, ManagerId },
    login,
    loading: '提交中...',
    toast: 'always',
    unknown: CHECK_THE_RECORDS,
    // Doesn't look at the data: a reply that gets this far counts as paid, and the true tells the
    // caller so.
    read() {
      // The service's own words take its place, if there are any.
      toast('支付成功')
      return true
    },
  })
}

/** Moves no money yet: that happens in WeChat, with the parameters that this answers. */
export function CreateWeChatPay(payment: Payment, ProductName: string | undefined, OpenId: string) {
  // Wallet and password play no part here and are not sent. The order's id goes out twice, also as
  // `ShopOrderCode`, and is empty both times for a printed code, which has no order.
  const { login, DesOrganId, TempOrderId = '', PayAmount } = payment
  return request({
    service: 'wallet',
    path: 'PayApi/CreateWeChatPay',
    body: { DesOrganId, TempOrderId, ProductName, PayAmount, ManagerId: '', OpenId, ShopOrderCode: TempOrderId },
    login,
    loading: '',
    read: getObject(PayReq2),
  })
}
