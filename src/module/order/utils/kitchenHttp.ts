/*
 * Reads an order's dishes from the food service and changes them: adding, taking back and sending
 * to the kitchen. The changes share one helper, which adds the token and marks the orders as
 * changed. Sending to the kitchen relies on reading the order again to tell whether it worked.
 */
import { token } from '@/common/http/fields'
import { lookUp, type Fate } from '@/common/http/lookUp'
import { request } from '@/common/http/request'
import { write } from '@/common/http/write'
import type { Json } from '@/common/utils/json'
import { OrderFoodInfo } from '../model/OrderFoodInfo'

// The food service knows an order by its `out_order_id`.

export const GetOrderDetail = (OrderNumber?: string) =>
  request({
    service: 'food',
    path: 'NoPowerApi/GetOrderDetail',
    body: { OrderNumber, token: token() },
    needsUser: true,
    read: ({ data }) => OrderFoodInfo.read(data),
  })

/**
 * `fate` may be left out, as it is when portions are taken back.
 */
const change = (action: string, body: Json, fate?: () => Promise<Fate>) =>
  write({
    service: 'food',
    path: `NoPowerApi/${action}`,
    body: { token: token(), ...body },
    needsUser: true,
    loading: '正在提交...',
    toast: 'always',
    changes: 'orders',
    fate,
  })

export const AddOrderStoreFrontProduct = (
  OrderNumber: string,
  SFPJson: { Id?: string; Number: number }[],
  fate: () => Promise<Fate>,
) => change('AddOrderStoreFrontProduct', { OrderNumber, SFPJson }, fate)

/** Takes portions off the order that have not gone to the kitchen yet. */
export const DeleteOrderStoreFrontProduct = (OrganId: string | undefined, Ids: (string | undefined)[]) =>
  change('DeleteOrderStoreFrontProduct', { OrganId, Ids })

/**
 * Took effect once no dish is left waiting: with two in `listUnToBackKitchen` it has not, with an
 * empty list it has.
 */
export const SubmitToBackKitchen = (OrderNumber?: string) =>
  change('SubmitToBackKitchen', { OrderNumber }, () =>
    lookUp(
      () => GetOrderDetail(OrderNumber),
      ({ listUnToBackKitchen }) => !listUnToBackKitchen.length,
    ),
  )
