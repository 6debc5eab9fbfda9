/*
 * Serves the country list from storage while it is fresh, and otherwise asks the service and
 * stores what comes. Rows without an id or a name are dropped from both sources.
 */
import { getString, saveString } from '../constant/SpStorage'
import { CountryInfo } from '../model/CountryInfo'
import { decodeJson, encodeJson } from '../utils/json'
import { present } from '../utils/text'
import { getList } from './BaseHttpRep'
import { token } from './fields'
import { orNone } from './outcome'
import { request } from './request'

const WEEK = 7 * 24 * 3600_000

const isWhole = (country: CountryInfo) => present(country.sm_af_AreaID) && present(country.sm_af_AreaName)

const askForNations = () =>
  request({
    path: import.meta.env.VITE_NATION_PATH,
    body: { areaPid: import.meta.env.VITE_NATION_PID, include: '0', token: token() },
    toast: 'never',
    read: getList(CountryInfo),
  })

/** The countries, kept for a week; an older list still serves while the service gives none. */
export async function getNations(): Promise<CountryInfo[] | undefined> {
  const kept = CountryInfo.fromJsonList(decodeJson(getString('nation'))).filter(isWhole)
  // A list saved 6 days ago is returned with nothing sent; at exactly 7 days it is asked for
  // again.
  if (kept.length && Date.now() - Number(getString('nationSaveTime')) < WEEK) return kept

  const fresh = (await orNone(askForNations(), 'quietly'))?.filter(isWhole)
  // An empty answer never replaces a kept list. With neither, the caller gets undefined or an
  // empty list.
  if (!fresh?.length) return kept.length ? kept : fresh
  saveString('nation', encodeJson(fresh.map(CountryInfo.toJson)))
  saveString('nationSaveTime', String(Date.now()))
  return fresh
}
