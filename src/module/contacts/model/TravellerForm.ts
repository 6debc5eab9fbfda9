/*
 * Turns a saved traveller into the flat state that the form edits, and lists the checks for that
 * state. formOf gives every field a value, so missing service fields become empty strings or
 * false, and each certificate becomes a row with its own key.
 */
import { format, parseDate } from '@/common/utils/dates'
import type { Check } from '@/common/utils/form'
import { isCardId, isChinaPhoneLegal } from '@/common/utils/Verification'
import { blankCertificate, ID_CARD, type CertInfo, type CertList } from './certificates'
import type { TheVisitorsInfo } from './TheVisitorsInfo'

/** What the form holds. It always has at least one certificate. */
export type TravellerForm = ReturnType<typeof formOf>

/**
 * Without an argument the form starts as a man with one blank ID card.
 */
export const formOf = (saved: TheVisitorsInfo = { Sex: '1' }) => ({
  name: saved.ui_uc_Name ?? '',
  phone: saved.ui_uc_Phone ?? '',
  surname: saved.EnFirstName ?? '',
  givenName: saved.EnSecondName ?? '',
  certificates: saved.certList?.length ? saved.certList.map(editable) : [blankCertificate(ID_CARD)],
  isMale: saved.Sex === '1',
  birthDate: dayOf(saved.BornDate) ?? '',
  nationId: saved.Nation ?? '',
  nationName: saved.NationName ?? '',
  isSelf: saved.IsSelf === '1',
})

/**
 * The format check applies to ID cards alone; other certificate types only need a number.
 */
export const checksOf = ({ name, phone, birthDate, certificates }: TravellerForm): Check[] => [
  [name, '中文姓名不能为空'],
  [phone, '手机号不能为空'],
  [isChinaPhoneLegal(phone), '手机号格式不正确'],
  [birthDate, '请选择出生日期'],
  ...certificates.flatMap(({ certType, certNo }): Check[] => [
    [certNo, '请填写证件号码'],
    [certType !== ID_CARD.certType || isCardId(certNo), '请填写正确的身份证号码'],
  ]),
]

function editable({ certType = '', certTypeName = '', certNo = '', expireDate = '' }: CertList): CertInfo {
  const blank = blankCertificate({ certType, certTypeName })
  // A readable "2040-05-12 00:00:00" becomes "2040-05-12"; other text keeps its first ten
  // characters.
  return { ...blank, certNo, expireDate: dayOf(expireDate) ?? expireDate.slice(0, 10) }
}

function dayOf(text?: string) {
  const date = parseDate(text)
  return date && format(date)
}
