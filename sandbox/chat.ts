/*
 * Serves chat accounts, conversations and messages. Registering and logging in also need the main
 * app's user, through `userOf`; login issues a separate chat `Token`, by which `accountOf` finds
 * the caller in the later requests. Conversations are not stored: they are worked out from the one
 * list of messages by the pair of user names.
 */
import { randomUUID } from 'node:crypto'
import { accountNamed, accountOf, accounts, anAccount, GUIDE, type Account } from './chat/accounts'
import { answerAsGuide } from './chat/guide'
import { aMessage, deliver, messages, type Message } from './chat/messages'
import { uploaded } from './files'
import { md5 } from './kit/md5'
import { ok, refuse, route } from './kit/route'
import { newId } from './kit/state'
import { userOf } from './kit/users'

route('chat/NopowerApi/ExistsUserName', ({ body }) => {
  userOf(body)
  return ok(accountNamed(body.UserName) ? '1' : '0')
})

route('chat/NopowerApi/Registered', ({ body }) => {
  const { UserName, NickName, PassWord } = body
  if (accountNamed(UserName)) refuse('用户名已存在')
  // The given `PassWord` replaces the default and is stored as received, whereas login hashes its
  // input before comparing.
  accounts.push({ ...anAccount(newId(), UserName, NickName, userOf(body).profile.sm_ui_HeadImage), PassWord })
  return ok(null, '注册成功')
})

route('chat/NopowerApi/LoginUser', ({ body }) => {
  userOf(body)
  const account = accountNamed(body.UserName)
  // An unknown name is refused here too, since undefined equals no digest.
  if (account?.PassWord !== md5(body.PassWord)) refuse('用户名或密码错误')
  const { Id, NickName, UserName } = account
  // Replaces the token of an earlier login, which then finds no account.
  account.Token = randomUUID()
  return ok({ Id, Token: account.Token, NickName, OrganId: '1', OrganName: '翠岭游方', NotifyLoginCode: UserName })
})

/**
 * Takes both directions and keeps the order of `messages`, so the last one found is the latest.
 */
const between = ({ UserName: one }: Account, { UserName: other }: Account) =>
  messages.filter(({ from, to }) => (from === one && to === other) || (from === other && to === one))

route('chat/Api/SelChatGroup', ({ body }) => {
  const me = accountOf(body)
  const conversations = accounts.flatMap((peer) => {
    const all = between(me, peer)
    // The empty list drops this peer from the result, and so `all.at(-1)` below has a message to
    // find.
    if (!all.length) return []
    const { Id, UserName, NickName, HeadImageUrl } = peer
    const { SendTime, Content, MediaType } = all.at(-1)!
    const NoReadCount = all.filter(({ to, isRead }) => to === me.UserName && !isRead).length
    return { Id, UserName, NickName, HeadImageUrl, NoReadCount, SendTime, ChatData: { Content, MediaType } }
  })
  return ok(conversations.sort((a, b) => b.SendTime - a.SendTime))
})

function asSent({ Id, from, SendTime, MediaType, Content }: Message) {
  const { Id: SenderId, HeadImageUrl: SenderHeadImageUrl } = accountNamed(from)!
  const wrapped = MediaType === '0' ? Content : { Url: Content, TimeLen: 0 }
  return { Id, SenderId, SenderHeadImageUrl, SendTime, MediaType, Content: wrapped }
}

route('chat/Api/SelRecChatMsg', ({ body }) => {
  const { SenderId, FromMsgId, DataType, PageSize } = body
  const me = accountOf(body)
  const all = between(me, accounts.find(({ Id }) => Id === SenderId) ?? refuse('该用户不存在'))
  // Marks the whole conversation as read, not just the page returned.
  for (const message of all) if (message.to === me.UserName) message.isRead = true

  // Without `FromMsgId` the position is past the end, so the latest page is taken: of 30 messages
  // and a `PageSize` of 10, the 21st to 30th. From the 21st, the next request gets the 11th to
  // 20th.
  const at = FromMsgId ? all.findIndex(({ Id }) => Id === FromMsgId) : all.length
  // `DataType` '1' goes the other way, to the messages just after `FromMsgId`. Either page is then
  // reversed to put the newest first.
  const page = FromMsgId && DataType === '1' ? all.slice(at + 1, at + 1 + PageSize) : all.slice(0, at).slice(-PageSize)
  return ok(page.reverse().map(asSent))
})

route('chat/Api/SendChatMsg', ({ body }) => {
  const { UserName } = accountOf(body)
  const { Content, MediaType, ReceiverArray } = body
  if (!Content) refuse('消息内容不能为空')
  for (const receiver of ReceiverArray) {
    if (!accountNamed(receiver)) refuse('该账号未注册')
    const message = aMessage(UserName, receiver, MediaType === '0' ? Content : uploaded(Content), MediaType)
    deliver(message)
    if (receiver === GUIDE.phone) answerAsGuide(message)
  }
  return ok(null, '发送成功')
})
