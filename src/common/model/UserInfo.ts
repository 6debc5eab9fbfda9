/*
 * Declares the user, with the service's underscored keys renamed on reading and restored on
 * writing. After all fields are read, an empty or absent phone number is replaced by the user
 * code, which `toJson` then writes as the phone.
 */
import { keyed, record, text, texts, type RecordOf } from './record'

export const UserInfo = record(
  {
    token: text,
    smUiID: keyed('sm_ui_ID', text),
    smUiUserCode: keyed('sm_ui_UserCode', text),
    smUiName: keyed('sm_ui_Name', text),
    /** "1" is 男, anything else 女. */
    smUiSex: keyed('sm_ui_Sex', text),
    smUiHeadImage: keyed('sm_ui_HeadImage', text),
    smUiPhone: keyed('sm_ui_Phone', text),
    smUiCertNo: keyed('sm_ui_CertNo', text),
    smUiFactName: keyed('sm_ui_FactName', text),
    certImageFront: keyed('cert_image_front', text),
    certImageBack: keyed('cert_image_back', text),
    passRealCert: keyed('pass_real_cert', text),
    ...texts('proxyInfoName', 'openEwallet', 'openId'),
  },
  (user) => (user.smUiPhone ||= user.smUiUserCode),
)
export type UserInfo = RecordOf<typeof UserInfo>
