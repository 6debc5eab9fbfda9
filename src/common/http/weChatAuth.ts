import { record, texts } from '../model/record'
import { whileOpen } from '../navigation/flow'
import { withLoading } from '../navigation/loading'
import { askWeChat } from '../phone/weChat/sdk'
import { toast } from '../utils/toast'
import { post } from './HttpUtil'
import { orNone } from './outcome'

const WeChatAuth = record(texts('access_token', 'openid', 'unionid'))

/** The WeChat user's `openid`, `unionid` and `access_token`; none unless the user agreed. */
export async function sendWeChatAuth() {
  const state = crypto.getRandomValues(new Uint32Array(4)).join('')
  const { code, state: echoed } = (await askWeChat('auth', { scope: 'snsapi_userinfo', state })) ?? {}
  if (!code || echoed !== state) return undefined
  const auth = await withLoading('', () => whileOpen(exchangeCode(code)))
  if (!auth) toast('微信授权失败，请重试')
  return auth
}

/** Who authorised. The secret travels in the body, since addresses end up in logs. */
async function exchangeCode(code: string) {
  const form = new URLSearchParams({
    appid: import.meta.env.VITE_WECHAT_APP_ID,
    secret: import.meta.env.VITE_WECHAT_APP_SECRET,
    code,
    grant_type: 'authorization_code',
  })
  const reply = post(import.meta.env.VITE_WECHAT_OAUTH_URL, 'sns/oauth2/access_token', form)
  const auth = WeChatAuth.read(await orNone(reply, 'quietly'))
  return auth?.openid ? auth : undefined
}
