import { ok, paged, route, type Body } from './kit/route'
import { cities } from './region/areas'
import { goods, hotels, metresBetween, restaurants, tours, type Place } from './region/places'

const PINNED = [2003, 3001]

const matches = (keyword: unknown, ...texts: string[]) =>
  texts.some((text) => text.includes(String(keyword ?? '').trim()))

/** The places whose name holds the keyword: pinned ones first, then the nearest. */
function find(places: Place[], keyword: unknown, { latitude, longitude }: Body) {
  const user = Number(latitude) && Number(longitude) && { latitude: Number(latitude), longitude: Number(longitude) }
  return places
    .filter(({ name }) => matches(keyword, name))
    .map((place) => {
      const city = cities.find(({ id }) => id === place.cityId)!.name
      const distance = user ? metresBetween(user, place) : undefined
      const SortNo = PINNED.includes(place.id) ? 1 : undefined
      return { ...place, city, address: place.address.replace(city, ''), distance, SortNo }
    })
    .sort((a, b) => (b.SortNo ?? 0) - (a.SortNo ?? 0) || (a.distance ?? 0) - (b.distance ?? 0))
}

route('main/HotelWebPage/Search', ({ body }) => {
  const found = find(hotels, body.ht_ht_HotelName, body).map((hotel) => ({
    ht_ht_hotelID: hotel.id,
    ht_ht_HotelName: hotel.name,
    ht_ht_ProviceName: '四川省',
    ht_ht_CityName: hotel.city,
    ht_ht_HotelAddress: hotel.address,
    ht_ht_ImageUrl: [{ SubArray: hotel.pictures.map((ht_hi_ImageURL) => ({ ht_hi_ImageURL })) }],
    distance: hotel.distance,
    SortNo: hotel.SortNo,
  }))
  return ok({ dataArray: paged(found, body).data })
})

route('main/StoreFront/FoodIndexPage', ({ body }) => {
  const found = find(restaurants, body.keyName, body).map((shop) => ({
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
