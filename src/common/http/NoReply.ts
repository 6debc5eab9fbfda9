import { toast } from '../utils/toast'

/** No connection, a time-out, a server error or a body that makes no sense: the service has not answered. */
export class NoReply extends Error {
  /** Whether the user has been told, or need not be. */
  told = false

  constructor() {
    super('请求失败')
  }

  tell(text = this.message) {
    if (!this.told) toast(text)
    this.told = true
  }
}

/** For a flow that goes on without an answer: `await request(…).catch(noneWithoutReply)`. */
export function noneWithoutReply(error: unknown): undefined {
  if (!(error instanceof NoReply)) throw error
}

/** For a load that shows its failure in its place: a toast tells it only where `standing` answers what came before. */
export const tellNoReplyOver = (standing: () => unknown) => (error: unknown) =>
  standing() === undefined ? noneWithoutReply(error) : tellNoReply(error)

/** For a load whose screen has no place to show that it failed: `useLoad(() => request(…).catch(tellNoReply))`. */
export function tellNoReply(error: unknown): undefined {
  if (!(error instanceof NoReply)) throw error
  error.tell()
}
