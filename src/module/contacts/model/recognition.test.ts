/*
 * Checks how a recognised ID card or passport is merged into a form that already holds data. Each
 * test builds a form with aForm, feeds made-up captions through the real readers and then looks at
 * the form, which the take functions change in place.
 */
import { readIdCard, readPassport } from '@/common/model/certificates'
import { expect, test } from 'vitest'
import { takeIdCard, takePassport } from './recognition'
import { formOf } from './TravellerForm'

/**
 * Wraps each text the way the readers expect it: { 生日: '20010902' } becomes { 生日: { words:
 * '20010902' } }.
 */
const read = (paper: Record<string, string>) =>
  Object.fromEntries(Object.entries(paper).map(([caption, words]) => [caption, { words }]))

const aForm = (certType = '0', certNo = '') =>
  formOf({
    ui_uc_Name: '周远山',
    EnFirstName: 'ZHOU',
    EnSecondName: 'YUANSHAN',
    Sex: '1',
    BornDate: '1990/3/7 0:00:00',
    certList: [{ certType, certNo, expireDate: '2040-05-12 00:00:00' }],
  })

// In the third case no row is free, so one is added without an expiry, hence the trailing space in
// "0 new ".
test.each([
  ['replaces the number of the ID card', aForm('0', 'old'), ['0 new 2040-05-12']],
  ['takes over a certificate without a number', aForm('9', ''), ['0 new 2040-05-12']],
  ['joins a passport that has one', aForm('9', 'E1'), ['9 E1 2040-05-12', '0 new ']],
])('a recognised ID card %s', (_, form, certificates) => {
  takeIdCard(form, readIdCard(read({ 公民身份号码: 'new' })))
  expect(form.certificates.map((it) => `${it.certType} ${it.certNo} ${it.expireDate}`)).toEqual(certificates)
})

test('either paper gives the birth date', () => {
  const [byCard, byPassport] = [aForm(), aForm()]
  takeIdCard(byCard, readIdCard(read({ 公民身份号码: 'new', 出生: '20010902' })))
  takePassport(byPassport, readPassport(read({ 护照号码: 'E1', 生日: '20010902' })))
  expect([byCard, byPassport].map(({ birthDate }) => birthDate)).toEqual(['2001-09-02', '2001-09-02'])
})

test('what could not be read stays as it was', () => {
  const form = aForm()
  // Name and sex were read, but without a number the whole card is ignored.
  takeIdCard(form, readIdCard(read({ 姓名: '别人', 性别: '女' })))
  // Without the rows' keys.
  expect(JSON.stringify(form)).toBe(JSON.stringify(aForm()))

  // With a number the passport is taken, yet its unreadable birth date and missing names change
  // nothing.
  takePassport(form, readPassport(read({ 护照号码: 'E1', 生日: '19??' })))
  expect(form).toMatchObject({ name: '周远山', isMale: true, birthDate: '1990-03-07', surname: 'ZHOU' })
})

test('a Latin name without a comma is all surname', () => {
  const form = aForm()
  takePassport(form, readPassport(read({ 护照号码: 'E1', 姓名拼音: 'LI NA', 性别: '女/F' })))
  expect(form).toMatchObject({ surname: 'LI NA', givenName: '', isMale: false })
})
