import type { IdName } from '../model/IdName'
import { openDialog, openSheet } from '../navigation/stack'
import { toast } from '../utils/toast'
import OrdinaryDialog from './OrdinaryDialog.vue'

// This file is loaded before the first screen; all but the plain question come when they are asked for.
const ListDialog = () => import('./choice/ListDialog.vue')
const ActionSheet = () => import('./choice/ActionSheet.vue')
const HtmlSheet = () => import('./html/HtmlSheet.vue')

type Options = { hint?: string; CancelText?: string; ConfirmText?: string; onNullBack?: boolean; ignoresTaps?: boolean }

/** Answers true for "确定", false for "取消", none when it was dismissed. */
export const showCommonDialog = (text: string, options: Options = {}) =>
  openDialog(OrdinaryDialog, { text, ...options })

/** Answers the position of the picked text, from 0. */
export const showListDialog = (texts: (string | undefined)[] = [], title?: string) =>
  openDialog(ListDialog, { texts, title })

/** Answers the picked kind of certificate. It stays open over a pick that `accepts` refuses. */
export async function showIdNameListDialog(items: IdName[] = [], accepts = (_item: IdName) => true) {
  if (!items.length) return void toast('暂无数据选择')
  const index = await openDialog(ListDialog, {
    title: '请选择证件类型',
    texts: items.map(({ Name }) => Name),
    accepts: (picked) => accepts(items[picked]!),
  })
  return items[index ?? -1]
}

/** Answers 0 for the first option, 1 for the second. */
export const showSeleteDialog = (text1 = '拍照', text2 = '从相册选择图片') =>
  openSheet(ActionSheet, { texts: [text1, text2] })

/** Answers whether "删除" was tapped. */
export const showModalBottomSheetDetele = async () =>
  (await openSheet(ActionSheet, { texts: ['删除'], destructive: true })) === 0

export const showBottomHmtl = (html: string | undefined, height = '66%') =>
  openSheet(HtmlSheet, { title: '店铺简介', html, height })

export const showBottomHmtlVideo = (video: string | undefined, html: string | undefined, height = '66%') =>
  openSheet(HtmlSheet, { title: '商家介绍', video, html, height })
