/*
 * Loads the coupons that a listing offers and the unused ones that the user holds, and takes an
 * offer for the user. Both lists request a single page of 100 rows.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { token, userId } from '@/common/http/fields'
import { lookUp } from '@/common/http/lookUp'
import { request } from '@/common/http/request'
import { write } from '@/common/http/write'
import { DiscountInfo } from '../model/DiscountInfo'
import { DiscountUserInfo } from '../model/DiscountUserInfo'

export const getDiscountList = (TradeId: string) =>
  request({
    path: 'DiscountInfo/Select',
    body: {
      token: token(),
      TradeId,
      page: '1',
      rows: '100',
      Id: '',
      Name: '',
      DiscountType: '',
      UseRange: '',
      IsOpen: '1',
      CreateTimeFrom: '',
      CreateTimeTo: '',
      IsPublic: 1,
      ExpireType: 1,
    },
    read: getList(DiscountInfo),
  })

/** The user's unused coupons of one listing. */
export const SearchUserDiscount = (tradeId: string) =>
  request({
    path: 'DiscountInfo/SearchUserDiscount',
    body: { token: token(), page: 1, rows: 100, userId: userId(), tradeId, isUse: '0', useState: 0 },
    read: getList(DiscountUserInfo),
  })

/**
 * Only the offer's Id is sent; listingId serves the lookup afterwards.
 */
export const UserGetDiscount = (listingId: string, { Id = '' }: DiscountInfo) =>
  write({
    path: 'DiscountInfo/UserGetDiscount',
    body: { token: token(), DiscountId: Id },
    needsUser: true,
    loading: '正在领取...',
    toast: 'always',
    // Searches the user's coupons of this listing for one whose DiscountId equals the offer's Id.
    // Comparing its own Id would not do, as that names the held coupon.
    fate: () =>
      lookUp(
        () => SearchUserDiscount(listingId),
        (held) => held.some(({ DiscountId }) => DiscountId === Id),
      ),
  })
