/*
 * Reads settings as pairs of id and value, and derives from them whether booking is offered.
 */
import { record, texts, type RecordOf } from '@/common/model/record'

export const FoodConfigInfo = record(texts('ConfigId', 'Value'))

/**
 * False without settings, or without one whose id is '1'.
 */
export const offersBooking = (settings: RecordOf<typeof FoodConfigInfo>[] = []) =>
  settings.find(({ ConfigId }) => ConfigId === '1')?.Value === '显示'
