import type { DeliveryAddressInfo } from '@/common/model/DeliveryAddressInfo'
import type { ProvinceCityCountyInfo } from '@/common/model/ProvinceCityCountyInfo'

/** `index` is the area's place on its wheel. */
interface Area {
  code: string
  name: string
  index: number
}

export interface Region {
  province: Area
  city?: Area
  county?: Area
}

export interface AddressForm {
  name: string
  mobilephone: string
  address: string
  isDefault: boolean
  /** As the user has picked it. */
  region?: Region
}

/** As much of a saved address's region as the tree has; none without its province. */
export function findRegion(tree: ProvinceCityCountyInfo[], saved: DeliveryAddressInfo): Region | undefined {
  const province = find(tree, saved.ProviceId)
  const city = find(province?.found.children, saved.CityId)
  const county = find(city?.found.children, saved.CountryId)
  return province && { province: province.area, city: city?.area, county: county?.area }
}

function find<T extends ProvinceCityCountyInfo>(areas: T[] = [], code = '') {
  const index = areas.findIndex(({ sm_af_AreaID }) => sm_af_AreaID === code)
  const found = areas[index]
  return found && { found, area: { code, name: found.sm_af_AreaName ?? '', index } }
}
