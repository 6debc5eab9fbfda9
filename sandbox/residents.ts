/*
 * Serves the lists of repair reports and suggestions and takes in new ones. Both lists live in
 * shared state and start with examples; new entries go to the front, and a listing shows a user's
 * own entries at one company, page by page. A new report then moves on by itself through timers
 * that change the stored object.
 */
import { uploaded } from './files'
import { later } from './kit/otherSide'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { dateTime } from './kit/time'
import { READY, userOf } from './kit/users'
import { picture } from './pictures'

// What residents tell their property company: repair reports, and complaints or suggestions. The newest stand first.

const TYPE_NAMES: Body = { 1: '入室维修', 2: '公共区域' }

/**
 * The differences are spread last, so they replace the defaults: the examples keep the ready-made
 * user and company 9001, while the routes pass their own.
 */
const anEntry = (differences: Body): Body => ({
  Id: newId(),
  TradeId: '9001',
  UserId: READY.id,
  CreateTime: dateTime(),
  ...differences,
})

const aReport = (differences: Body) =>
  anEntry({ TypeName: TYPE_NAMES[differences.Type], StateName: '待处理', FinishTime: '', Remark: '', ...differences })

const finished = (days = 0) => ({ StateName: '已完成', FinishTime: dateTime(days) })

const AT_HOME =
  '厨房水龙头漏水 卫生间地漏堵塞 入户门锁不灵 客厅灯跳闸 阳台窗户渗水 对讲机没有声音 热水器水压太小 卧室墙面开裂'.split(
    ' ',
  )
const OUTSIDE =
  '楼道感应灯不亮 电梯运行有异响 单元门关不严 车库顶棚滴水 路灯损坏 井盖松动 健身器材生锈 垃圾房门损坏 消防通道被占'.split(
    ' ',
  )

/**
 * The first example is still in progress. The others step back 19.3 days apiece and finish 0.9
 * days after they were made: the second at -20.5 and -19.6 days.
 */
const reports = state(() =>
  [...AT_HOME, ...OUTSIDE].map((Contents, index) =>
    aReport({
      Contents,
      Type: AT_HOME.includes(Contents) ? 1 : 2,
      Contact: '林小满',
      ContactPhone: READY.phone,
      Address: AT_HOME.includes(Contents) ? '翠岭花园1栋1单元101' : '翠岭花园1栋',
      CreateTime: dateTime(-1.2 - index * 19.3),
      ...(index ? finished(-0.3 - index * 19.3) : { StateName: '处理中', Remark: '工作日下午六点后在家' }),
    }),
  ),
)

const suggestions = state(() => [
  anEntry({
    Title: '中庭绿化需要修剪',
    MyContent: '中庭的竹子和灌木已经挡住步道，晚上散步看不清路，希望尽快安排修剪。',
    ResourceList: [picture('bamboo', 1), picture('bamboo', 2), picture('town', 3)].map((Url) => ({ Url })),
  }),
  anEntry({ Title: '建议增设电动车充电桩', MyContent: '1栋楼下的充电位太少，下班后常常排不上。', ResourceList: [] }),
])

function ownPage(entries: Body[], body: Body) {
  const { sm_ui_ID } = userOf(body).profile
  // The comparison is strict, so the company's id has to arrive as a string, as it is stored.
  return paged(
    entries.filter(({ UserId, TradeId }) => UserId === sm_ui_ID && TradeId === body.TradeId),
    body,
  )
}

route('main/Api/ReportRepairList', ({ body }) => ownPage(reports, body))

route('main/Api/ReportRepairAdd', ({ body }) => {
  const UserId = userOf(body).profile.sm_ui_ID
  const { TradeId, Type, Contact, ContactPhone, Contents, Address, Remark } = body
  // Looking the type up makes an unknown one fail just like an empty field. The remark is not in
  // the list, so it may be blank.
  if (![TradeId, TYPE_NAMES[Type], Contact, ContactPhone, Contents, Address].every(Boolean))
    refuse('请填写完整的报修信息')
  const report = aReport({ UserId, TradeId, Type, Contact, ContactPhone, Contents, Address, Remark })
  reports.unshift(report)
  // `finished()` is called inside the inner timer, so the finishing time is that of the last step,
  // not of the submission.
  later(() => {
    report.StateName = '处理中'
    later(() => Object.assign(report, finished()), 20)
  })
  return ok(null, '提交成功，物业会尽快处理')
})

route('main/Api/ComplaintList', ({ body }) => ownPage(suggestions, body))

route('main/Api/ComplaintAdd', ({ body }) => {
  const UserId = userOf(body).profile.sm_ui_ID
  const { TradeId, Title, MyContent } = body
  if (!Title || !MyContent) refuse('标题和内容不能为空')
  // Each picture is rebuilt with its `Url` alone, so further keys in the form are dropped.
  const ResourceList = body.ResourceList.map(({ Url }: Body) => ({ Url: uploaded(Url) }))
  suggestions.unshift(anEntry({ UserId, TradeId, Title, MyContent, ResourceList }))
  return ok(null, '提交成功，感谢您的反馈')
})
