/*
 * Answers the mall's browsing requests, from search and product lists to a product's options and
 * variants and the shops. Handlers filter the shared catalogue or farmShops, rename the fields for
 * the answer and hand lists to paged with the request's body. Routes about a single product look
 * it up through named, then take options from groupsOf or variants from skus.
 */
import { ok, paged, refuse, route, type Body } from './kit/route'
import { checkOperator, userIdOf } from './kit/users'
import { groupsOf, products, shopOf, skus, type Product } from './mall/catalogue'
import { findPlaces } from './region/findPlaces'
import { farmShops } from './region/places'
import { leftOf } from './stock'

const inShort = ({ shopId, name, title, price, pictures }: Product) => ({
  shop_id: shopId,
  name,
  title,
  price,
  product_image: pictures.join(','),
})

const description = (product: Product) => `
  <p><b>${product.name}</b>，${product.title}。</p>
  <p>由${shopOf(product).name}从泸州${shopOf(product).county}直接发货，下单后48小时内寄出，全程免运费。</p>
  ${product.pictures.map((address) => `<p><img src="${address}"></p>`).join('')}
  <p>签收时请当面验货，如有破损，请在24小时内联系店铺：${shopOf(product).phone}。</p>`

/**
 * Compares strictly with a string: '4004' finds the umbrella shop's wares, while the number 4004
 * or a missing id finds none.
 */
const productsOf = (shopId: unknown) => products.filter((product) => String(product.shopId) === shopId)

/**
 * The product must belong to the shop that is named with it: the id of another shop's product is
 * refused like an unknown one.
 */
const named = ({ product_id, shop_id }: Body) =>
  productsOf(shop_id).find(({ id }) => String(id) === product_id) ?? refuse('商品不存在或已下架')

route('main/ProductInfo/UpdateContent', ({ body }) => {
  const keyword = String(body.name ?? '').trim()
  const found = products.filter(({ name, title }) => name.includes(keyword) || title.includes(keyword))
  return paged(
    found.map((product) => ({ id: product.id, ...inShort(product) })),
    body,
  )
})

route('main/ShopNoPowerApi/GetProductList', ({ body }) => {
  const found = productsOf(body.shop_id).filter(({ id }) => !body.id || String(id) === body.id)
  return paged(
    found.map((product) => ({ Id: product.id, ...inShort(product), des: description(product) })),
    body,
  )
})

route('main/ShopNoPowerApi/SelectSellStyle', ({ body }) => {
  const rtnDataList = groupsOf(named(body)).map(({ label, children }) => ({
    label,
    children: children.map(({ id, label }) => ({ id, label })),
  }))
  return ok({ rtnDataList })
})

route('main/ShopNoPowerApi/SelectOverZero', ({ body }) => {
  const [product, buyer] = [named(body), userIdOf(body)]
  const own = skus.filter((sku) => sku.product === product)
  return ok(
    own.map(({ id, price, properties }) => ({ id, sell_price: price, properties, store_count: leftOf(id, buyer) })),
  )
})

route('main/ShopIntro/Select', ({ body }) => {
  checkOperator(body)
  // Takes indexes 0, 2, 4 and so on; the ids are then counted afresh, so the row with id 3 carries
  // the product at index 4.
  const chosen = products.filter((_, index) => index % 2 === 0)
  return paged(
    chosen.map((product, index) => ({ id: index + 1, product_id: product.id, ...inShort(product) })),
    body,
  )
})

route('main/ShopInfo/Select', ({ body }) => {
  const found = farmShops
    .filter(({ id }) => String(id) === body.agent_id)
    .map(({ id, name, address, phone, pictures }) => ({
      id,
      name,
      short_des: `<p>${name}是本地经营多年的老店，所售商品均为自产自制，产地直发。</p><p>地址：${address}</p><p>电话：${phone}</p>`,
      shop_icon: pictures[0],
      shopShowImg: pictures.at(-1),
    }))
  return paged(found, body)
})

route('main/ShopInfo/ShopStoreIndexShow', ({ body }) => {
  // shopOf returns the same farmShops object for each product of a shop, so the Set keeps a shop
  // once however many products it has.
  const found = findPlaces([...new Set(products.map(shopOf))], body.key_word, body)
  return paged(
    found.map(({ id, name, pictures, distance }) => ({ id, name, shop_icon: pictures[0], distance })),
    body,
  )
})
