/*
 * Handles the user's rewards: totals, single earnings, coupons, referred people, payment
 * parameters and the promoter. Most functions only read through request. EnterExtender is the one
 * that goes through write, and it relies on getExtender to find out how an unclear attempt ended.
 */
import { getList, getObject, getText } from '@/common/http/BaseHttpRep'
import { token, userId } from '@/common/http/fields'
import { lookUp } from '@/common/http/lookUp'
import { request, type Request } from '@/common/http/request'
import { write } from '@/common/http/write'
import { PayReq } from '@/common/model/PayReq'
import { DiscountUserInfo } from '@/module/coupon'
import { EarningsInfo, GeneralizeInfo, MoneyInfo } from '../model/rewards'

export const getMaKeMoney = () =>
  request({
    path: 'UserPot/SelectUserFeeAndOld',
    body: { token: token(), userId: userId() },
    read: getObject(MoneyInfo),
  })

/**
 * The values for operType in MaKeMoneyList. Without as const they would be plain numbers, which
 * its type 0 | 1 doesn't accept.
 */
export const Earned = { asMerchant: 0, asPromoter: 1 } as const

/**
 * A refusal counts as an empty list, so the caller can't tell it from a user without earnings.
 */
export const MaKeMoneyList = (page: number, rows: number, operType: 0 | 1) =>
  request({
    path: 'OrderIncomeDetail/SelectIncomeInfo',
    body: { token: token(), userId: userId(), operType, page, rows },
    refused: [],
    read: getList(EarningsInfo),
  })

/**
 * The rows are what couponFace and couponBalance take. couponBalance subtracts just the rows it is
 * given, so a balance over all used coupons needs all their pages.
 */
export const SearchUserDiscount = (isUse: '0' | '1', page: number, rows: number) =>
  request({
    path: 'DiscountInfo/SearchUserDiscount',
    body: { token: token(), userId: userId(), isUse, page, rows },
    read: getList(DiscountUserInfo),
  })

/** Moves no money yet: that happens in WeChat, with the parameters that this answers. */
export const MakePotChargeParam = (totalFee: number) =>
  request({
    path: 'userpot/MakePotChargeParam',
    body: { token: token(), payType: '8', totalFee },
    needsUser: true,
    loading: '',
    read: getObject(PayReq),
  })

/**
 * The user goes in as sm_ii_UserID here, not as userId like in the other lists.
 */
export const QuerySpread = (page: number, rows: number) =>
  request({
    path: 'IntroduceInfo/QuerySpread',
    body: {
      token: token(),
      SpreadType: '-1',
      sm_ii_ID: '',
      createFrom: '',
      createTo: '',
      sm_ii_UserID: userId(),
      page,
      rows,
    },
    read: getList(GeneralizeInfo),
  })

/** The id of the user's promoter, "" while there is none. */
export const getExtender = (ask: Pick<Request<string>, 'loading' | 'toast'> = { loading: '' }) =>
  request({
    path: 'userinfo/getExtender',
    body: { token: token(), userId: userId() },
    ...ask,
    // Only a text that is exactly "0" becomes empty; "10" keeps its zero. This lets goMyPromoter
    // and EnterExtender test the id for being truthy.
    read: (reply) => (getText(reply) ?? '').replace(/^0$/, ''),
  })

/**
 * The options given to getExtender replace its default as a whole, so the lookup goes without the
 * loading setting and shows no toast of its own. Boolean accepts any id that isn't empty.
 */
export const EnterExtender = (extenderId: string) =>
  write({
    path: 'userinfo/EnterExtender',
    body: { token: token(), extenderId },
    delay: 500,
    toast: 'always',
    // Who has one already can't enter another: sent again, it would be refused.
    fate: () => lookUp(() => getExtender({ toast: 'never' }), Boolean),
  })
