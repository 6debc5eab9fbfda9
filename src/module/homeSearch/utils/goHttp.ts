/*
 * Asks for products by keyword, ten rows to a page, and reads them as `Product`.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { token } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { Product } from '../model/listings'

export const PAGE_SIZE = 10

/**
 * The part of the body that does not depend on the keyword.
 */
const paging = (page: number) => ({ connectAgentId: '', rows: PAGE_SIZE, page })

export const getShoppingList = (page: number, keyword: string) =>
  request({
    path: 'ProductInfo/UpdateContent',
    body: { token: token(), parentID: '', name: keyword, ...paging(page) },
    read: getList(Product),
  })
