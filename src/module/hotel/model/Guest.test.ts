/*
 * Checks how a row of the order form stays tied to the saved traveller it was filled from. The tie
 * holds while the name, and the number if one was saved, are unchanged; corrections and the return
 * of removed rows depend on it.
 */
import { TheVisitorsInfo } from '@/module/contacts'
import { expect, test } from 'vitest'
import { guestOf, resized, rowOf, travellerIn, upToDate, type Guest } from './Guest'

const traveller = (ui_uc_ID: string, ui_uc_Name: string, ui_uc_CertNo = '', ui_uc_Phone = '139') =>
  TheVisitorsInfo.fromJson({ ui_uc_ID, ui_uc_Name, ui_uc_CertNo, ui_uc_Phone })
const saved = (id: string, name: string, certNo?: string) => guestOf(traveller(id, name, certNo))

test('a traveller is in a row until someone else is typed over them', () => {
  const lin = saved('1', '林小满', '510502199305210828')
  // Saved without a number, so typing one adds to the traveller and does not replace them.
  const nameless = saved('2', '陈知行')
  expect(travellerIn(lin)?.phone).toBe('139')
  expect(travellerIn({ ...nameless, certNo: '510104199111083518' })?.phone).toBe('139')
  for (const other of [
    { ...lin, name: '张三' },
    { ...lin, certNo: '11010519491231002X' },
    { ...nameless, name: '张三' },
  ]) {
    expect(travellerIn(other)).toBeUndefined()
    // With the tie gone, name and number are compared, and one of them differs.
    expect(rowOf([other], lin)).toBe(-1)
  }
})

test('a guest follows what is corrected in their record, but not once someone else is typed over them', () => {
  // The first record changes in name, number and phone, the second in phone alone.
  const corrected = [traveller('1', '林晓满', '11010519491231002X', '138'), traveller('2', '陈知行', '', '138')]
  // Found by id, since neither name nor number matches any more.
  expect(upToDate(saved('1', '林小满', '510502199305210828'), corrected)).toEqual(guestOf(corrected[0]!))
  const typed = { ...saved('2', '陈知行'), certNo: '510104199111083518' }
  // The record still has no number, so the typed one is kept.
  expect(upToDate(typed, corrected)).toEqual({ ...guestOf(corrected[1]!), certNo: typed.certNo })
  const other = { ...saved('1', '林小满'), name: '张三' }
  // The very same object comes back, not a copy.
  expect(upToDate(other, corrected)).toBe(other)
})

test('who comes back with a room is the same guest, unless they have another room by now', () => {
  const [lin, chen] = [saved('1', '林小满'), saved('2', '陈知行')]
  const typed = { name: '张三', certNo: '11010519491231002X' }
  // One is recognised by id, the other, who was never saved, by name and number.
  for (const second of [chen, typed]) {
    const before: Guest[] = []
    expect(resized([lin, second], 1, before)).toEqual([lin])
    // Shrinking to one row put both guests in `before`, and the second returns from there.
    expect(resized([lin], 2, before)).toEqual([lin, second])
    // The second guest now sits in the first row, so bringing them back would list them twice; a
    // blank row is added instead.
    expect(resized([{ ...second }], 2, before)).toEqual([second, { name: '', certNo: '' }])
  }
})
