import { picture } from '../pictures'
import { md5 } from './md5'
import { refuse, VOID_TOKEN, type Body } from './route'
import { newId, state } from './state'

/** The account that is ready at the start. It exists only in the sandbox. */
export const READY = { id: '20001', phone: '13800138000', password: 'youfang123', unionId: 'union-20001' }

/** A second one, to chat with and to call from another browser. */
export const FRIEND = { ...READY, id: '20002', phone: '13900139000', unionId: 'union-20002', name: '周远山' }

/** The pay password of both. */
export const PAY_PASSWORD = '135790'

export function aUser(phone: string, id = newId()) {
  return {
    password: '',
    /** As an MD5 digest. */
    payPassword: '',
    unionId: '',
    /** The token of the latest login; an earlier one is void. */
    token: '',
    /** What a login answers. */
    profile: {
      sm_ui_ID: id,
      sm_ui_UserCode: phone,
      sm_ui_Name: `游客${phone.slice(-4)}`,
      sm_ui_Sex: '1',
      sm_ui_HeadImage: '',
      sm_ui_Phone: phone,
      proxyInfoName: '',
      pass_real_cert: '0',
      openEwallet: '1',
      openId: `open-${id}`,
    } as Record<string, string> & { sm_ui_ID: string; sm_ui_UserCode: string },
  }
}
export type User = ReturnType<typeof aUser>

export const users = state(() => {
  const ready = { ...aUser(READY.phone, READY.id), password: READY.password, unionId: READY.unionId }
  Object.assign(ready.profile, { sm_ui_Name: '林小满', sm_ui_Sex: '0', sm_ui_HeadImage: picture('avatar', 1) })
  const friend = { ...aUser(FRIEND.phone, FRIEND.id), password: FRIEND.password, unionId: FRIEND.unionId }
  Object.assign(friend.profile, { sm_ui_Name: FRIEND.name, sm_ui_HeadImage: picture('avatar', 3) })
  // He is certified, so a hotel's self check-in starts from the stored pictures of his card.
  Object.assign(friend.profile, {
    pass_real_cert: '1',
    sm_ui_FactName: FRIEND.name,
    sm_ui_CertNo: '510502199008120412',
    cert_image_front: picture('cardFront', FRIEND.id),
    cert_image_back: picture('cardBack', FRIEND.id),
  })
  ready.payPassword = friend.payPassword = md5(PAY_PASSWORD)
  return [ready, friend]
})

const loggedIn = ({ token }: Body) => users.find((user) => token && user.token === token)

/** The user whose token a request carries; refuses a guest. */
export const userOf = (body: Body): User => loggedIn(body) ?? refuse('登录已失效，请重新登录', VOID_TOKEN)

/** None for a guest. */
export const userIdOf = (body: Body) => loggedIn(body)?.profile.sm_ui_ID

export function checkOperator({ loginUserID, loginUserPass }: Body) {
  if (!loginUserID || typeof loginUserPass !== 'string') refuse('操作员验证失败')
}
