import { currentAreaId } from '../constant/city'
import { headStart } from './headStart'
import { request } from './request'

const GetAreaCofig = (AreaId: string) =>
  request({ path: 'NopowerApi/GetAreaCofig', body: { AreaId }, toast: 'never', read: ({ data }) => data ?? {} })

/** The current city's home as it is served. The splash asks for it before the home's own code has come. */
export const servedHome = headStart(() => GetAreaCofig(currentAreaId()))
