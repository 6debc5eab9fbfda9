import { keyed, record, text, type RecordOf } from '@/common/model/record'

/** One certificate of a saved traveller. */
export const CertList = record({
  certNo: keyed('CertNo', text),
  certType: keyed('CertType', text),
  certTypeName: keyed('CertTypeName', text),
  createTime: keyed('CreateTime', text),
  expireDate: keyed('ExpireDate', text),
  id: keyed('Id', text),
  usualUserId: keyed('UsualUserId', text),
})
export type CertList = RecordOf<typeof CertList>

export interface CertType {
  certType: string
  certTypeName: string
}

/** One certificate on the form. */
export interface CertInfo extends CertType {
  certNo: string
  /** yyyy-MM-dd, or "". */
  expireDate: string
  /** Its row's: the type may change. */
  key: symbol
}

// The two types that the app knows by itself; the service names the others.
export const ID_CARD: CertType = { certType: '0', certTypeName: '身份证' }
export const PASSPORT: CertType = { certType: '9', certTypeName: '护照' }

export const blankCertificate = (type: CertType): CertInfo => ({
  ...type,
  certNo: '',
  expireDate: '',
  key: Symbol(),
})
