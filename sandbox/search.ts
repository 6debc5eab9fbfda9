/*
 * Searches goods by name or title. A missing or blank keyword becomes the empty string, which
 * every text includes, so all goods are returned.
 */
import { paged, route } from './kit/route'
import { goods } from './region/places'

const matches = (keyword: unknown, ...texts: string[]) =>
  texts.some((text) => text.includes(String(keyword ?? '').trim()))

route('main/ProductInfo/UpdateContent', ({ body }) => {
  const found = goods
    .filter(({ name, title }) => matches(body.name, name, title))
    .map(({ shopId, pictures, ...product }) => ({ ...product, shop_id: shopId, product_image: pictures.join(',') }))
  return paged(found, body)
})
