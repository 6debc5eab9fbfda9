import { Constant } from '@/common/constant/Constant'
import { getList } from '@/common/http/BaseHttpRep'
import { token } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { Product, Tour } from '../model/listings'

export const PAGE_SIZE = 10

const paging = (page: number) => ({ connectAgentId: '', rows: PAGE_SIZE, page })

function position() {
  const { longitude, latitude } = Constant.myLocation ?? {}
  return longitude && latitude ? { longitude, latitude } : {}
}

export const getTravelProductList2 = (page: number, keyword: string) =>
  request({
    path: 'TourWebPage/SearchInfo',
    body: { token: token(), keycode: keyword, ...paging(page), ...position() },
    read: getList(Tour),
  })

export const getShoppingList = (page: number, keyword: string) =>
  request({
    path: 'ProductInfo/UpdateContent',
    body: { token: token(), parentID: '', name: keyword, ...paging(page) },
    read: getList(Product),
  })
