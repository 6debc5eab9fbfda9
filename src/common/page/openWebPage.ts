import { push } from '../navigation/stack'
import { showInAppBrowser } from '../phone/inAppBrowser'
import { launchPhone } from '../phone/launchPhone'
import { isNative } from '../phone/platform'
import { present } from '../utils/text'
import { webAddress } from '../utils/webAddress'

const WebViewTextPage = () => import('./WebViewTextPage.vue')

/** The only way to open a link: a web address is shown, tel: is dialled, and the rest is ignored. */
export function openWebPage(link: string | undefined, title?: string) {
  const text = present(link?.trim())
  if (!text) return void push(WebViewTextPage, { title })
  if (/^tel:/i.test(text)) return void launchPhone(text.slice(4).replaceAll('%20', ' '))

  const address = webAddress(text)
  if (!address) return
  if (!isNative) void push(WebViewTextPage, { url: address.href, title })
  // On the phone the app's own host serves nothing but the app and the phone's files.
  else if (address.hostname !== location.hostname) void showInAppBrowser(address.href)
}
