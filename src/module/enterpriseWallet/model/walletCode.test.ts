/*
 * Pins down which scanned texts count as wallet codes and how codes are written and their payees
 * shown. Reading is checked against whole links, with the expected object or undefined for a text
 * that can't be paid.
 */
import { expect, test } from 'vitest'
import { payeeOf, readWalletCode, writeWalletCode } from './walletCode'

const at = (route: string) => `https://any.example/Ridgeway_web/#/${route}`
const bill = (price: string) => at(`ScanDynamicCollectionCode?TempOrderId=5&DesOrganId=7&price=${price}&OrganIdName=店`)
const sticker = (query: string) => at(`EnterpriseRedEnvelopeCodeScanningPayment?${query}`)

// A value ends at the next `&`, so "a+b%3D=" keeps its equals signs, and of two `ManagerId` the
// first counts. Prices fail in different ways: "1.005" and "1e3" break the pattern, "0.00" is no
// positive amount, and twenty nines exceed the safe integers.
test.each([
  [at('FixedPaymentCodePayment?ManagerId=9&price=x'), { kind: 'fixedPayment', ManagerId: '9' }],
  [
    at('EnterpriseRedEnvelopePayment?TempOrderId=5&ManagerId=9&TempPassWord=a+b%3D=&ManagerId=8'),
    { kind: 'dynamicPayment', TempOrderId: '5', ManagerId: '9', TempPassWord: 'a+b%3D=' },
  ],
  [
    sticker('OrganIdName=%E5%BA%97&DesOrganId=7'),
    { kind: 'fixedCollection', DesOrganId: '7', OrganIdName: '%E5%BA%97' },
  ],
  [sticker('DesOrganId=7&OrganIdName='), { kind: 'fixedCollection', DesOrganId: '7', OrganIdName: '' }],
  [bill('0.29'), { kind: 'dynamicCollection', TempOrderId: '5', DesOrganId: '7', price: '0.29', OrganIdName: '店' }],
  [`${bill('1')}&from=${at('FixedPaymentCodePayment?ManagerId=9')}`, { kind: 'fixedPayment', ManagerId: '9' }],
  [at('Elsewhere?ManagerId=9'), undefined],
  [at('FixedPaymentCodePayment?ManagerId='), undefined],
  [at('EnterpriseRedEnvelopePayment?ManagerId=9&TempOrderId=5'), undefined],
  [sticker('DesOrganId=7'), undefined],
  ...['', '.', '0', '0.00', '-5', '1.005', '1e3', '五', '9'.repeat(20)].map((price) => [bill(price), undefined]),
] as [string, object | undefined][])('reads %s', (text, code) => expect(readWalletCode(text)).toEqual(code))

test('a code is written in its fixed order, unescaped, and not at all with a value missing', () => {
  // The password is given last but written first: the order comes from `KEYS`, not from the
  // object.
  expect(writeWalletCode({ kind: 'dynamicPayment', TempOrderId: '5', ManagerId: '9', TempPassWord: 'a+b=' })).toBe(
    'Ridgeway_web/#/EnterpriseRedEnvelopePayment?TempPassWord=a+b=&ManagerId=9&TempOrderId=5',
  )
  // Without the check for completeness this would become a code with "ManagerId=undefined".
  expect(writeWalletCode({ kind: 'fixedPayment' })).toBeUndefined()
})

// "%鲜" is no valid escape, so decoding throws and the name is shown as it came.
test.each([
  ['%E5%BA%97', '店'],
  ['100%鲜', '100%鲜'],
])('the payee %s is shown as %s', (OrganIdName, shown) =>
  expect(payeeOf({ kind: 'fixedCollection', OrganIdName })).toBe(shown),
)
