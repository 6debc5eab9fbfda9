/*
 * Drives the details page of a scenic spot against a sandbox service and checks what a visitor
 * sees. Five separate requests fill the page, so the tests hold, drop or refuse them with hold and
 * next, and count with sent what went out. The sandbox data is changed in place, which happens
 * before the page opens so that its first requests already meet the change. Several tests end in
 * expectWholePage: whatever order or failure came before, the page has to arrive at the same
 * state.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import { spotOf } from '../../sandbox/scenic'
import { featureTags } from '../../sandbox/scenic/featureTags'
import { BARE } from '../../sandbox/scenic/spots'
import { alarms, anAlarm } from '../../sandbox/sos/alarms'
import type { App } from '../support/App'
import { expect, test } from '../support/test'

/**
 * The endings of the request URLs, used both as keys for hold, next and sent and with endsWith on
 * the full URL. Letter case counts: the details start with nopowerapi, the tickets with
 * NopowerApi.
 */
const PATHS = {
  details: 'nopowerapi/ShowDetail',
  tickets: 'NopowerApi/TickType',
  groups: 'NopowerApi/TickTypeGroup',
  tags: 'NopowerApi/GetShowConfig',
  coupons: 'DiscountInfo/Select',
}
const NOTICE = '游客须知| 景点介绍>'

/**
 * Opens the page as a guest unless the third argument is true, which matters for tests that book
 * or take a coupon.
 */
const openSpot = (app: App, id = 1001, user = false) => app.open('ScenicDetailsPage', { id: String(id) }, { user })
const ticketNames = (app: App) => app.top.getByRole('listitem').getByRole('heading')

/**
 * Asks for something from each of the five replies: name, coupon, tag, groups and tickets. The
 * group counts 3, 2 and 1 add up to the six booking buttons. The check for retry and loading texts
 * stands last, because on a page that is still blank it would pass at once.
 */
async function expectWholePage(app: App) {
  await expect(app.text('翠岭云海风景区')).toBeVisible()
  await expect(app.text('满50元,减5元,最多可减20元')).toBeVisible()
  await expect(app.button('VR全景')).toBeVisible()
  await expect(app.button(/ \(\d\)$/)).toHaveText(['景区门票 (3)', '索道观光车 (2)', '优惠套票 (1)'])
  await expect(app.button('立即预定')).toHaveCount(6)
  await expect(app.text(/重试|获取数据中/)).toHaveCount(0)
}

// Tickets come before their groups in two of these orders and after them in the other two, and
// four different parts take the first place.
for (const order of [
  ['details', 'tickets', 'groups', 'coupons', 'tags'],
  ['tags', 'coupons', 'groups', 'tickets', 'details'],
  ['groups', 'details', 'tags', 'coupons', 'tickets'],
  ['coupons', 'tickets', 'tags', 'details', 'groups'],
] as const)
  test(`the replies arrive as ${order.join(', ')}`, async ({ app, page }) => {
    // All five are held before the page opens, or a quick reply could slip past the chosen order.
    const held = order.map((part) => ({ path: PATHS[part], release: hold(PATHS[part]) }))
    await openSpot(app)
    for (const { path, release } of held) {
      await expect.poll(() => sent(path)).toHaveLength(1)
      // The wait has to be set up before the release, since a reply that finishes before anyone
      // listens would be missed and the test would hang.
      const arrived = page.waitForEvent('requestfinished', (request) => request.url().endsWith(path))
      release()
      await arrived
    }
    await expectWholePage(app)
  })

test('without a connection one retry brings the whole page', async ({ app }) => {
  for (const path of Object.values(PATHS)) next(path, { drop: true })
  await openSpot(app)
  await app.tap('重试')
  await expectWholePage(app)
})

test('each part that failed is fetched again on its own, and tickets sell without their groups', async ({ app }) => {
  // The details are left out here, so the page itself stands and the four other parts offer a
  // retry of their own.
  for (const path of [PATHS.tickets, PATHS.groups, PATHS.tags, PATHS.coupons]) next(path, { status: 500 })
  await openSpot(app)
  await app.tap('预订与服务获取失败，点击重试')
  await app.tap('门票获取失败，点击重试')
  // At this point the groups have still failed, so six buttons show that tickets do not depend on
  // them.
  await expect(app.button('立即预定')).toHaveCount(6)
  await app.tap('门票分类获取失败，点击重试')
  await app.tap('优惠券获取失败，点击重试')
  await expectWholePage(app)
  expect(sent(PATHS.details)).toHaveLength(1)
})

