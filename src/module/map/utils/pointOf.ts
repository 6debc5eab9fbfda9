import { getDouble } from '@/common/utils/numbers'
import type { Point } from '../model/AMap'

/** None unless both coordinates are above 0: the services write 0 for a place that was never located. */
export function pointOf({ longitude, latitude }: { longitude?: string; latitude?: string }): Point | undefined {
  const point: Point = [getDouble(longitude), getDouble(latitude)]
  return point.every((degrees) => degrees > 0) ? point : undefined
}
