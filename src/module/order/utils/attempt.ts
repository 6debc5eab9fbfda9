import { tellNoReply } from '@/common/http/NoReply'

/** After `failed` the order may be other than it is shown: that is the usual reason, and a reply can get lost. */
export type Outcome = 'done' | 'failed' | 'declined'

export type Change = Promise<boolean | 'declined' | undefined>

/** How a change to an order has ended. The user has been told. */
export async function attempt(change: Change): Promise<Outcome> {
  const answer = await change.catch(tellNoReply)
  return answer === 'declined' ? answer : answer ? 'done' : 'failed'
}
