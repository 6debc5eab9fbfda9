import { NoReply } from '@/common/http/NoReply'

/** After `failed` the order may be other than it is shown: that is the usual reason, and a reply can get lost. */
export type Outcome = 'done' | 'failed' | 'declined'

export type Change = Promise<boolean | 'declined' | undefined>

/** Tries to change an order. */
export async function attempt(change: () => Change): Promise<Outcome> {
  try {
    const answer = await change()
    return answer === 'declined' ? answer : answer ? 'done' : 'failed'
  } catch (error) {
    if (!(error instanceof NoReply)) throw error
    error.tell()
    return 'failed'
  }
}
