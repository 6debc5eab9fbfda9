import { getList, type BaseHttpRep } from '@/common/http/BaseHttpRep'
import { token, userId } from '@/common/http/fields'
import { lookUp, type Fate } from '@/common/http/lookUp'
import { orNone, outcomeOf } from '@/common/http/outcome'
import { request } from '@/common/http/request'
import { write } from '@/common/http/write'
import { inBackground } from '@/common/navigation/flow'
import { withLoading } from '@/common/navigation/loading'
import { ignore } from '@/common/utils/async'
import { getInt } from '@/common/utils/numbers'
import { ref, watch } from 'vue'
import { CartInfo } from '../model/CartInfo'

/** How many lines the user's cart has. Every badge shows this one number. */
export const cartCount = ref(0)

watch(userId, () => {
  cartCount.value = 0
  getShopCarNumber()
})

/** Asks for the count; the badges follow. Without an answer they stay as they are. */
export function getShopCarNumber() {
  const UserId = userId()
  inBackground(() =>
    request({
      path: 'ShopCar/Select',
      body: { UserId, rows: 1, page: 1 },
      needsUser: true,
      toast: 'never',
      onRefused: (reply) => Boolean(reply.totalRows) && takeCount(UserId, reply),
      read: (reply) => takeCount(UserId, reply),
    }),
  ).catch(ignore)
}

function takeCount(ofUser: string, { totalRows }: BaseHttpRep) {
  const isCurrent = ofUser === userId()
  if (isCurrent) cartCount.value = getInt(totalRows)
  return isCurrent
}

export function ShopCarSelect() {
  const UserId = userId()
  return request({
    path: 'ShopCar/Select',
    body: { UserId, rows: 1000, page: 1 },
    needsUser: true,
    read: (reply): CartInfo[] => (takeCount(UserId, reply) ? getList(CartInfo)(reply) : []),
  })
}

const loading = '正在提交数据...'

const change = (path: string, data: unknown, fate?: () => Promise<Fate>) =>
  write({ path, body: { token: token(), data }, needsUser: true, loading, toast: 'always', changes: 'cart', fate })

export async function ShopCarInsert(skuId: string | undefined, quantity: number) {
  const piecesIn = (cart: CartInfo[]) => getInt(cart.find(({ ProductKuId }) => ProductKuId === skuId)?.Number)
  // Only a look at the cart, before and after, can tell whether goods without a reply would stand in it twice.
  const before = await withLoading(loading, () => orNone(ShopCarSelect(), 'quietly'))
  const isIn = before && (() => lookUp(ShopCarSelect, (now) => piecesIn(now) > piecesIn(before)))
  const outcome = await outcomeOf(change('ShopCar/Insert', { ProductKuId: skuId, Number: String(quantity) }, isIn))
  if (outcome !== 'refused') getShopCarNumber()
}

/** An id too long for a number travels as text: rounded, it would be another line's. */
export const ShopCarDelete = (lines: CartInfo[]) =>
  change(
    'ShopCar/Delete',
    lines.map(({ Id }) => (Number.isSafeInteger(Number(Id)) ? Number(Id) : Id)),
  )
