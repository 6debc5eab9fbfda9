import { getList, getObject } from '@/common/http/BaseHttpRep'
import { token, userId } from '@/common/http/fields'
import type { Body } from '@/common/http/HttpUtil'
import { request, slowQuery } from '@/common/http/request'
import { CHECK_THE_RECORDS, write } from '@/common/http/write'
import { toast } from '@/common/utils/toast'
import { MerchantInfoSjgl, MerchantListItem } from '@/module/home'
import { DocumentInfo, DynamicInfo, OrderPayInfo, PayReq2, WailletDetailInfo } from '../model/payments'
import { WalletItem } from '../model/WalletItem'

const asHolder = ({ Token }: MerchantInfoSjgl) => ({ Token, isCommunity: true })

/**
 * Trades the app's login for the wallet's. It is refused to a user without an enterprise account, which is told, as is
 * a long wait, only where a tap needs the answer.
 */
export const ZPWTokenLogin = ({ isAwaited = true } = {}) =>
  request({
    service: 'saas',
    path: 'Api/ZPWTokenLogin',
    body: { token: token(), ZPWToken: token(), Token: '' },
    ...(isAwaited && slowQuery(1000)),
    onRefused: () => !isAwaited,
    read({ data }) {
      const login = MerchantInfoSjgl.read(data)
      return login?.Token ? login : undefined
    },
  })

const queryWallets = (body: Body, isAwaited = true) =>
  request({
    service: 'wallet',
    path: 'Api/QueryStaffWallet',
    body,
    ...(isAwaited && slowQuery(1000)),
    read: getList(WalletItem),
  })

export const QueryStaffWallet = (login: MerchantInfoSjgl, { isAwaited = true } = {}) =>
  queryWallets(asHolder(login), isAwaited)

/** The wallets of a customer whose code was scanned. */
export const QueryStaffWallet2 = (ManagerId?: string, Token?: string) => queryWallets({ ManagerId, Token })

export const GetPayMoneyParam = (login: MerchantInfoSjgl, loading?: string) =>
  request({
    service: 'wallet',
    path: 'payApi/GetPayMoneyParam',
    body: asHolder(login),
    loading,
    read: getObject(DynamicInfo),
  })

export const GetMyDocument = (login: MerchantInfoSjgl, loading?: string) =>
  request({
    service: 'saas',
    path: 'Api/GetMyDocument',
    body: asHolder(login),
    loading,
    read: getObject(DocumentInfo),
  })

/** Refused until the code has been paid. */
export const CheckOrderPay = ({ Token }: MerchantInfoSjgl, OrderId: string) =>
  request({
    service: 'wallet',
    path: 'PayApi/CheckOrderPay',
    body: { Token, OrderId, isCommunity: true },
    toast: 'never',
    read: getObject(OrderPayInfo),
  })

export const STATEMENT_PAGE = 10

export const QueryOrderPage = (login: MerchantInfoSjgl, days: { BeginTime: string; EndTime: string }, page: number) =>
  request({
    service: 'wallet',
    path: 'Api/QueryOrderPage',
    body: { ...asHolder(login), ...days, OrganId: '', DesOrganId: '', PageIndex: page, PageSize: STATEMENT_PAGE },
    refused: [],
    read: getList(WailletDetailInfo),
  })

export const GetZPWUserOrganList = () =>
  request({
    service: 'saas',
    path: 'NoPowerApi/GetZPWUserOrganList',
    body: { token: token(), UserId: userId() },
    ...slowQuery(1000),
    read: getList(MerchantListItem),
  })

/** `PayAmount` is whole fen, `PassWord` the pay password's digest. */
export type Payment = { PayAmount: number } & Partial<
  Record<'Token' | 'DesOrganId' | 'WalletId' | 'PassWord' | 'TempPassWord' | 'TempOrderId' | 'ManagerId', string>
>

export function OnlinePayMoney(payment: Payment) {
  const { Token, DesOrganId, WalletId, PayAmount } = payment
  const { PassWord = '', TempPassWord = '', TempOrderId = '', ManagerId = '' } = payment
  return write({
    service: 'wallet',
    path: 'PayApi/OnlinePayMoney',
    body: { Token, DesOrganId, WalletId, PassWord, TempPassWord, PayAmount, TempOrderId, ManagerId },
    loading: '提交中...',
    toast: 'always',
    unknown: CHECK_THE_RECORDS,
    read() {
      // The service's own words take its place, if there are any.
      toast('支付成功')
      return true
    },
  })
}

/** Moves no money yet: that happens in WeChat, with the parameters that this answers. */
export function CreateWeChatPay(payment: Payment, ProductName: string | undefined, OpenId: string) {
  const { Token, DesOrganId, TempOrderId = '', PayAmount } = payment
  return request({
    service: 'wallet',
    path: 'PayApi/CreateWeChatPay',
    body: { Token, DesOrganId, TempOrderId, ProductName, PayAmount, ManagerId: '', OpenId, ShopOrderCode: TempOrderId },
    loading: '',
    read: getObject(PayReq2),
  })
}
