/*
 * Copies what was recognised on a paper into the form, in place. A paper without a number is
 * ignored entirely; otherwise takeHolder stores the number and overwrites only those personal
 * fields that were read.
 */
import type { IdCardInfo, PassportInfo } from '@/common/model/certificates'
import { format, parseDate } from '@/common/utils/dates'
import { blankCertificate, ID_CARD, PASSPORT, type CertType } from './certificates'
import type { TravellerForm } from './TravellerForm'

// What the camera could not read leaves the form as it is.

export function takeIdCard(form: TravellerForm, card: IdCardInfo) {
  if (card.number) takeHolder(form, ID_CARD, card)
}

export function takePassport(form: TravellerForm, passport: PassportInfo) {
  if (!passport.number) return
  takeHolder(form, PASSPORT, passport)
  // "ZHOU,YUANSHAN" is split in two; without a comma the given name is emptied, so no old one
  // stays behind.
  if (passport.latinName) [form.surname = '', form.givenName = ''] = passport.latinName.split(',')
}

function takeHolder(form: TravellerForm, type: CertType, holder: IdCardInfo | PassportInfo) {
  const { number, name, sex } = holder
  const birthDate = parseDate(holder.birthDate)
  const ofThatType = form.certificates.find(({ certType }) => certType === type.certType)
  // A row of the same type wins over this one. A reused row keeps its key and expiry date.
  const unused = form.certificates.find(({ certNo }) => !certNo)
  if (ofThatType) ofThatType.certNo = number
  else if (unused) Object.assign(unused, type, { certNo: number })
  else form.certificates.push({ ...blankCertificate(type), certNo: number })

  if (name) form.name = name
  if (sex) form.isMale = sex.includes('男')
  if (birthDate) form.birthDate = format(birthDate)
}
