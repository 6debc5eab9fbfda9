import { toast } from '../utils/toast'
import { openApp } from './openApp'
import { isNative } from './platform'

/** Opens the dialler with the number, and answers whether it could. Nobody needs to wait for it, and it never fails. */
export async function launchPhone(number: string | undefined) {
  // Merchants write "0830-3190000/3190001" or "0830 3190000 转 8". Codes with * and # are never dialled.
  const dialled = number?.match(/\+?\d[\d\s()（）-]*/)?.[0].replace(/[^\d+]/g, '')
  if (!dialled) return void toast('暂无联系电话')
  if (isNative) return openApp(`tel:${dialled}`)
  if (!/Android|iPhone|Mobile/.test(navigator.userAgent)) return void toast(`请用手机拨打 ${dialled}`)
  window.open(`tel:${dialled}`, '_self')
  return true
}
