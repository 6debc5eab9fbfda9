import { showCommonDialog } from '@/common/widget/MyDialog'
import type { TheVisitorsInfo } from '../model/TheVisitorsInfo'
import { DeleteTheVisitors } from './goHttp'

/** Asks first; answers true when the traveller is gone. */
export const deleteTraveller = async (traveller: TheVisitorsInfo) =>
  (await showCommonDialog('是否删除该常用联系人!', { hint: traveller.ui_uc_Name }))
    ? DeleteTheVisitors(traveller)
    : undefined
