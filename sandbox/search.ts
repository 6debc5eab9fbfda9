import { paged, route } from './kit/route'
import { goods, tours } from './region/places'

const matches = (keyword: unknown, ...texts: string[]) =>
  texts.some((text) => text.includes(String(keyword ?? '').trim()))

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
