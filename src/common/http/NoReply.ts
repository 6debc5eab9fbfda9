import { toast } from '../utils/toast'

/** No connection, a time-out, another status than 200 or a body that makes no sense: the service has not answered. */
export class NoReply extends Error {
  /** Whether the user has been told, or need not be. Only declared: a value here would add 0.3 KB to the start. */
  declare told?: boolean
  /** What stood in the service's place: a gateway or a broken server. */
  declare status?: number

  constructor() {
    super('请求失败')
  }

  tell(text = this.message) {
    if (!this.told) toast(text)
    this.told = true
  }
}
