import { request } from './request'

/** A city's home as it is served, so that the splash can ask for it before the home's own code has come. */
export const GetAreaCofig = (AreaId: string) =>
  request({ path: 'NopowerApi/GetAreaCofig', body: { AreaId }, toast: 'never', read: ({ data }) => data ?? {} })
