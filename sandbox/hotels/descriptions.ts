/*
 * Supplies the texts of a hotel's details, in one set for homestays and one for other hotels,
 * chosen by isHomestay. Only the introduction is made from the place's own name and its county or
 * address; policies, services and facilities are the same for all places of a kind.
 */
import type { Place } from '../region/places'
import { isHomestay } from './houses'

/**
 * Names are split at spaces, so a name must not contain one. This has to stand above HOTEL and
 * HOMESTAY, which call it while the module loads.
 */
const facilities = (groups: Record<string, string>) =>
  Object.entries(groups).map(([ht_ht_HardTypeName, names]) => ({
    ht_ht_HardTypeName,
    SubArray: names.split(' ').map((ht_hd_HardName) => ({ ht_hd_HardName })),
  }))

export const introductionOf = (place: Place) =>
  isHomestay(place)
    ? `${place.name}由${place.county}的一座川南老院改建而成，青瓦木梁，推窗见绿。\n主人一家住在院里，早饭是自家磨的豆花和当季小菜，傍晚可以在廊下喝茶、看山。`
    : `${place.name}位于${place.address}，出行便利，周边餐饮、商场齐全。\n酒店客房宽敞安静，配有品牌床品和独立空调；全日餐厅供应川南风味和中西式早餐，适合商务出行与家庭度假。`

/** Policies, services and facilities. */
export const descriptionOf = (place: Place) => (isHomestay(place) ? HOMESTAY : HOTEL)

/**
 * Shared by both kinds, which each add their own rule on pets.
 */
const POLICY = {
  ht_hp_InOut: '14:00以后入住，12:00以前离店。\n入住时请出示每位入住人的身份证。',
  ht_hp_CancelRule: '商家确认前可免费取消；确认后如需取消，请联系商家。',
  ht_hp_BookRule: '如所订房型满房，将免费升级至更高房型。',
}

const HOTEL = {
  HotelPolicy: { ...POLICY, ht_hp_TakePeg: '不可携带宠物，导盲犬除外。' },
  HardService: {
    ht_hs_BasicInfo: '2018年开业，2023年重新装修，前台24小时服务。',
    ht_hs_HotelSpecial: '高层观景客房，顶楼设有茶室与健身房。',
    ht_hs_StopService: '住客免费停车，配有充电桩。',
  },
  HardServiceHard: facilities({
    客房设施: '免费Wi-Fi 独立空调 24小时热水 智能门锁 迷你冰箱',
    酒店服务: '行李寄存 叫醒服务 自助洗衣 接站服务',
  }),
}

const HOMESTAY = {
  HotelPolicy: { ...POLICY, ht_hp_TakePeg: '可携带小型宠物，请提前告知。' },
  HardService: { ht_hs_BasicInfo: '2020年开业，房费含双人早餐。', ht_hs_HotelSpecial: '可体验采茶、挖笋和柴火饭。' },
  HardServiceHard: facilities({ 客房设施: '免费Wi-Fi 空调 24小时热水', 公共区域: '庭院 茶室 共用厨房 观景露台' }),
}
