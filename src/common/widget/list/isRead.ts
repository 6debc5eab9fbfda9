import { passes } from '../../utils/form'
import type { Load } from './useLoad'

type Reading = Pick<Load<unknown>, 'state'> & { reload(): Promise<unknown> }

/** Without a connection everything fails together, and one tap should bring it all back. */
export function retryFailed(...loads: Reading[]) {
  for (const load of loads) if (load.state === 'failed') void load.reload()
}

/** Holds back what would be sent before all that it is built from has been read. What has failed begins anew. */
export function isRead(...loads: Reading[]) {
  retryFailed(...loads)
  return passes([loads.every(({ state }) => state === 'done'), '获取数据中...'])
}
