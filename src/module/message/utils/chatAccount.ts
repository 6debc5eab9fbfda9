import { Constant } from '@/common/constant/Constant'
import { getText } from '@/common/http/BaseHttpRep'
import { token, tokens } from '@/common/http/fields'
import { orNone } from '@/common/http/outcome'
import { request, type Request } from '@/common/http/request'
import { sharedLogin } from '@/common/http/sharedLogin'
import { inBackground } from '@/common/navigation/flow'
import { withLoading } from '@/common/navigation/loading'
import { onReturn } from '@/common/phone/app'
import { toast } from '@/common/utils/toast'
import { watch } from 'vue'
import { MessageUserInfo } from '../model/MessageUserInfo'
import { loginChat } from './sockets'

/** Why the last login was refused. Only who asked for it by a tap is told. */
let refusal: string | undefined

/** The user's account with the chat service, which is made when it is first needed. */
export const chatAccount = sharedLogin(async () => {
  refusal = undefined
  const { smUiUserCode: UserName, smUiName: NickName } = Constant.userInfo ?? {}
  if (!UserName) return undefined
  const appToken = tokens()
  const ask = <T = true>(action: string, fields: object, more?: Partial<Request<T>>) =>
    request<T>({
      service: 'chat',
      path: `NopowerApi/${action}`,
      body: { UserName, ...fields, ...appToken },
      toast: 'never',
      // The app also asks by itself, when it wakes for instance.
      renewLogin: 'never',
      ...more,
    })

  if ((await ask('ExistsUserName', {}, { read: getText })) !== '1') {
    const { generateMd5 } = await import('@/common/utils/generateMd5')
    const account = { CloseCode: 1, PlatformType: 2, NickName, PassWord: generateMd5(UserName) }
    if (!(await ask('Registered', account))) return undefined
  }
  return ask(
    'LoginUser',
    { PassWord: UserName, DataType: '1', PlatformType: 2 },
    { read: ({ data }) => MessageUserInfo.read(data), onRefused: (reply) => Boolean((refusal = reply.resultcontent)) },
  )
})

export const logInQuietly = () => orNone(chatAccount.get(), 'quietly')

export async function logInByHand() {
  if (!(await withLoading('', logInQuietly))) toast(refusal ?? '请求失败')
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
