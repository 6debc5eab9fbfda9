/*
 * Builds the ready account's earlier complaints from pairs of what was said and what was answered.
 * A pair's place in its table sets its date, pictures and recording.
 */
import type { Body } from '../kit/route'
import { hotels, scenicSpots, type Place } from '../region/places'

/** What was said, and what the listing answered. */
const AT_THE_SPOT = [
  ['观景台的护栏有一段松动了，带小孩的游客很多，请尽快检修。', ''],
  [
    '上午十点在南门排队检票将近五十分钟，六个闸机只开了两个，现场也没有工作人员引导。老人站得很辛苦，希望节假日能多开通道。',
    '已决定节假日<b>开放全部闸机</b>，并增设老人、儿童优先通道。',
  ],
  ['半山腰的卫生间没有洗手液，地面湿滑。', '保洁已改为每半小时巡查一次，并铺设了防滑垫。'],
  ['', '语音和照片已收到，步道上的落石当天已清理完毕。'],
  ['小卖部的矿泉水没有明码标价。', '已责令商户整改，所有商品均已张贴价签。'],
  ['观光车等了四十分钟才来一班。', '高峰时段的发车间隔已缩短至十分钟。'],
  ['岔路口的指示牌方向有误，多走了两公里。', '指示牌已更换，给您带来不便深表歉意。'],
  ['停车场出口不能开电子发票。', ''],
  ['有人在林区吸烟，没有人劝阻。', '已增派巡护人员，并在入口加强防火宣传。'],
  ['语音导览在三号点位没有声音。', '设备已修复，欢迎再次体验。'],
  ['母婴室锁着门，找不到工作人员。', '母婴室现已全天开放。'],
  ['游客中心的寄存柜有一半是坏的。', '故障柜门已全部维修。'],
  ['索道临时停运，没有提前通知。', '当日因大风停运，今后将提前在购票页面公告。'],
  ['湖边的垃圾桶满了没有人清理。', '已增加清运次数。'],
  ['门口有人拉客，强行推销一日游。', '已联合执法部门开展整治。'],
  ['无障碍坡道被摊位占用，轮椅过不去。', '摊位已迁走，通道恢复畅通。'],
  ['学生证不能在自助机上核验。', '自助机已升级，也可到一号窗口办理。'],
  ['傍晚下山的路灯不亮。', '线路故障已排除。'],
  ['餐厅的饭菜是凉的。', '已约谈餐厅负责人，并加装了保温设备。'],
  ['广播音量太大，影响游览。', '已调低音量，并减少播放次数。'],
  ['休息亭的长椅上有钉子露出来。', '全园座椅已排查加固。'],
  ['咨询电话一直没有人接。', '已增加接线人员。'],
  ['表演时间和公告上写的不一致。', '公告已更正，请以游客中心当日公示为准。'],
] as const

const AT_THE_HOTEL = [['房间空调噪音很大，一夜没有睡好。', '空调已检修，下次入住将为您免费升级房型。']] as const

export const replyWith = (answer: string) =>
  `<p>尊敬的游客，您好：</p><p>${answer}</p><p>感谢您的监督，祝您旅途愉快！</p>`

/**
 * Place 0 is dated 1 day back and each further one 9 days more, so place 2 is 19 days old. An
 * empty answer adds neither `Reply` nor `State`, which leaves the complaint open by the defaults
 * of `aComplaint`. Place 1 and any complaint without text get a recording: place 3 names 5.wav.
 * Sounds are served for one digit only, so a complaint without text has to stay within the first
 * eight places.
 */
const about = (place: Place, exchanges: readonly (readonly [string, string])[]) =>
  exchanges.map(([Opinion, answer], age): Body => ({
    DataTypeId: String(place.id),
    Opinion,
    ...(answer && { Reply: replyWith(answer), State: '1' }),
    CreateTime: String(Math.floor(Date.now() / 1000) - (1 + age * 9) * 86_400),
    ImageArray: place.pictures.slice(0, [1, 3, 0, 2, 0][age % 5]),
    VoiceArray: age === 1 || !Opinion ? [`/sandbox/sounds/${2 + age}.wav`] : [],
  }))

/** What the ready account has complained of so far, the newest of each listing first. */
export const pastComplaints = () => [
  ...about(scenicSpots[0]!, AT_THE_SPOT),
  ...about(scenicSpots[1]!, AT_THE_SPOT.slice(4, 8)),
  ...about(hotels[0]!, AT_THE_HOTEL),
]
