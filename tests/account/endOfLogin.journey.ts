/*
 * Follows one user's alarm, connections, wallet and video call through a new home screen and the
 * end of the login, then logs in another user and looks for anything left over. It is one long
 * test because the late checks compare against what was gathered early: connections, tokens and
 * recordings. Both users go through openWallet and openProduct, so the same screens are read for
 * each.
 */
import { guests, ring } from '../../sandbox/calls'
import { FRIEND, READY } from '../../sandbox/kit/users'
import { aFrame, connections, pushFrame } from '../../sandbox/notifications'
import { recordings } from '../../sandbox/sos/alarms'
import { payShownCode, tempOrders } from '../../sandbox/wallet/codes'
import { expectFrames } from '../calls/support'
import { expectTotals } from '../earnings/support'
import { badge as cartBadge, putInCart } from '../mall/support'
import { badge, openSosDialog, raise, RECORD } from '../sos/support'
import { expectOnlyLogin, logIn } from '../support/account'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { comeBack } from '../support/fingers'
import { expect, test } from '../support/test'
import { shownCode } from '../wallet/support'

test.use({ permissions: ['camera', 'microphone'] })

/** Both sockets and the chat, and none of them one of `old`. */
const expectOnline = ({ id, phone }: typeof READY, old: unknown[] = []) =>
  expect
    .poll(() => [id, phone].map((name) => connections(name).filter((it) => !old.includes(it)).length))
    .toEqual([2, 1])

async function openWallet(app: App) {
  await app.tab('我的').tap()
  await app.tap('支付')
}

async function openProduct(app: App) {
  await app.tab('首页').tap()
  await app.button('搜目的地').tap()
  await app.tab('购物').tap()
  await app.field('请输入搜索关键词').fill('手绘油纸伞')
  await app.button('手绘油纸伞').tap()
  await expect(app.text('￥158.0起')).toBeVisible()
}

test('what runs for a user outlasts a new home, ends with a login elsewhere, and is not the next user’s', async ({
  app,
  page,
}) => {
  // Triples the time limit, as two users are gone through in one test.
  test.slow()
  const camera = await fakeCamera(page)
  const tokens = new Set<string>()
  page.on('request', (request) => {
    // The alarm's last segment outlives the login, and goes out with its token.
    if (!request.url().endsWith(RECORD)) tokens.add(/"token":"([^"]+)"/.exec(request.postData() ?? '')?.[1] ?? '')
  })
  // Gives the first user a cart badge of 1, which the second must not see.
  putInCart('桂圆干')
  await openSosDialog(app)
  await raise(app, '静默报警')
  await expect.poll(camera.inUse).toEqual(['audio'])
  await app.back()
  await app.tab('消息').tap()
  await expect(app.text('管家小翠')).toBeVisible()
  await app.tab('推广').tap()
  await expectTotals(app, '268.45', '860.0', '42.8')
  await openProduct(app)
  await expect(cartBadge(app)).toHaveText('1')
  await app.tap('返回')
  await expect(app.tab('购物')).toBeVisible()
  await app.back()

  // Taken before the home is replaced, so that expectOnline counts only connections opened since.
  const old = connections()
  await openWallet(app)
  await expect(app.text('￥1586.5')).toBeVisible()
  await app.tap('付款码')
  await expect(shownCode(app)).toBeVisible()
  payShownCode(tempOrders[0]!.TempOrderId, 1250)
  await app.tap('返回翠岭游方首页')
  await expect(app.screens).toHaveCount(1)
  await expect(badge(app, '静默报警等待处理')).toBeVisible()
  await expectOnline(READY, old)
  // The alarm still records through the new home, so the microphone has to be in use.
  expect(await camera.inUse()).toEqual(['audio'])

  ring(READY.id, 7)
  await app.tap('接听')
  await expectFrames(app)
  // This frame ends the login. The microphone, the connections and the guest in the call's room
  // all have to go with it, each polled because closing takes a moment.
  pushFrame(READY.id, aFrame({ MessageType: 4 }), 'tls')
  await expectOnlyLogin(app)
  await expect.poll(camera.inUse).toEqual([])
  await expect.poll(() => connections()).toEqual([])
  await expect.poll(() => guests.filter(({ socket }) => socket)).toEqual([])

  // Requests without a token were gathered as an empty text, which would match between any two
  // users, so it is left out. Emptying the set before the next login keeps the second user's
  // tokens apart.
  const before = [...tokens].filter(Boolean)
  tokens.clear()
  await comeBack(app)
  await logIn(app, FRIEND)
  await expectOnline(FRIEND)
  // Waiting for this button shows that the home is drawn; the count of 0 below would also pass on
  // an empty screen.
  await expect(app.button(/救助/)).toBeVisible()
  await expect(badge(app, /报警/)).toHaveCount(0)
  await app.tab('推广').tap()
  await expectTotals(app, '0.0', '0.0', '0.0')
  await comeBack(app)
  await openWallet(app)
  await expect(app.text('￥580.0')).toBeVisible()
  await app.back()
  await openProduct(app)
  await expect(cartBadge(app)).toHaveCount(0)
  expect(connections(READY.phone)).toEqual([])
  expect(before.filter((token) => tokens.has(token))).toEqual([])
  // Every recording has to belong to the first user, including a last segment that arrives late.
  await expect.poll(() => new Set(recordings.map(({ userId }) => userId))).toEqual(new Set([READY.id]))
})