test('tickets that were refused for a moment can be asked for again', async ({ app }) => {
  next(PATHS.tickets, { refuse: '系统繁忙' })
  await openSpot(app)
  // A refusal leads to the text for an empty list, not to the one for a failure, and that text is
  // itself the button that asks again.
  await app.button('暂无可预订的门票').tap()
  await expect(app.button('立即预定')).toHaveCount(6)
})

test('tickets wait two seconds for their groups, and then stay as they stand', async ({ app, page }) => {
  const release = hold(PATHS.groups)
  await openSpot(app)
  await expect(app.button('立即预定')).toHaveCount(6)
  const arrived = page.waitForEvent('requestfinished', (request) => request.url().endsWith(PATHS.groups))
  release()
  await arrived
  // Gives the page time to react to the late reply. Without the pause the count of zero would pass
  // before the groups had a chance to appear.
  await page.waitForTimeout(300)
  await expect(app.button('景区门票 (3)')).toHaveCount(0)
})

test('the chips choose a group, which stays chosen and folded whatever happens around it', async ({ app }) => {
  const { groups } = spotOf(1001)
  // No ticket of the spot has this id, so the group gets a chip but an empty list.
  groups.push({ Id: 9, Name: '年卡', TickArry: ['404'] })
  // No request carries them, so the service may leave them out.
  for (const group of groups.slice(2)) Object.assign(group, { Id: null })
  await openSpot(app, 1001, true)
  await app.tap('景区门票 (3)')
  await app.tab('索道观光车').tap()
  // Taking a coupon must disturb neither the chosen chip nor its two tickets.
  await app.tap('满减券')
  await expect(app.text('已领取')).toHaveCount(1)
  await expect(ticketNames(app)).toHaveText(['云海索道往返票', '观光车票'])

  await app.tab('年卡').tap()
  await expect(app.text('暂无可预订的门票')).toBeVisible()
  await app.tab('全部').tap()
  // The first group was folded before a chip was chosen and is still folded now, so 2 + 1 of the
  // six tickets are listed.
  await expect(ticketNames(app)).toHaveText(['云海索道往返票', '观光车票', /畅游套票/])

  await app.scrollToEnd()
  await expect(app.text('景点信息')).toBeVisible()
  // Counting starts at zero, so this is the second ticket of the list just checked, 观光车票.
  await app.button('立即预定').nth(1).tap()
  await expect(app.screens).toHaveCount(3)
  await expect(app.text('观光车票')).toBeVisible()
})

test('a guest who wants to book or complain is asked to log in, and one who calls for help is not', async ({ app }) => {
  await openSpot(app)
  for (const name of ['立即预定', '投诉建议']) {
    await app.tap(name)
    await expect(app.button(/登\s*录/).first()).toBeVisible()
    await app.back()
    // Back on the details page there are two screens again; the next tap must not land on the
    // login screen.
    await expect(app.screens).toHaveCount(2)
  }
  await app.tap('一键求助')
  await expect(app.button('电话报警')).toBeVisible()
})

test('the tags open what they stand for', async ({ app }) => {
  featureTags[4]!.push({ Id: 16, Title: '客房' })
  await openSpot(app, 1001, true)
  await app.tap('客房')
  await expect(app.toast).toHaveText('正在开发中，敬请期待...')
  await app.tap('门票')
  const heading = app.top.getByRole('heading', { name: '门票预订' })
  await expect(heading).toBeInViewport({ ratio: 1 })
  await expect(app.text('景点信息')).toBeVisible()
  await app.tap('VR全景')
  await expect(app.top.frameLocator('iframe').getByText('环视翠岭云海风景区')).toBeVisible()
})

test('no tags leave nothing to book; they are asked for until there are some, and then kept', async ({ app }) => {
  next(PATHS.tags, { body: '{"resultcode":"200","data":[]}' })
  await app.open('ScenicListPage')
  // The first visit gets the empty reply and shows no tickets, the second asks again and shows
  // three, the third uses what the second brought. That makes two requests for three visits.
  for (const tickets of [0, 3, 3]) {
    await app.tap('月亮湾湿地公园')
    await expect(app.text(NOTICE)).toBeVisible()
    // While parts are still loading there are no booking buttons either, so a count of zero would
    // prove nothing yet.
    await expect(app.text('获取数据中...')).toHaveCount(0)
    await expect(app.button('立即预定')).toHaveCount(tickets)
    await app.tap('返回')
    await expect(app.screens).toHaveCount(2)
  }
  expect(sent(PATHS.tags)).toHaveLength(2)
})

