/*
 * Holds the chat accounts, apart from the main app's users, and finds them by user name or by
 * login token. An account starts with its user name as the password, stored as an MD5 digest.
 */
import { md5 } from '../kit/md5'
import { refuse, VOID_TOKEN, type Body } from '../kit/route'
import { state } from '../kit/state'
import { FRIEND, READY } from '../kit/users'
import { picture } from '../pictures'

export const anAccount = (Id: string, UserName: string, NickName: string, HeadImageUrl = '') => ({
  Id,
  UserName,
  NickName,
  HeadImageUrl,
  PassWord: md5(UserName),
  /** Of the latest login. */
  Token: '',
})
export type Account = ReturnType<typeof anAccount>

/** The contact whom nobody has to play: she answers by herself. */
export const GUIDE = { phone: '13900000002', name: '管家小翠' }

export const accounts = state(() => [
  anAccount('701', READY.phone, '林小满', picture('avatar', 1)),
  anAccount('702', FRIEND.phone, FRIEND.name, picture('avatar', 3)),
  anAccount('703', GUIDE.phone, GUIDE.name, picture('avatar', 2)),
])

export const accountNamed = (name: string) => accounts.find(({ UserName }) => UserName === name)

/**
 * `Token &&` keeps a request without a token from matching an account that has not logged in yet.
 */
export const accountOf = ({ Token }: Body) =>
  accounts.find((account) => Token && account.Token === Token) ?? refuse('请先登录通讯录', VOID_TOKEN)
