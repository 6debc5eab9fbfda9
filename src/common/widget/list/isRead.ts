import { passes } from '../../utils/form'
import { hasToasted, toast } from '../../utils/toast'
import type { Load } from './useLoad'

type Reading = Pick<Load<unknown>, 'state'> & { reload(): Promise<unknown> }

const hasFailed = ({ state }: Reading) => state === 'failed'

/** Without a connection everything fails together, and one tap should bring it all back. */
export const retryFailed = (...loads: Reading[]) => Promise.all(loads.filter(hasFailed).map((load) => load.reload()))

/** Holds back what would be sent before all that it is built from has been read. What has failed begins anew. */
export function isRead(...loads: Reading[]) {
  const areRead = passes([loads.every(({ state }) => state === 'done'), '获取数据中...'])
  if (loads.some(hasFailed)) void retryAloud(loads)
  return areRead
}

async function retryAloud(loads: Reading[]) {
  // A refusal has told its own reason.
  const hasTold = await hasToasted(() => retryFailed(...loads))
  if (!hasTold && loads.some(hasFailed)) toast('请求失败')
}