test('the notice shows what the spot has written, its rich texts at their full height', async ({ app }) => {
  // The assignment is shallow and replaces the whole transport message. The word 'null' counts as
  // nothing written, so of bus and car only 自驾路线 gets a heading.
  Object.assign(spotOf(1001).details, {
    tm_ts_Time: '2-3',
    tm_ts_Introduce: '',
    tm_TransportMessage: { tm_tm_Bus: 'null', tm_tm_Drive: '沿江直行' },
  })
  await openSpot(app)
  await app.tap(NOTICE)
  const headings =
    '游客须知 开放时间 建议游玩时长 景区开放时间 景区介绍 景区详情 交通信息 自驾路线 特殊人群政策 预订提醒 温馨提示 票说明 退改规则'
  await expect(app.top.getByRole('heading')).toHaveText(headings.split(' '))
  await expect(app.text('建议游玩时长：2-3小时')).toBeVisible()

  const lastText = app.top.locator('iframe').last().contentFrame().getByText('未使用的门票可随时申请退款')
  // The end of the page moves down while the rich texts grow, so one scroll may stop short. The
  // short inner timeout lets a failed round end soon and scroll again.
  await expect(async () => {
    await app.scrollToEnd()
    await expect(lastText).toBeInViewport({ ratio: 0.95, timeout: 1000 })
  }).toPass()
})

test('the notice shows nothing that a rich text above it is still going to push down', async ({ app, page }) => {
  await openSpot(app)
  await expect(app.text(NOTICE)).toBeVisible()
  // Keeps the real message events in reports before the page can act on them. The paused
  // animations make sure that no section fades in merely because time passes.
  await page.evaluate(`{
    window.reports = []
    window.keepBack = (event) => event.isTrusted && (event.stopImmediatePropagation(), reports.push(event))
    addEventListener('message', keepBack, true)
    document.head.insertAdjacentHTML('beforeend', '<style>.notice { animation-play-state: paused !important }</style>')
  }`)
  await app.tap(NOTICE)
  const section = (heading: string) => app.top.locator('.notice').filter({ hasText: heading })
  await expect(section('建议游玩时长')).toHaveCSS('opacity', '1')
  await expect(section('交通信息')).toHaveCSS('opacity', '0')

  // The catcher goes first, then the reports are sent again in their old order, with their source,
  // so that the page can still tell which frame is speaking.
  await page.evaluate(`{
    removeEventListener('message', keepBack, true)
    for (const { data, source } of reports) dispatchEvent(new MessageEvent('message', { data, source }))
  }`)
  await expect(section('退改规则')).toHaveCSS('opacity', '1')
})

test('the head of the page calls the spot and shows it on the map', async ({ app }) => {
  await openSpot(app)
  await expect(app.text(NOTICE)).toBeVisible()
  await app.tap('联系商家')
  await expect(app.toast).toHaveText('请用手机拨打 08305551001')
  await app.button('地图/周边').tap()
  await expect(app.button('导航')).toBeVisible()
  await expect(app.text('四川省泸州市江阳区方山镇云峰路1号')).toBeVisible()
})

test('during a network alarm its tag carries the badge and opens the chat over the dialog', async ({ app }) => {
  alarms.push(anAlarm(READY.id, '0'))
  await app.start({ user: true })
  await app.tap('景区')
  await expect(app.field('请输入景区关键字搜索')).toBeVisible()
  await app.tap('月亮湾湿地公园')
  await app.button('一键求助 网络报警等待处理').tap()
  await expect(app.field('输入消息')).toBeVisible()
  // Going back closes the chat alone; the dialog it was opened over is still there.
  await app.back()
  await expect(app.button('静默报警')).toBeVisible()
})

test('a listing with nothing but its name is a tidy page', async ({ app }) => {
  await openSpot(app, BARE)
  await expect(app.text('白鹭洲')).toBeVisible()
  await expect(app.text('暂无地址信息')).toBeVisible()
  await expect(app.text('暂无可预订的门票')).toBeVisible()
  // The texts above have to be visible first, as an empty page would contain none of these words
  // either.
  await expect(app.text(/null|undefined|NaN|优惠券|认领|\d张/)).toHaveCount(0)
  await app.tap(NOTICE)
  await expect(app.text('暂无相关数据')).toBeVisible()
})

test('a ticket without a price is not offered as free, and a tag without a picture still has one', async ({ app }) => {
  delete spotOf(1002).tickets[0]!.SalesPrice
  // One picture cannot be loaded and the other is not named at all; both tags fall back to an svg,
  // hence the count of two. The list must not be empty, or no tickets would show.
  featureTags[4] = [
    { Id: 15, Title: '门票', IconUrl: '/sandbox/gone.png' },
    { Id: 99, Title: '新玩法' },
  ]
  await openSpot(app, 1002)
  await expect(app.top.getByRole('listitem')).toHaveText([/成人票\s*价格以订单为准/, /￥29\.90/, /￥0\.00/])
  await expect(app.top.locator('.tag-cell svg:visible')).toHaveCount(2)
})
