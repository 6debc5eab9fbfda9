import { Constant } from '../constant/Constant'

export const token = () => Constant.userInfo?.token ?? ''

export const userId = () => Constant.userInfo?.smUiID ?? ''

/** Closes the body of requests to services that know two kinds of token. */
export const tokens = () => ({ token: token(), Token: '' })

/** Keys that a service wants to see, although nothing is asked of them. */
export const blank = (...keys: string[]) => Object.fromEntries(keys.map((key) => [key, '']))

/** The position, as the main API takes it; nothing while it is not known. */
export function coordinates() {
  const { longitude, latitude } = Constant.myLocation ?? {}
  return longitude && latitude ? { longitude, latitude } : {}
}

/** The position, as the merchants' own services take it; nothing while it is not known. */
export function lngLat() {
  const { longitude: Lng, latitude: Lat } = Constant.myLocation ?? {}
  return Lng && Lat ? { Lng, Lat } : {}
}

/** The operator login that many requests of the main API carry. */
export const operator = () => ({
  loginUserID: import.meta.env.VITE_OPERATOR_ID as string,
  loginUserPass: import.meta.env.VITE_OPERATOR_PASSWORD as string,
  operateUserID: '',
  operateUserName: '',
  pcName: '',
})
