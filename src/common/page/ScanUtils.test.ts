/*
 * Checks that codes of four wallet forms, one without a scheme, lead to a single push of the
 * wallet page.
 */
import { expect, test, vi } from 'vitest'
import { WalletScanPayPage } from '../navigation/screens'
import { push } from '../navigation/stack'
import { backScan } from './ScanUtils'

// Replaces the exports by mocks, so `push` records its calls and opens nothing.
vi.mock('../navigation/stack')

test.each([
  'https://pay.example/Ridgeway_web/#/FixedPaymentCodePayment?OrganId=7',
  'https://pay.example/Ridgeway_web/#/EnterpriseRedEnvelopePayment?Id=7',
  'https://pay.example/Ridgeway_web/#/EnterpriseRedEnvelopeCodeScanningPayment?Id=7',
  'Ridgeway_web/#/ScanDynamicCollectionCode?Code=7',
])('%s goes to the wallet and nowhere else', (code) => {
  vi.mocked(push).mockClear()
  backScan(code)
  expect(push).toHaveBeenCalledExactlyOnceWith(WalletScanPayPage, { code })
})
