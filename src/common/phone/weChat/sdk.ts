import type { CapacitorWechatPlugin } from '@capgo/capacitor-wechat'
import { whileOpen } from '../../navigation/flow'
import { withLoading } from '../../navigation/loading'
import { openSheet } from '../../navigation/stack'
import { ignore, within } from '../../utils/async'
import { toast } from '../../utils/toast'
import { isNative } from '../platform'

const WeChatStandIn = () => import('../../page/WeChatStandIn.vue')

type Call = 'auth' | 'sendPaymentRequest' | 'openMiniProgram'
type Options<C extends Call> = Parameters<CapacitorWechatPlugin[C]>[0]
export type Answer = { code?: string; state?: string; extMsg?: string }

/** Milliseconds that WeChat may take to come to the front. A tap meanwhile would begin a second payment. */
const HANDOVER = 1500

/** The plugin fails a call without an answer when the next one begins, as if the user had cancelled it. */
const newest: Partial<Record<Call, object>> = {}

const standIn: string = import.meta.env.VITE_WECHAT_STAND_IN

/** Answers the module: a promise would take the plugin itself for a promise and call its `then`. */
export async function register(appId?: string) {
  const plugin = await import('@capgo/capacitor-wechat')
  await plugin.CapacitorWechat.initialize({
    appId: appId || import.meta.env.VITE_WECHAT_APP_ID,
    universalLink: import.meta.env.VITE_WECHAT_UNIVERSAL_LINK,
  })
  return plugin
}

/**
 * WeChat's answer; none when the user cancelled or it failed. A user who comes back by the
 * task switcher brings no answer at all, so the caller may block nothing while it awaits this.
 */
export async function askWeChat<C extends Call>(call: C, options: Options<C>, appId?: string) {
  if (isNative) return askTheApp(call, options, appId)
  if (!standIn) return void toast('请在手机App中使用微信功能')
  return openSheet(WeChatStandIn, {
    address: `${standIn}?${new URLSearchParams({ call, ...options } as Record<string, string>)}`,
  })
}

async function askTheApp<C extends Call>(call: C, options: Options<C>, appId?: string): Promise<Answer | undefined> {
  const found = await withLoading('', () => whileOpen(within(5000, findWeChat(appId)).catch(ignore)))
  if (!found?.installed) return void toast(found ? '请先安装微信' : '无法打开微信，请稍后重试')
  const send = found.CapacitorWechat[call] as (options: Options<C>) => Promise<Answer | void>
  newest[call] = options
  const answer = send(options).then(
    (told) => told ?? {},
    (reason) => (newest[call] === options ? ignore(reason) : new Promise<never>(() => {})),
  )
  await withLoading('', () => whileOpen(within(HANDOVER, answer).catch(() => {})))
  return whileOpen(answer)
}

async function findWeChat(appId?: string) {
  const { CapacitorWechat } = await register(appId)
  return { CapacitorWechat, ...(await CapacitorWechat.isInstalled()) }
}
