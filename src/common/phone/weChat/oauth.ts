import { CapacitorHttp } from '@capacitor/core'
import { decodeJson, isObject } from '../../http/json'
import { record, texts } from '../../model/record'
import { ignore, within } from '../../utils/async'

const WeChatAuth = record(texts('access_token', 'openid', 'unionid'))

/** Who authorised. WeChat lets no web page call it, so the phone does; the secret travels in the body. */
export async function exchangeCode(code: string) {
  const reply = await within(
    20_000,
    CapacitorHttp.post({
      url: new URL(`${import.meta.env.VITE_WECHAT_OAUTH_URL}sns/oauth2/access_token`, location.href).href,
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
      data: {
        appid: import.meta.env.VITE_WECHAT_APP_ID,
        secret: import.meta.env.VITE_WECHAT_APP_SECRET,
        code,
        grant_type: 'authorization_code',
      },
    }),
  ).catch(ignore)
  // WeChat sends its JSON as text/plain.
  const auth = WeChatAuth.read(isObject(reply?.data) ? reply.data : decodeJson(String(reply?.data)))
  return auth?.openid ? auth : undefined
}
