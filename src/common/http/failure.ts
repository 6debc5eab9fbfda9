import { NoReply } from '../http/NoReply'
import { FlowEnded } from '../navigation/flow'
import { toast } from '../utils/toast'

/** Where every failure ends that no screen caught. */
export function reportUncaught(error: unknown) {
  if (error instanceof FlowEnded) return
  if (error instanceof NoReply) return error.tell()
  console.error(error)
  toast('操作失败，请重试')
}
