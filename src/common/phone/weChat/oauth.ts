import { post } from '../../http/HttpUtil'
import { noneWithoutReply } from '../../http/NoReply'
import { record, texts } from '../../model/record'

const WeChatAuth = record(texts('access_token', 'openid', 'unionid'))

/** Who authorised. The secret travels in the body, since addresses end up in logs. */
export async function exchangeCode(code: string) {
  const form = new URLSearchParams({
    appid: import.meta.env.VITE_WECHAT_APP_ID,
    secret: import.meta.env.VITE_WECHAT_APP_SECRET,
    code,
    grant_type: 'authorization_code',
  })
  const reply = post(import.meta.env.VITE_WECHAT_OAUTH_URL, 'sns/oauth2/access_token', form)
  const auth = WeChatAuth.read(await reply.catch(noneWithoutReply))
  return auth?.openid ? auth : undefined
}
