/*
 * Answers messages to the guide after a short delay: text by keyword, sound with sound, other
 * media with a remark and a picture.
 */
import { later } from '../kit/otherSide'
import { picture } from '../pictures'
import { aMessage, deliver, type Message } from './messages'

/**
 * The first match wins, so '酒店门票' gets the answer about tickets, not the one about hotels.
 */
const ANSWERS: [asked: RegExp, answer: string][] = [
  [/票/, '门票在首页的“景区”里就能订，记得先领优惠券[礼物]'],
  [/住|酒店|房/, '推荐翠岭温泉度假酒店，离景区大门步行十分钟。'],
  [/吃|饭|餐/, '来泸州一定要尝尝豆花饭和黄粑[饭]'],
  [/谢/, '不客气，祝您玩得开心[玫瑰]'],
  [/你好|您好|在吗/, '在的，请问有什么可以帮您？[微笑]'],
]

/** The guide answers in kind. */
export function answerAsGuide({ from, to, Content, MediaType, Id }: Message) {
  const say = (content: string, type?: string) => later(() => deliver(aMessage(to, from, content, type)), 2)
  if (MediaType === '0') say(ANSWERS.find(([asked]) => asked.test(Content))?.[1] ?? '收到，我帮您问一下[OK]')
  else if (MediaType === '2') say('/sandbox/sounds/3.wav', '2')
  else {
    say('拍得真好[强] 这是今早的翠岭：')
    say(picture('mountain', Id), '1')
  }
}
