/*
 * Posts a list request to a service and reads the reply's data as records of the given model, with
 * both tokens spread last so that they win over equal keys in the body.
 */
import type { Model } from '../model/record'
import { getList } from './BaseHttpRep'
import { lngLat, tokens } from './fields'
import { request, type Request } from './request'

export const PAGE_SIZE = 15

export const pageOf = (PageIndex: number) => ({ PageIndex, PageSize: PAGE_SIZE })

/** How the property and parking services are asked for any list. */
export const askForList = <T>(
  model: Model<T>,
  { body, ...ask }: Pick<Request<T[]>, 'service' | 'path'> & { body: object },
) => request({ ...ask, body: { ...body, ...tokens() }, read: getList(model) })

/**
 * This path takes page and rows, where pageOf gives PageIndex and PageSize.
 */
export function searchPlaces<T>(service: 'property' | 'parking', model: Model<T>, Name: string, page: number) {
  return askForList(model, {
    service,
    path: 'NoPowerApi/ShowIndex',
    body: { ...lngLat(), Name, page, rows: PAGE_SIZE },
  })
}
