import { ok, paged, route } from './kit/route'
import { findPlaces } from './region/findPlaces'
import { goods, restaurants, tours } from './region/places'

const matches = (keyword: unknown, ...texts: string[]) =>
  texts.some((text) => text.includes(String(keyword ?? '').trim()))

route('main/StoreFront/FoodIndexPage', ({ body }) => {
  const found = findPlaces(restaurants, body.keyName, body).map((shop) => ({
    fd_sf_ID: shop.id,
    fd_sf_ProductName: shop.name,
    fd_sf_ProviceName: '四川省',
    fd_sf_CityName: shop.city,
    fd_sf_Address: shop.address,
    imageList: shop.pictures.map((fd_pi_ImageUrl) => ({ fd_pi_ImageUrl })),
    sdistance: shop.distance,
    SortNo: shop.SortNo,
  }))
  return ok({ shopList: paged(found, body).data })
})

route('main/TourWebPage/SearchInfo', ({ body }) => {
  const found = tours
    .filter(({ title }) => matches(body.keycode, title))
    .map((tour) => ({
      ta_tg_ID: tour.id,
      ta_tg_TradeID: tour.agencyId,
      ta_tg_TradeName: tour.agencyName,
      ta_tg_Title: tour.title,
      ta_tg_ShowImage: tour.pictures.join(','),
    }))
  return paged(found, body)
})

route('main/ProductInfo/UpdateContent', ({ body }) => {
  const found = goods
    .filter(({ name, title }) => matches(body.name, name, title))
    .map(({ shopId, pictures, ...product }) => ({ ...product, shop_id: shopId, product_image: pictures.join(',') }))
  return paged(found, body)
})
