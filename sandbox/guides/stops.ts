/*
 * Builds the guide stops of a place from one of two fixed lists, for hotels or for the open air.
 * Position in the list drives the rest: ids, media, and a small step north-east from the place, so
 * that distances differ.
 */
import { picture, type PictureKind } from '../pictures'
import { hotels, type Place } from '../region/places'

type Stop = [name: string, motif: PictureKind, story: string]

const IN_THE_OPEN: Stop[] = [
  [
    '观云台',
    'mountain',
    '这里是全程视野最开阔的地方。雨后初晴的清晨，云雾从谷底漫上来，远处的山峰只露出一点青色的尖。',
  ],
  ['迎客门', 'town', '青石牌坊建于清代，两侧楹联出自本地一位老秀才之手，至今字迹清晰。'],
  ['听涛竹径', 'bamboo', '八百米小径两旁全是楠竹。风起时竹叶相碰，声音像远处的潮水。'],
  ['照影潭', 'lake', '潭水来自山间泉眼，四季不枯。无风的时候，对岸的山和树都完整地映在水里。'],
  ['飞花瀑', 'waterfall', '水从三十米高的崖口跌落，午后两三点常能看见彩虹。'],
  ['古驿道', 'mountain', '当年的盐帮由此入黔，石板上还留着马蹄磨出的凹痕。'],
  ['半山茶寮', 'town', '走累了可以在这里歇脚，喝一碗用山泉泡的老鹰茶。'],
  ['双桥烟雨', 'lake', '一平一拱两座石桥并肩而立，细雨天最有味道。'],
  ['楠木林', 'bamboo', '林中最年长的一棵桢楠已有六百多岁，要三个人才能合抱。'],
  ['一线天', 'mountain', '两壁之间最窄处不足一米，请侧身慢行，留意头顶。'],
  ['望江亭', 'city', '天气好的傍晚，从亭中能望见两江交汇处的万家灯火。'],
  ['归云渡', 'lake', '游览到这里就结束了。渡口每二十分钟有一班船返回游客中心。'],
]

/**
 * Chosen when `hotels` contains the very same object, so a copied place would get the outdoor
 * stops. With three entries, a hotel never reaches the stop without a picture.
 */
const IN_THE_HOUSE: Stop[] = [
  ['大堂', 'hotel', '迎面的屏风由本地匠人用竹丝编成，前后花了四个月。'],
  ['观景茶室', 'room', '住店客人每天下午可以在这里免费喝一壶早茶。'],
  ['后花园', 'bamboo', '沿着竹篱走一圈大约十分钟，早上能听见画眉叫。'],
]

/**
 * Positions count from 0. Sound files step by 7, so the first stop has 75.wav and the second
 * 82.wav. Films go to positions 0, 4 and 8, where the remainder by 4 is 0.
 */
const [SILENT, UNPICTURED] = [2, 3]

/** The first stop has everything, the third neither sound nor video, the fourth no picture. */
export const stopsOf = (place: Place) =>
  (hotels.includes(place) ? IN_THE_HOUSE : IN_THE_OPEN).map(([name, motif, story], index) => ({
    tm_se_ID: place.id * 100 + index,
    tm_se_TourID: place.id,
    tm_se_Name: name,
    tm_se_Image: index === UNPICTURED ? '' : picture(motif, place.id * 100 + index),
    tm_se_Sound: index === SILENT ? '' : `/sandbox/guides/commentary/${75 + index * 7}.wav`,
    tm_se_Vedio: index % 4 ? '' : '/sandbox/guides/tour.mp4',
    tm_se_Intro: `<h3>${name}</h3><p>${story}</p>
      <p><img src="${picture(motif, place.id + index)}" width="600" height="400" alt=""></p>
      <p>建议停留十五分钟。需要帮助，请致电${place.name}服务台 <a href="tel:${place.phone}">${place.phone}</a>。</p>`,
    latitude: place.latitude + index * 0.0011,
    longitude: place.longitude + index * 0.0007,
  }))
