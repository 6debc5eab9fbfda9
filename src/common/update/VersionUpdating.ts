import { getObject } from '../http/BaseHttpRep'
import { orNone } from '../http/outcome'
import { request } from '../http/request'
import { AppInfo, isForced, isNewer } from '../model/AppInfo'
import { whileOpen } from '../navigation/flow'
import { openDialog } from '../navigation/stack'
import { appVersion } from '../phone/app'
import { openApp } from '../phone/openApp'
import { platform } from '../phone/platform'
import { toast } from '../utils/toast'
import { download, startDownload } from './download'

const UpdateDialog = () => import('./UpdateDialog.vue')
const DownloadDialog = () => import('./DownloadDialog.vue')

/**
 * Looks for a newer version and offers it. Ends when the user may go on, which a forced update never allows.
 * `showDialog`: the user asked for the check, and is told however it turns out.
 */
export async function Updage(showDialog: boolean): Promise<void> {
  if (download.value) return showDownload(false)

  const installed = await whileOpen(appVersion())
  const latest = await orNone(getLatest(installed, showDialog), 'quietly')
  if (!latest?.version) return void (showDialog && toast('请求失败'))
  if (!isNewer(latest, installed)) return void (showDialog && toast('已经是最新版本'))
  // Over an unprotected address the package could be replaced on its way.
  if (!latest.url?.startsWith('https://')) return void (showDialog && toast('请求失败'))

  do {
    if (await openDialog(UpdateDialog, { latest })) await update(latest.url, isForced(latest))
  } while (isForced(latest))
}

const getLatest = (version: string, showLoading: boolean) =>
  request({
    service: 'update',
    path: 'AppVersion/Latest',
    body: { platform, version },
    loading: showLoading ? '' : undefined,
    delay: 500,
    toast: 'never',
    read: getObject(AppInfo),
  })

async function update(url: string, forced: boolean) {
  if (platform === 'web') return toast('请在手机App中更新')
  if (platform === 'ios') return void ((await whileOpen(openApp(url))) || toast('打开失败~'))
  if (!download.value) startDownload(url)
  await showDownload(forced)
}

async function showDownload(forced: boolean) {
  const dialog = openDialog(DownloadDialog, { forced })
  void download.value?.then(() => dialog.close())
  await dialog
}
