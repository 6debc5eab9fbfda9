import { Constant } from '../constant/Constant'
import { ignore } from '../utils/async'
import { settled } from '../utils/idle'
import { token, userId } from './fields'
import { request } from './request'

/** Notes that a listing was looked at, found by a search when there is a keyword. It lets the listing itself go first. */
export function AddBrowseTrack(shopId: string, keyword = '') {
  const KeyWord = keyword || (Constant.cityBean?.sm_af_AreaName ?? '')
  const data = { UserId: userId(), OperType: keyword ? '1' : '0', ShopId: shopId, KeyWord }
  const body = { token: token(), data }
  const track = () => request({ path: 'UserLocus/Insert', body, needsUser: true, toast: 'never' })
  settled().then(track).catch(ignore)
}
