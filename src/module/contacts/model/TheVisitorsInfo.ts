import { keyed, list, record, texts, type RecordOf } from '@/common/model/record'
import { CertList, ID_CARD } from './certificates'

/** A saved traveller. `EnFirstName` is the surname; `Sex` "1" is a man, `IsSelf` "1" the user in person. */
export const TheVisitorsInfo = record({
  ...texts('Row', 'ui_uc_ID', 'ui_uc_UserInfoID', 'ui_uc_Name', 'ui_uc_Phone', 'ui_uc_CertNo', 'ui_uc_CreateTime'),
  ...texts('ui_uc_Remark', 'EnFirstName', 'EnSecondName', 'Sex', 'BornDate', 'Nation', 'NationName', 'IsSelf'),
  certList: keyed('CertList', list(CertList)),
})
export type TheVisitorsInfo = RecordOf<typeof TheVisitorsInfo>

/** The service keeps it among the certificates; `ui_uc_CertNo` is mostly empty. */
export const idCardNumber = ({ certList, ui_uc_CertNo }: TheVisitorsInfo) =>
  certList?.find(({ certType }) => certType === ID_CARD.certType)?.certNo ?? ui_uc_CertNo
