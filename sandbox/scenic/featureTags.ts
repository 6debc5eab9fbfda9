/*
 * Holds the feature entries that `GetShowConfig` returns for a `SysType`, in display order.
 */
import { state } from '../kit/state'
import { icon, type IconName } from '../pictures'

/**
 * An Id stands for the same feature in both lists, though its title may differ: 24 is news under
 * either business, worded for spots in one and for hotels in the other.
 */
const tag = (Id: number, Title: string, name: IconName) => ({ Id, Title, IconUrl: icon(name) })

/** What the details of a listing offer, by business: "4" scenic spots, "2" hotels. */
export const featureTags = state<Record<string, { Id: number; Title: string; IconUrl?: string }[]>>(() => ({
  4: [
    tag(15, '门票', 'ticket'),
    tag(23, 'VR全景', 'panorama'),
    tag(26, '语音导览', 'audioGuide'),
    tag(25, '旅游攻略', 'strategy'),
    tag(24, '景区动态', 'news'),
    tag(34, '周边住宿', 'homestay'),
    tag(35, '周边美食', 'food'),
    tag(27, '投诉建议', 'complaint'),
    tag(28, '一键求助', 'sos'),
  ],
  2: [
    tag(16, '客房', 'room'),
    tag(26, '语音导览', 'audioGuide'),
    tag(25, '旅游攻略', 'strategy'),
    tag(24, '酒店动态', 'news'),
    tag(34, '周边住宿', 'homestay'),
    tag(35, '周边美食', 'food'),
    tag(27, '投诉建议', 'complaint'),
    tag(28, '一键求助', 'sos'),
  ],
}))
