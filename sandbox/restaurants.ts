/*
 * Answers the requests of the restaurant pages: the list, one restaurant's details, its menu, the
 * specifications of a dish and the dates that can be booked. The requests that name a dish or a
 * date use the same menus and dates that an order is later checked against. One restaurant is
 * treated as unclaimed and gets fewer details and no bookings.
 */
import { claimStateOf } from './claims'
import { menuOf, specificationsOf } from './food/menus'
import { bookableDates } from './food/tables'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { checkOperator, userIdOf } from './kit/users'
import { findPlaces, withCity } from './region/findPlaces'
import { restaurants, type Place } from './region/places'

/** A small shop that has not claimed its listing: no bookings, pictures or deposit. */
const PLAIN = 3011

export const restaurantOf = (id: unknown) =>
  restaurants.find((place) => String(place.id) === String(id)) ?? refuse('商家不存在')

/**
 * Going through `restaurantOf` means an unknown id is refused instead of counting as open for
 * bookings.
 */
export const takesBookings = (id: unknown) => restaurantOf(id).id !== PLAIN

/**
 * The average price follows from the id, so it stays the same between requests: 3001 % 7 is 5,
 * which gives 3000 + 5 × 1050 = 8250.
 */
const described = ({ id, name, address, pictures, latitude, longitude, phone }: Place) => ({
  fd_sf_ID: id,
  fd_sf_ProductName: name,
  fd_sf_Address: address,
  fd_sf_Lat: latitude,
  fd_sf_Lng: longitude,
  fd_sf_Phone: phone,
  fd_sf_AvgPrice: 3000 + (id % 7) * 1050,
  imageList: id === PLAIN ? [] : pictures.map((fd_pi_ImageUrl) => ({ fd_pi_ImageUrl })),
})

route('main/StoreFront/FoodIndexPage', ({ body }) => {
  const found = findPlaces(restaurants, body.keyName, body).map((shop) => ({
    ...described(shop),
    fd_sf_ProviceName: '四川省',
    fd_sf_CityName: shop.city,
    sdistance: shop.distance,
    SortNo: shop.SortNo,
  }))
  // The page is unwrapped because this response holds its rows under `shopList`.
  return ok({ shopList: paged(found, body).data })
})

route('main/StoreFront/StoreInfo', ({ body }) => {
  const place = restaurantOf(body.storeFrontID)
  const known = { ...described(place), IsRenling: claimStateOf(place.id) }
  // Returns before the introduction and the deposit are added, so those keys are absent for the
  // unclaimed restaurant.
  if (place.id === PLAIN) return ok(known)
  const fd_sf_Introduce = `${place.name}开在${withCity(place).address}，二十年只做地道川南味。食材每日清晨采买，现点现做。<p><img src="${place.pictures[1]}"></p><p>一楼大厅临街靠窗，二楼设观景包间，可容十六人。营业时间 11:00–23:59。</p>`
  return ok({ ...known, fd_sf_BookFee: 50, fd_sf_Introduce })
})

route('main/NoPowerApi/GetOrganCustomConfig', ({ body }) =>
  ok([{ Id: 1, ConfigId: 1, Name: '预约按钮', Value: takesBookings(body.OrganId) ? '显示' : '隐藏' }]),
)

route('main/StoreFront/StoreSellFood', ({ body }) => paged(menuOf(body.frontID).dishes, body))

route('main/StoreFront/StoreSellFoodFilter', ({ body }) =>
  ok([...new Set(menuOf(body.frontID).dishes.map((dish) => dish.FoodTypeName))]),
)

/**
 * `productId` must be a string to match. The groups and the rows come from the same
 * specifications, and the `Id` of a row is what an order form sends back.
 */
const specificationsAsked = ({ storeId, productId }: Body) =>
  specificationsOf(menuOf(storeId).dishes.find(({ Id }) => String(Id) === productId) ?? refuse('菜品不存在'))

route('main/StoreFront/SelectSellStyle', ({ body }) => ok(specificationsAsked(body).groups))

route('main/StoreFront/SelectOverZero', ({ body }) => ok(specificationsAsked(body).rows))

route('main/StoreFront/BookPage', ({ body }) => {
  checkOperator(body)
  const newDataTimeList = bookableDates(restaurantOf(body.storeFrontID).id, userIdOf(body))
  // Both lists keep the same order, so an index into the dates also finds its meals. The `u`
  // chosen here returns as `use_date` in the order form.
  return ok({ choseDateList: newDataTimeList.map(({ u }) => u), newDataTimeList })
})
