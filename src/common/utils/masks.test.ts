/*
 * Checks both masks around their shortest maskable length: seven characters stay whole, while
 * eight already lose one, the 4 for a phone and the 5 for a certificate.
 */
import { expect, test } from 'vitest'
import { maskCertNo, maskPhone } from './masks'

test.each([
  [undefined, '', ''],
  ['1234567', '1234567', '1234567'],
  ['12345678', '123***5678', '1234*678'],
  ['13800138000', '138***8000', '1380****000'],
  ['510502199003071236', '510***1236', '5105***********236'],
])('%s shows as the phone %s and the certificate %s', (number, phone, certificate) => {
  expect([maskPhone(number), maskCertNo(number)]).toEqual([phone, certificate])
})
