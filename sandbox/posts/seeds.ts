/*
 * Supplies the texts for a listing's posts and shapes comments and replies. `writePosts` fills the
 * templates with the name, address, phone and pictures of a place. Template positions decide ids,
 * categories, covers and praise, so reordering the lists changes more than the order shown. The
 * comment and reply shapes are also used for entries that users add later.
 */
import { newId } from '../kit/state'
import { dateTime } from '../kit/time'
import { picture } from '../pictures'
import type { Place } from '../region/places'

export const CATEGORIES = ['最新活动', '游玩贴士']

/** The categories take turns. "@" stands for the listing's name. */
const POSTS = [
  [
    '@周末晨游开始报名，一起去等第一缕阳光',
    '每周六、周日早上六点集合，由熟悉山路的向导带队，全程约两小时，每场限三十人。',
  ],
  ['第一次来@，这几件事先知道', '上午十点前人最少。早晚温差大，记得带一件薄外套，穿一双好走的鞋。'],
  ['非遗手作课：亲手画一把油纸伞', '老师傅现场教学，材料都已备好，画完的伞可以带回家。'],
  ['自驾与停车指南', '导航到正门即可。停车场有充电桩，节假日建议九点前到达。'],
  ['摄影大赛征稿，最高可得全年免费畅游', '手机、相机作品均可参加，每人限投五幅，入选作品将在大厅展出。'],
  ['带孩子出行，可以这样安排', '服务台可以免费借用婴儿车，母婴室在一楼东侧。'],
  ['夜游灯会本月亮灯', '每晚七点半亮灯，沿途有民乐演出和小吃摊。'],
  ['雨天也好玩的三个去处', '茶室、展厅和长廊彼此相连，不用打伞也能逛上半天。'],
  ['新茶开采，邀你来当一天茶农', '上午采茶，下午跟着师傅炒茶，自己做的茶自己带走。'],
  ['本地人推荐的五样小吃', '黄粑、猪儿粑、豆花、白糕和凉糕，出门步行十分钟都能吃到。'],
  ['志愿讲解员招募中', '年满十八岁、普通话流利即可报名，我们提供培训和午餐。'],
  ['行李寄存与失物招领', '行李可在服务台免费寄存到当天晚上八点。'],
] as const

/**
 * Newest first: the position sets both age and avatar. The last two entries double as the comments
 * of the other posts.
 */
const COMMENTS = [
  ['山间有风', '上周刚参加过，六点的云海真的值得早起！'],
  ['13712345678', '请问六岁的小朋友可以一起去吗？'],
  ['阿柚', '向导人很好，一路讲了不少故事。'],
  ['慢慢走', '已报名，希望周六是个晴天。'],
  ['老周爱拍照', '建议带上三脚架。日出前二十分钟光线变化最快，东侧的栏杆边是最好的位置，去晚了就没有了。'],
  ['小满的猫', '照片太好看了'],
  ['江边散步', '停车方便吗？'],
  ['一颗荔枝', '带爸妈去的，路不难走。'],
  ['清和', '早上有点冷，记得多穿一件。'],
  ['南山南', '下山后的那碗豆花绝了。'],
  ['麦子', '收藏了，下个月去。'],
  ['远行客', '第三次来了，每次都不一样。'],
] as const

const REPLIES =
  '同感！ 几点出发的？ 人多不多？ 羡慕 我也想去 求机位 下周见 确实值得 冷不冷？ 已报名 说走就走 谢谢分享'.split(' ')

/**
 * New replies and seeded ones share this shape; without an avatar the portrait is left empty.
 */
export const aReply = (name: string, text: string, avatar = '') => ({
  ps_r_Id: newId(),
  ps_r_UserName: name,
  ps_r_UserHeadPortrait: avatar,
  ps_r_Content: text,
})

/**
 * `info` is what readers receive, while replies and the ids of those who praised are kept beside
 * it. With no `daysAgo` the comment is dated now.
 */
export const aComment = (name: string, text: string, avatar = '', daysAgo = 0) => ({
  info: {
    ps_c_Id: newId(),
    ps_c_UserName: name,
    ps_c_UserHeadPortrait: avatar,
    ps_c_Content: text,
    ps_c_Time: dateTime(-daysAgo),
  },
  replies: [] as ReturnType<typeof aReply>[],
  praisedBy: [] as string[],
})

/** The first post has twelve comments, and the first of those twelve replies. */
export function writePosts(place: Place) {
  // After the first post, comments are cut from position 10, 11 or 12 of the list: post 1 gets
  // one, post 2 none and post 3 two. Ages start at 0.3 days and grow by 0.71, so the first post's
  // run to about 8.1 days.
  const posts = POSTS.map(([title, text], index) => {
    // Covers go round the place's pictures, with the post's index put before the ending: for index
    // 3, 'a.webp' becomes 'a-3.webp'. The place needs at least one picture, or there is nothing to
    // rename.
    const cover = place.pictures[index % place.pictures.length]!.replace('.webp', `-${index}.webp`)
    return {
      info: {
        ps_pc_Id: place.id * 100 + index,
        ps_ct_Id: place.id * 10 + (index % CATEGORIES.length),
        ps_pt_Title: title.replace('@', place.name),
        ps_pt_Picture: [cover, ...place.pictures].join(','),
        ps_pt_Content: `<p>${text}</p><p><img src="${cover}" width="600" height="400" alt=""></p>
          <p>地址：${place.address}<br>咨询：<a href="tel:${place.phone}">${place.phone}</a></p>`,
        PraisePoints: 128 - index * 9,
      },
      comments: COMMENTS.slice(index ? 10 + (index % 3) : 0).map(([name, words], age) =>
        aComment(name, words, picture('avatar', 10 + age), 0.3 + age * 0.71),
      ),
      praisedBy: [] as string[],
    }
  })
  // Names are taken from the end of the comment list, and avatar 21 - index is the one that author
  // has under the first post. There may not be more replies than comments, or the name lookup
  // would run off the list.
  posts[0]!.comments[0]!.replies = REPLIES.map((text, index) =>
    aReply(COMMENTS[11 - index]![0], text, picture('avatar', 21 - index)),
  )
  return posts
}
