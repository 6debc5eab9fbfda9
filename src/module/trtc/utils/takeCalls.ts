import { pushCall } from '@/common/navigation/stack'
import { toast } from '@/common/utils/toast'
import type { Invitation } from '../model/TRTCMessage'
import { claimRoom, isKnown, onSignal, onSignalOf } from './signals'

const ComePhonePage = () => import('../page/ComePhonePage.vue')

/** Rings for every invitation, over whatever is open. Answers the function that stops it. */
export const takeCalls = () =>
  onSignal('REQUEST_CHAT', ({ roomId, ...message }) => roomId && !isKnown(roomId) && ring({ roomId, ...message }))

async function ring(message: Invitation) {
  const release = claimRoom(message.roomId)
  const ringing = pushCall(ComePhonePage, { message })
  // Not the screen's own business: the caller may give up before it has arrived.
  const stop = onSignalOf(message.roomId, 'RECEIVED', () => {
    toast('对方已挂断')
    ringing.close()
  })
  await ringing.finally(stop).finally(release)
}
