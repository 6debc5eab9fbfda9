import type { TheVisitorsInfo } from '@/module/contacts'

/** The certificate that a passenger travels with: the ID card, or else the first one. */
export const getCode = ({ certList = [] }: TheVisitorsInfo) =>
  certList.find(({ certType }) => certType === '0') ?? certList[0] ?? { certNo: '', certType: '', certTypeName: '' }
