import type { OrderDetailList, OrderInfo } from '@/common/model/OrderInfo'

/** A guest whose ID card has been read, and whose face is still to be seen. */
export interface Arrival {
  orderInfo: OrderInfo
  roomLine: OrderDetailList
  /** A photo in memory, or the address of the picture stored with the account. */
  frontImage: File | string
  backImage: File | string
  /** The portrait cut out of the card, as Base64. */
  idCardPhoto: string
  idNumber: string
  holderName: string
  contactPhone: string
}

const spelt = (number = '') => number.trim().toUpperCase()

/** The card of any room's guest will do. */
export const isGuestOf = ({ OrderDetailList = [] }: OrderInfo, idNumber: string) =>
  Boolean(spelt(idNumber)) && OrderDetailList.some(({ CertNo }) => spelt(CertNo) === spelt(idNumber))
