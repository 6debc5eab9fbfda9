/*
 * Turns a spot's record into headed sections with an icon, ready to be shown. Each section first
 * drops its blocks without content, then `noticeSections` drops the sections that have no block
 * left.
 */
import { present } from '@/common/utils/text'
import { BookOpenText, BusFront, Clock, Info, type IconNode } from 'lucide'
import type { ScenicInfo } from '../model/ScenicInfo'

interface Block {
  heading?: string
  text?: string
  html?: string
}

/**
 * `html` counts only where `text` is null or undefined. With a bus route but no driving route, the
 * transport section keeps one block.
 */
const section = (heading: string, icon: IconNode, ...blocks: Block[]) => ({
  heading,
  icon,
  blocks: blocks.filter(({ text, html }) => present(text ?? html)),
})

/** What a spot tells its visitors, without the sections that it has left empty. */
export function noticeSections(scenic: ScenicInfo) {
  const { tm_ts_Opentime: opens, tm_ts_Time: hours, tm_BookKnow: notes, tm_TransportMessage: ways } = scenic
  // A label is put only before a value that is present: "开放时间：undefined" would be a filled text
  // and keep its section alive.
  return [
    section('开放时间', Clock, { text: present(opens) && `开放时间：${opens}` }),
    section('建议游玩时长', Clock, { text: present(hours) && `建议游玩时长：${hours}小时` }),
    section('景区开放时间', Clock, { html: notes?.tm_bk_OpenTime }),
    section(
      '景区介绍',
      BookOpenText,
      { heading: '景区简介', text: scenic.tm_ts_Introduce },
      { heading: '景区详情', html: scenic.tm_ts_Detailedintroduction },
    ),
    section(
      '交通信息',
      BusFront,
      { heading: '公交路线', text: ways?.tm_tm_Bus },
      { heading: '自驾路线', text: ways?.tm_tm_Drive },
    ),
    section('特殊人群政策', Info, { html: notes?.tm_bk_SpecialPolicy }),
    section('预订提醒', Info, { html: notes?.tm_bk_Remind }),
    section('温馨提示', Info, { html: notes?.tm_bk_HappyNotice }),
    section('票说明', Info, { html: notes?.tm_bk_TicketSay }),
    section('退改规则', Info, { html: notes?.tm_bk_ReturnRule }),
  ].filter(({ blocks }) => blocks.length)
}
