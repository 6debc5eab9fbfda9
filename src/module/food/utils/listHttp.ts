/*
 * Fetches restaurants page by page for two kinds of list, which share one request and differ in
 * the filter merged into its body.
 */
import { coordinates, token } from '@/common/http/fields'
import { request } from '@/common/http/request'
import type { Json } from '@/common/utils/json'
import { MerchantListInfo } from '../model/MerchantListInfo'

export const PAGE_SIZE = 10

/** One page of restaurants, nearest first. Each kind of list has its own `filter`. */
const findRestaurants = (page: number, filter: Json) =>
  request({
    path: 'StoreFront/FoodIndexPage',
    body: { ...filter, rows: PAGE_SIZE, page, token: token(), ...coordinates() },
    // A reply that cannot be read counts as an empty page.
    read: ({ data }) => MerchantListInfo.read(data)?.shopList ?? [],
  })

const NO_FILTER = { distance: '200', FoodType: 0, eatType: '', eatMans: '', fd_sf_City: '' }

/**
 * These coordinates give way to what coordinates() returns under the same names, as it is spread
 * after the filter.
 */
export const getFoodIndexPage = (page: number, keyName: string) =>
  findRestaurants(page, { longitude: '', latitude: '', keyName, ...NO_FILTER })

export const searchRestaurants = (page: number, keyName: string) =>
  findRestaurants(page, { connectAgentId: '', keyName })
