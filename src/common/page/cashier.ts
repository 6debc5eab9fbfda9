import { pause } from '../navigation/flow'
import { onResume } from '../phone/app'
import { toast } from '../utils/toast'
import { showCommonDialog } from '../widget/MyDialog'

/** Payments without an answer. They outlast their screen: who looks whether one went through leaves it. */
const unanswered = new Set<{ parties: unknown; doubt: string }>()

/**
 * For what can be paid twice. `parties` says who pays whom; where the service itself takes a payment only once there are
 * none, and the doubt ends with the screen.
 */
export function cashier(parties: unknown = {}) {
  const ours = () => [...unanswered].filter((payment) => payment.parties === parties)

  function keep(doubt: string) {
    const payment = { parties, doubt }
    unanswered.add(payment)
    return payment
  }

  /** After a payment that went through: the next one is for something else. */
  const forget = () => ours().forEach((payment) => unanswered.delete(payment))

  /** Asks first while nobody knows how an earlier payment went. */
  async function mayPay() {
    const [earlier] = ours()
    return !earlier || showCommonDialog(`${earlier.doubt}。是否仍要再次支付?`, { ConfirmText: '再次支付' })
  }

  /** WeChat may never tell how a payment went: who comes back by the task switcher brings no answer, and may have paid. */
  async function collectInWeChat(pay: () => Promise<boolean>) {
    const payment = keep('上一笔微信支付可能已成功，请先在微信中核对')
    const stop = onResume(async () => {
      stop()
      // An answer comes about as soon as the user does.
      await pause(1000)
      if (unanswered.has(payment)) toast('未收到微信的支付结果，请先在微信中核对')
    })
    const isPaid = await pay().finally(stop)
    unanswered.delete(payment)
    if (isPaid) {
      forget()
      toast('支付成功')
    }
    return isPaid
  }

  return { mayPay, keep, forget, collectInWeChat }
}

export type Cashier = ReturnType<typeof cashier>
