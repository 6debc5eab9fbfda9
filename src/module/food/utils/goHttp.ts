/*
 * Declares the requests behind a restaurant's details, settings, specifications and booking page.
 * Each joins a path and a body with the reader that turns the reply into a model.
 */
import { getList, getObject } from '@/common/http/BaseHttpRep'
import { operator, token, tokens } from '@/common/http/fields'
import { request, slowQuery } from '@/common/http/request'
import type { Model } from '@/common/model/record'
import { FoodConfigInfo } from '../model/FoodConfigInfo'
import { FoodOrderType } from '../model/FoodOrderType'
import { MerchantInfo } from '../model/MerchantInfo'
import { FoodSpecificationInfo, FoodSperificationCount } from '../model/specifications'

export const getMerchantDetails = (storeFrontID: string) =>
  request({ path: 'StoreFront/StoreInfo', body: { storeFrontID, token: token() }, read: getObject(MerchantInfo) })

/**
 * The empty list given for a refusal makes offersBooking false, and nothing is shown to the user.
 */
export const GetOrganCustomConfig = (OrganId: string) =>
  request({
    path: 'NoPowerApi/GetOrganCustomConfig',
    body: { OrganId, ...tokens() },
    toast: 'never',
    refused: [],
    read: getList(FoodConfigInfo),
  })

/**
 * The first call fixes path and model, the second takes the ids. The token is thus read at each
 * request, not once when the module loads.
 */
const aboutDish =
  <T>(path: string, model: Model<T>) =>
  (storeId: string, productId?: string) =>
    request({ path, body: { token: token(), productId, storeId }, ...slowQuery(0), read: getList(model) })

export const SelectSellStyle = aboutDish('StoreFront/SelectSellStyle', FoodSpecificationInfo)

export const SelectOverZero = aboutDish('StoreFront/SelectOverZero', FoodSperificationCount)

export const StoreFrontBookPage = (storeFrontID?: string) =>
  request({
    path: 'StoreFront/BookPage',
    body: { ...operator(), storeFrontID, token: token() },
    read: getObject(FoodOrderType),
  })
