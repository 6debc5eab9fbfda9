import { token } from '@/common/http/fields'
import { request, slowQuery } from '@/common/http/request'
import { write } from '@/common/http/write'
import { OrderFoodInfo } from '../model/OrderFoodInfo'

// The food service knows an order by its `out_order_id`.

export const GetOrderDetail = (OrderNumber?: string) =>
  request({
    service: 'food',
    path: 'NoPowerApi/GetOrderDetail',
    body: { OrderNumber, token: token() },
    needsUser: true,
    ...slowQuery(1000),
    read: ({ data }) => OrderFoodInfo.read(data),
  })

export const SubmitToBackKitchen = (OrderNumber?: string) =>
  write({
    service: 'food',
    path: 'NoPowerApi/SubmitToBackKitchen',
    body: { token: token(), OrderNumber },
    needsUser: true,
    loading: '正在提交...',
    toast: 'always',
  })
