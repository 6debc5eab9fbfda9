/*
 * Supplies the list of cities, from storage when a usable one is kept there and from the service
 * otherwise.
 */
import { getRecord, saveRecord } from '@/common/constant/SpStorage'
import { CityOrHot } from '../model/CityOrHot'
import { getCityOrHot } from './goHttp'

/**
 * One group with a non-empty `Children` is enough; empty groups alone are not worth keeping.
 */
const hasCities = (all?: CityOrHot): all is CityOrHot => Boolean(all?.data?.some(({ Children }) => Children?.length))

/** The first list that has cities is kept for good. */
export async function getCity(): Promise<CityOrHot | undefined> {
  const kept = getRecord('allCity', CityOrHot)
  if (kept && hasCities(kept)) return kept

  const fresh = await getCityOrHot()
  if (hasCities(fresh)) saveRecord('allCity', CityOrHot, fresh)
  return fresh
}
