/*
 * Finds hotels by id and tells the special ones apart by id range: 2010 to 2014, both included,
 * are homestays.
 */
import { refuse } from '../kit/route'
import { hotels, type Place } from '../region/places'

/** Just signed up: no pictures, texts, rooms or position yet. */
export const BARE = 2017

export const isHomestay = ({ id }: Place) => id >= 2010 && id <= 2014

/**
 * Takes a number or a text, since both sides are compared as text.
 */
export const hotelOf = (id: unknown) =>
  hotels.find((hotel) => String(hotel.id) === String(id)) ?? refuse('酒店不存在或已下架')

/**
 * The first picture is the outside view; all others are joined with commas into one entry.
 */
export function imagesOf({ id, pictures: [front, ...inside] }: Place) {
  const group = (ht_hi_ImageTypeName: string, ht_hi_ImageURL = '') => ({
    ht_hi_ImageTypeName,
    SubArray: [{ ht_hi_ImageURL }],
  })
  return id === BARE ? undefined : [group('外观', front), group('客房与餐饮', inside.join(','))]
}
