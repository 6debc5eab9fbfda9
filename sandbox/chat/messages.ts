/*
 * Holds the chat's messages, starting with a ready-made history, and delivers new ones. `deliver`
 * is the way in for users and guide alike: it appends, which keeps the list in order of time.
 */
import { newId, state } from '../kit/state'
import { FRIEND, READY } from '../kit/users'
import { aFrame, pushFrame } from '../notifications'
import { picture } from '../pictures'
import { GUIDE } from './accounts'

/** `from` and `to` are user names. */
export const aMessage = (from: string, to: string, Content: string, MediaType = '0', minutesAgo = 0) => ({
  Id: newId(),
  from,
  to,
  Content,
  MediaType,
  SendTime: Math.floor(Date.now() / 1000) - minutesAgo * 60,
  isRead: minutesAgo > 60,
})
export type Message = ReturnType<typeof aMessage>

/** The friend and the ready account by turns. */
const PLANS =
  `周末有空吗？想去翠岭看云海 有空！周六还是周日 周六吧，天气预报说是晴天[太阳] 好呀，几点出发 看日出的话得五点
  这么早[流汗] 那就前一晚住山上 可以，你看好酒店了吗 温泉度假酒店还有房 多少钱一晚 四百多，含两份早餐和温泉门票 不贵，订吧[OK]
  订好了，两间大床房 门票我来买 记得先领优惠券 领到了，满一百减二十[呲牙] 山上早晚凉，带件外套 要不要带登山杖
  不用，大部分是栈道，累了还可以坐索道 午饭去哪儿吃 山脚有家豆花饭，听说很不错 那就这么定了 周五下班我来接你 好，到了给我打电话`.split(
    /\s+/,
  )

/** Oldest first. */
export const messages = state(() => [
  ...PLANS.map((text, turn) => {
    // Even turns are the friend's. Turns 0 to 12 lie 1600 to 1588 minutes back, the rest 187
    // minutes or less, so the talk spans two sittings and counts as read.
    const [from, to] = turn % 2 ? [READY.phone, FRIEND.phone] : [FRIEND.phone, READY.phone]
    return aMessage(from, to, text, '0', (turn < 13 ? 1600 : 200) - turn)
  }),
  aMessage(FRIEND.phone, READY.phone, picture('mountain', 7), '1', 90),
  aMessage(GUIDE.phone, READY.phone, '您好，我是翠岭游方的管家小翠[微笑]', '0', 12),
  aMessage(GUIDE.phone, READY.phone, '门票、住宿、路线，有问题随时问我。', '0', 12),
])

/** Stores a message and tells the receiver's phone. */
export function deliver(message: Message) {
  // Stored before the push, so a phone that reacts by fetching finds the message; the frame itself
  // carries no text.
  messages.push(message)
  pushFrame(message.to, aFrame({ data: [] }, { SystemName: '穹禾通讯录' }))
}
