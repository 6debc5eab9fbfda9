import { Constant } from '../constant/Constant'
import { ignore } from '../utils/async'
import { token, userId } from './fields'
import { request } from './request'

/** Notes that a listing was looked at, found by a search when there is a keyword. Nobody waits for it. */
export function AddBrowseTrack(shopId: string, keyword = '') {
  const KeyWord = keyword || (Constant.cityBean?.sm_af_AreaName ?? '')
  request({
    path: 'UserLocus/Insert',
    body: { token: token(), data: { UserId: userId(), OperType: keyword ? '1' : '0', ShopId: shopId, KeyWord } },
    needsUser: true,
    toast: 'never',
  }).catch(ignore)
}
