/*
 * Keeps the shown city in `Constant` and stores each choice for the next start. `restoreCity`
 * needs `loadSettings` to have finished, or it finds nothing stored.
 */
import { CityBean } from '../model/CityBean'
import { Constant } from './Constant'
import { getRecord, saveRecord } from './SpStorage'

const defaultCity = () =>
  CityBean.fromJson({
    sm_af_AreaID: import.meta.env.VITE_DEFAULT_CITY_ID,
    sm_af_AreaName: import.meta.env.VITE_DEFAULT_CITY_NAME,
    sm_af_AreaPid: import.meta.env.VITE_DEFAULT_PROVINCE_ID,
    sm_af_ProviceName: import.meta.env.VITE_DEFAULT_PROVINCE_NAME,
  })

/** The city chosen last, or else the default one. */
export function restoreCity() {
  const stored = getRecord('city', CityBean)
  // A stored city without an area id counts as none.
  Constant.cityBean = stored?.sm_af_AreaID === undefined ? defaultCity() : stored
}

export const currentAreaId = () => String(Constant.cityBean?.sm_af_AreaID)

export function chooseCity(city: CityBean) {
  Constant.cityBean = city
  saveRecord('city', CityBean, city)
}
