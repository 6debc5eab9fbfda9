/** A text that holds one of these is a wallet code; the first that it holds tells its kind. */
export const WALLET_ROUTES = {
  fixedPayment: 'Ridgeway_web/#/FixedPaymentCodePayment',
  dynamicPayment: 'Ridgeway_web/#/EnterpriseRedEnvelopePayment',
  fixedCollection: 'Ridgeway_web/#/EnterpriseRedEnvelopeCodeScanningPayment',
  dynamicCollection: 'Ridgeway_web/#/ScanDynamicCollectionCode',
}

export type WalletCodeKind = keyof typeof WALLET_ROUTES

export const walletCodeKind = (text: string) =>
  (Object.keys(WALLET_ROUTES) as WalletCodeKind[]).find((kind) => text.includes(WALLET_ROUTES[kind]))
