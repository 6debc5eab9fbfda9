/*
 * Answers the requests about what a user has earned: the reward pot and its top-up, the income
 * rows, the promoted team and the user's own promoter. The user comes from the token, and the
 * reading routes also require the body to name that same user. Income and team rows are generated
 * for the ready account, so another account gets empty lists. Pots and promoter bindings are
 * shared state that the routes change in place.
 */
import { inTurn, past } from './earnings/past'
import { askerOf, own, potOf } from './earnings/pots'
import { prepay } from './kit/prepay'
import { ok, paged, refuse, route } from './kit/route'
import { state } from './kit/state'
import { userOf, users } from './kit/users'

route('main/UserPot/SelectUserFeeAndOld', ({ body }) => ok(potOf(askerOf(body, 'userId'))))

route('main/userpot/MakePotChargeParam', ({ body }) => {
  // `potOf` creates a missing pot and returns the stored object, so `onPaid` can add to it later.
  // The balance does not change when the request is made, only once the payment calls back.
  const pot = potOf(userOf(body).profile.sm_ui_ID)
  const fen = body.totalFee
  if (body.payType !== '8') refuse('不支持的支付方式')
  // Fen are whole, so 1 passes while 0, 12.5 and the string '100' are refused.
  if (!Number.isSafeInteger(fen) || fen <= 0) refuse('充值金额有误')
  return ok(prepay({ name: '钱包充值', fen, onPaid: () => (pot.freeMoney += fen) }))
})

// `IncomeMoney` is yuan; `operType` 1 is earned as a promoter, 0 as a merchant.
const incomes = state(() => [
  ...past(23, 2, (index, CreateTime) => ({
    operType: 1,
    OrderName: inTurn(
      index,
      '翠岭云海风景区成人票',
      '江城国际大酒店豪华江景大床房',
      '合江晚熟荔枝5斤装',
      '青溪竹海避暑二日游（含全笋宴）',
    ),
    IncomeMoney: inTurn(index, 4.8, 19.68, 3.84, 23.88),
    CreateTime,
  })),
  ...past(20, 1, (index, CreateTime) => ({
    operType: 0,
    OrderId: CreateTime.replace(/\D/g, ''),
    OrderName: inTurn(index, '小满茶舍双人茶席', '纳溪特早茶礼盒装', '采茶制茶半日体验'),
    IncomeMoney: inTurn(index, 127.23, 267.06, 97.41),
    FeeRate: inTurn(index, 0.006, 0.0035, 0.006),
    IsOut: index < 2 ? 0 : 1,
    CreateTime,
  })),
])

route('main/OrderIncomeDetail/SelectIncomeInfo', ({ body }) =>
  paged(
    own(incomes, body, 'userId').filter(({ operType }) => operType === body.operType),
    body,
  ),
)

/**
 * With index 2 the row reads as a merchant promotion, already passed, with user number 31806 - 274
 * = 31532.
 */
const team = state(() =>
  past(23, 3, (index, time) => ({
    sm_ii_ID: String(index + 1),
    sm_ii_UserBeID: String(31_806 - index * 137),
    SpreadName: index % 5 === 2 ? '商户推广' : '用户推广',
    PassState: index < 2 ? '待审核' : '已通过',
    sm_ii_CreateTime: time,
  })),
)

route('main/IntroduceInfo/QuerySpread', ({ body }) => paged(own(team, body, 'sm_ii_UserID'), body))

/** Beside every account of the sandbox, this one can be named as a promoter. */
export const PROMOTER = { id: '10086', phone: '13600136000' }

/** By the id of the promoted user. */
const promoters = state((): Record<string, string> => ({}))

route('main/userinfo/getExtender', ({ body }) => ok(Number(promoters[askerOf(body, 'userId')] ?? 0)))

route('main/userinfo/EnterExtender', ({ body }) => {
  const { sm_ui_ID } = userOf(body).profile
  const known = [PROMOTER, ...users.map(({ profile }) => ({ id: profile.sm_ui_ID, phone: profile.sm_ui_UserCode }))]
  // The entry may be an id or a phone number, but must be a string, as `includes` compares
  // strictly.
  const promoter = known.find(({ id, phone }) => [id, phone].includes(body.extenderId))
  // A binding is final: this check comes before the write, so a second attempt cannot replace the
  // first promoter.
  if (promoters[sm_ui_ID]) refuse('已绑定推广人，不可修改')
  if (!promoter) refuse(`推广人不存在（沙箱中可填写${PROMOTER.id}）`)
  if (promoter.id === sm_ui_ID) refuse('不能填写自己')
  promoters[sm_ui_ID] = promoter.id
  return ok(null, '绑定成功')
})
