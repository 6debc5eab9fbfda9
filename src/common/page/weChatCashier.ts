import { pause } from '../navigation/flow'
import { onResume } from '../phone/app'
import { toast } from '../utils/toast'
import { showCommonDialog } from '../widget/MyDialog'

/** Asked before a second payment, while nobody knows how the last one went. */
export const payAgain = (doubt: string) => showCommonDialog(`${doubt}。是否仍要再次支付?`, { ConfirmText: '再次支付' })

/**
 * For what can be paid twice. WeChat may never tell how a payment went: who comes back by the task switcher brings no
 * answer, and may have paid.
 */
export function weChatCashier() {
  let unanswered = 0

  async function collect(payInWeChat: () => Promise<boolean>) {
    unanswered++
    const stop = onResume(async () => {
      stop()
      // An answer comes about as soon as the user does.
      await pause(1000)
      if (unanswered) toast('未收到微信的支付结果，请先在微信中核对')
    })
    const isPaid = await payInWeChat().finally(() => {
      unanswered--
      stop()
    })
    if (isPaid) toast('支付成功')
    return isPaid
  }

  return {
    collect,
    /** Only then a payment waits for `payAgain`: any wait would let the taps of the same moment begin a second one. */
    isInDoubt: () => unanswered > 0,
    payAgain: () => payAgain('上一笔微信支付可能已成功，请先在微信中核对'),
  }
}
