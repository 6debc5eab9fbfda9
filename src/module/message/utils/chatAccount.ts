import { Constant } from '@/common/constant/Constant'
import { getText } from '@/common/http/BaseHttpRep'
import { token, tokens } from '@/common/http/fields'
import { orNone, Refused } from '@/common/http/outcome'
import { request, type Request } from '@/common/http/request'
import { sharedLogin } from '@/common/http/sharedLogin'
import { actFor, inBackground, unasked } from '@/common/navigation/flow'
import { withLoading } from '@/common/navigation/loading'
import { onReturn } from '@/common/phone/app'
import { hasToasted, toast } from '@/common/utils/toast'
import { watch } from 'vue'
import { MessageUserInfo } from '../model/MessageUserInfo'
import { loginChat } from './sockets'

/**
 * The user's account with the chat service, which is made when it is first needed. Who waits for it has the user's own
 * login renewed where that has run out too. Without a login it fails: what is asked all the same would be refused, and
 * read as if there were no messages.
 */
export const chatAccount = sharedLogin(async () => {
  const { smUiUserCode: UserName, smUiName: NickName } = Constant.userInfo ?? {}
  if (!UserName) throw new Refused()
  const ask = <T = true>(action: string, fields: object, more?: Partial<Request<T>>) =>
    request<T>({
      service: 'chat',
      path: `NopowerApi/${action}`,
      // The request before may have brought a new token.
      body: { UserName, ...fields, ...tokens() },
      ...more,
    })

  if ((await ask('ExistsUserName', {}, { toast: 'never', read: getText })) !== '1') {
    const { generateMd5 } = await import('@/common/utils/generateMd5')
    const account = { CloseCode: 1, PlatformType: 2, NickName, PassWord: generateMd5(UserName) }
    // Both may only have been refused for want of a login, which the next request asks for.
    await ask('Registered', account, { toast: 'never' })
  }
  const session = await ask(
    'LoginUser',
    { PassWord: UserName, DataType: '1', PlatformType: 2 },
    { read: ({ data }) => MessageUserInfo.read(data) },
  )
  if (!session) throw new Refused()
  return session
})

/** Renews no login of the user's, and tells nothing. */
export const logInQuietly = () => actFor(unasked(), () => orNone(chatAccount.get(), 'quietly'))

export async function logInByHand() {
  const hasTold = await hasToasted(() => withLoading('', () => orNone(chatAccount.get(), 'quietly')))
  if (!chatAccount.current && !hasTold) toast('请求失败')
}

/** Logs whoever uses the app in to the chat, and to its notifications. Answers the function that stops it. */
export function followChatAccount(): () => void {
  const logIn = () => void inBackground(logInQuietly)
  const stops = [
    watch(token, logIn, { immediate: true }),
    // After a login that met no network nobody could ring this user.
    onReturn(logIn),
    watch(
      () => chatAccount.current,
      (account) => account && loginChat(account.NotifyLoginCode),
      { immediate: true },
    ),
  ]
  return () => stops.forEach((stop) => stop())
}
