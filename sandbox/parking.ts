/*
 * Lists car parks and keeps the cars that users bind to them. Binding, listing and unbinding share
 * one list, `boundCars`, which is changed in place.
 */
import { ok, paged, refuse, route, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { dateTime } from './kit/time'
import { READY, userOf } from './kit/users'
import { carParks, showIndex } from './property/places'

const aCar = (TradeId: string, CardNo: string, UserId = READY.id) => ({
  Id: newId(),
  TradeId,
  UserId,
  CardNo,
  CreateTime: dateTime(),
})

/** The newest first. The ready account has two cars at the nearest car park, and a firm's fleet at the next. */
const boundCars = state(() => [
  aCar('9501', '川E6L218'),
  aCar('9501', '川ED08316'),
  ...Array.from({ length: 17 }, (_, index) => aCar('9502', `川EF${3101 + index * 37}`)),
])

function carsOf(body: Body) {
  const { sm_ui_ID } = userOf(body).profile
  return boundCars.filter(({ UserId }) => UserId === sm_ui_ID)
}

// The free spaces follow from the id, so they stay the same between calls: id 10 gives 370 % 180 =
// 10. A park without a phone gives null.
route('parking/NoPowerApi/ShowIndex', ({ body }) =>
  showIndex(carParks, body, ({ id, phone }) => ({ Phone: phone, SurplusPackCount: phone ? (id * 37) % 180 : null })),
)

route('main/Api/UserCarList', ({ body }) =>
  paged(
    carsOf(body).filter(({ TradeId }) => TradeId === body.TradeId),
    body,
  ),
)

route('main/Api/UserBindCar', ({ body }) => {
  const { sm_ui_ID } = userOf(body).profile
  if (!/^.{7,8}$/.test(body.CarNo)) refuse('车牌号格式不正确')
  // Looks at the cars of all users, so a plate can be bound once per car park, but again at
  // another.
  if (boundCars.some(({ TradeId, CardNo }) => TradeId === body.TradeId && CardNo === body.CarNo)) refuse('该车辆已绑定')
  boundCars.unshift(aCar(body.TradeId, body.CarNo, sm_ui_ID))
  return ok(null, '绑定成功')
})

route('main/Api/UserUnBindCar', ({ body }) => {
  // Searches the user's own cars only; another user's binding counts as not found.
  const car = carsOf(body).find(({ Id }) => Id === body.Id) ?? refuse('绑定记录不存在')
  boundCars.splice(boundCars.indexOf(car), 1)
  return ok(null, '解绑成功')
})
