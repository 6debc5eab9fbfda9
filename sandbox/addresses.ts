/*
 * Stores delivery addresses and serves their listing, adding, changing and deleting. Each request
 * works on the caller's own addresses, which `addressesOf` picks by `user_id`. Adding and changing
 * share `save`, which makes its checks before it writes; region names are not stored but looked up
 * from the codes at listing.
 */
import { ok, paged, refuse, route, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { checkOperator, READY, userOf } from './kit/users'
import { provinces, type Area } from './region/areas'

/** `AddressInfo` holds the codes of province, city and county. */
export const addresses = state((): Body[] =>
  [
    ['8001', '林小满', READY.phone, '23_272_27201', '江阳中路18号翠岭小区2栋1单元502号', '646000'],
    ['8002', '陈知行', '13900139000', '23_269_26904', '人民南路四段27号', ''],
  ].map(([id, name, mobilephone, AddressInfo, address, postalcode], index) => {
    return { id, user_id: READY.id, name, mobilephone, address, postalcode, AddressInfo, defaults: index ? 0 : 1 }
  }),
)

/**
 * Walks down the tree one code at a time: for '23_272_27201' it finds 23 among the provinces, 272
 * among that one's children and 27201 among those. An unknown code leaves its own name and the
 * names below it undefined.
 */
function regionOf(AddressInfo = '') {
  const [ProviceId, CityId, CountryId] = AddressInfo.split('_')
  const find = (areas: Area[] = [], code?: string) => areas.find(({ id }) => String(id) === code)
  const province = find(provinces, ProviceId)
  const city = find(province?.children, CityId)
  const county = find(city?.children, CountryId)
  return { ProviceId, CityId, CountryId, ProviceName: province?.name, CityName: city?.name, CountryName: county?.name }
}

function addressesOf(body: Body) {
  const { sm_ui_ID } = userOf(body).profile
  return addresses.filter(({ user_id }) => user_id === sm_ui_ID)
}

const named = (body: Body, id: string) => addressesOf(body).find((it) => it.id === id) ?? refuse('该收货地址不存在')

/** A user's first address becomes the default one by itself. */
function save(body: Body, saved: Body) {
  checkOperator(body)
  const { user_id, name, mobilephone, address, postalcode, AddressInfo } = body.data ?? {}
  // When `defaults` is 0 or missing, the count decides: 1 if the user has no address yet, else 0.
  const defaults = body.data?.defaults || Number(!addressesOf(body).length)
  if (user_id !== userOf(body).profile.sm_ui_ID) refuse('只能保存本人的收货地址')
  if (!name?.trim() || !address?.trim()) refuse('收货人和详细地址不能为空')
  if (!/^1\d{10}$/.test(mobilephone)) refuse('手机号码不正确')
  if (!regionOf(AddressInfo).ProviceName) refuse('所在地区不正确')
  // Runs after the checks, so a refused save leaves the old default alone. An address being
  // updated is reset here too and gets its 1 back in the next step.
  if (defaults === 1) for (const other of addressesOf(body)) other.defaults = 0
  return Object.assign(saved, { user_id, name, mobilephone, address, postalcode, AddressInfo, defaults })
}

route('main/Receiving/Select', ({ body }) => {
  // The filter comes as text, '1' or '0'; without it all of the user's addresses are kept.
  const found = addressesOf(body).filter(({ defaults }) => !body.defaults || String(defaults) === body.defaults)
  const rows = found.map((address, index) => ({ Row: index + 1, ...address, ...regionOf(address.AddressInfo) }))
  return paged(rows, body)
})

route('main/Receiving/Insert', ({ body }) => {
  // `save` finishes before the push, so a new address is not counted when it looks for earlier
  // ones.
  addresses.push(save(body, { id: newId() }))
  return ok(null, '添加成功')
})

route('main/Receiving/Update', ({ body }) => {
  save(body, named(body, body.data?.id))
  return ok(null, '修改成功')
})

route('main/Receiving/Delete', ({ body }) => {
  // The key is `Id` here, but `id` in the update above.
  addresses.splice(addresses.indexOf(named(body, body.data?.Id)), 1)
  return ok(null, '删除成功')
})
