/**
 * Hands out the wallet's pages as loaders, imported on first use.
 */
export const EnterpriseWallet2Page = () => import('./page/EnterpriseWallet2Page.vue')
export const WalletScanPayPage = () => import('./page/WalletScanPayPage.vue')
