import { FlowEnded } from '@/common/navigation/flow'
import { showCommonDialog } from '@/common/widget/MyDialog'
import type { TheVisitorsInfo } from '../model/TheVisitorsInfo'
import { DeleteTheVisitors } from './goHttp'

/** Asks first. The flow goes on only once the traveller is gone. */
export async function deleteTraveller(traveller: TheVisitorsInfo) {
  if (!(await showCommonDialog('是否删除该常用联系人!', { hint: traveller.ui_uc_Name }))) throw new FlowEnded()
  return DeleteTheVisitors(traveller)
}
