/*
 * Scans a code and sends it to the wallet page, the web page opener or a dialog that shows its
 * text.
 */
import { walletCodeKind } from '../model/walletRoutes'
import { WalletScanPayPage } from '../navigation/screens'
import { push } from '../navigation/stack'
import { ScanPage } from '../page'
import { openWebPage } from '../page/openWebPage'
import { showCommonDialog } from '../widget/MyDialog'

/** Opens the scanner, and then whatever the code stands for. */
export async function Scan() {
  const code = await push(ScanPage)
  if (code) backScan(code)
}

export function backScan(code: string) {
  // Comes before the web test, since a wallet code may itself start with https.
  if (walletCodeKind(code)) void push(WalletScanPayPage, { code })
  else if (/^https?:\/\//i.test(code)) openWebPage(code)
  else void showCommonDialog(code, { hint: '扫描结果' })
}
