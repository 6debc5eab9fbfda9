/*
 * Writes the texts of a spot's detail page from its place record. `describe` picks a summary and a
 * list of sights by the kind of scenery, adds booking notes that are the same for all spots, and
 * varies small facts by the remainder of the id, so a spot reads the same on each call. `aSpot`
 * spreads the result into the spot's details.
 */
import type { Place } from '../region/places'

/**
 * The keys are searched for in the address of a place's first picture, so renaming a key or a
 * picture changes which text a spot gets.
 */
const SCENERY: Record<string, [summary: string, sights: string[]]> = {
  mountain: [
    '峰峦叠翠，四季云雾缭绕，是川南观日出、赏云海的好去处',
    ['观云台：清晨云海翻涌，秋冬两季最为壮观', '千步古道：沿途古木参天，石阶保存完好', '半山茶室：可品当年新茶'],
  ],
  lake: [
    '水面开阔，芦苇连片，每年有上百种候鸟在此停歇',
    ['环湖绿道：全长6公里，可步行或骑行', '观鸟长廊：11月至次年3月为最佳观鸟期', '落霞码头：傍晚可乘船看日落'],
  ],
  bamboo: [
    '林海绵延，溪涧纵横，盛夏平均气温只有24℃',
    ['翡翠长廊：两侧翠竹交织成拱', '听泉谷：沿溪栈道平缓，适合老人和孩子', '竹艺馆：可体验竹编手作'],
  ],
  waterfall: [
    '峡谷幽深，飞瀑层层跌落，丰水期水声数里可闻',
    ['主瀑观景台：晴天午后常见彩虹', '水帘栈道：从瀑布背后穿行而过', '碧潭：潭水清澈见底'],
  ],
}

/**
 * Used when the first picture matches no key above, or when there is no picture.
 */
const HERITAGE: (typeof SCENERY)[string] = [
  '依江而建，保留着川南的老手艺与市井烟火，白天夜晚各有看头',
  ['迎宾广场：每天10:00、15:00有民俗表演', '匠人工坊：看老师傅现场制作', '风味小街：黄粑、白糕、豆花一路尝遍'],
]

const points = (tag: 'ul' | 'ol', ...lines: string[]) =>
  `<${tag}>${lines.map((line) => `<li>${line}</li>`).join('')}</${tag}>`

const BOOKING_NOTES = {
  tm_bk_OpenTime: `<table><tr><th>季节</th><th>开园</th><th>停止入园</th></tr>
    <tr><td>4月至10月</td><td>08:00</td><td>17:30</td></tr><tr><td>11月至次年3月</td><td>08:30</td><td>17:00</td></tr></table>`,
  tm_bk_SpecialPolicy: `<p><b>免票：</b>身高1.2米及以下的儿童、65周岁及以上的老人、现役军人、残疾人，凭有效证件入园。</p>
    <p><b>半价：</b>全日制本科及以下学生、60至64周岁的老人。</p>`,
  tm_bk_Remind:
    '<p>门票仅限所选日期使用。<span style="color:#f44336">请携带本人身份证件</span>，凭订单中的检票码入园。</p>',
  tm_bk_HappyNotice: points(
    'ol',
    '园内步道较多，建议穿防滑的运动鞋。',
    '请勿携带火种和宠物入园。',
    '如遇恶劣天气，部分区域将临时关闭。',
  ),
  tm_bk_TicketSay: '<p>门票含首道大门票一张，当日一次入园有效；不含园内交通、餐饮及其他自费项目。</p>',
  tm_bk_ReturnRule:
    '<p>未使用的门票可随时申请退款，款项在1至3个工作日内原路退回。门票不支持改期，请退票后重新预订。</p>',
}

/** What a spot has written about itself. */
export function describe({ id, name, county, address, pictures }: Place) {
  const [summary, sights] = Object.entries(SCENERY).find(([kind]) => pictures[0]?.includes(kind))?.[1] ?? HERITAGE
  return {
    tm_ts_Opentime: '08:00-18:00',
    tm_ts_Time: ['2-3', 4, 3][id % 3],
    tm_ts_Introduce: `${name}位于${county}，${summary}。`,
    tm_ts_Detailedintroduction: `<p>${name}占地约${(id % 9) + 3}平方公里，设有游客中心、生态停车场和无障碍通道，全年对外开放。</p>
      <p><img src="${pictures[0]}" alt="${name}" width="600" height="400"></p>
      <p><strong>不可错过</strong></p>${points('ul', ...sights)}`,
    tm_BookKnow: { tm_bk_ID: id, tm_bk_TourID: id, ...BOOKING_NOTES },
    tm_TransportMessage: {
      tm_tm_ID: id,
      tm_tm_TourID: id,
      tm_tm_Bus: `在客运中心乘旅游专线${(id % 8) + 1}路，到“${name}”站下车，步行约200米。`,
      tm_tm_Drive: `导航至“${address}”，游客中心旁有停车场，小型车10元/次。`,
    },
  }
}
