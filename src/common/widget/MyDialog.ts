import { openDialog } from '../navigation/stack'
import OrdinaryDialog from './OrdinaryDialog.vue'

type Options = { hint?: string; CancelText?: string; ConfirmText?: string; onNullBack?: boolean }

/** Answers true for "确定", false for "取消", none when it was dismissed. */
export const showCommonDialog = (text: string, options: Options = {}) =>
  openDialog(OrdinaryDialog, { text, ...options })
