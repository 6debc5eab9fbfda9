/*
 * Holds the wallet books: organisations and their staff, wallet balances and the payment
 * statements. Managers are app users under a derived id, so `holderOf` finds a person by deriving
 * the ids again and comparing. `debit` is what lowers a balance, and it enters the payment in the
 * same step. Amounts are whole fen, and `payments` keeps the newest first, so new entries go to
 * the front.
 */
import { refuse } from '../kit/route'
import { newId, state } from '../kit/state'
import { dateTime } from '../kit/time'
import { FRIEND, READY, users } from '../kit/users'

/** An app user's account at the merchant service. */
export const managerOf = (userId: string) => `9${userId}`

export const holderOf = (managerId: string) =>
  users.find(({ profile }) => managerOf(profile.sm_ui_ID) === managerId) ?? refuse('用户不存在')

const [ME, OTHER] = [managerOf(READY.id), managerOf(FRIEND.id)]

const GROUP = { Id: '7001', Name: '翠岭文旅集团', SysType: '0', staff: [OTHER] }
const UNION = { Id: '7002', Name: '江阳区总工会', SysType: '0', staff: [] as string[] }
export const RESTAURANT = { Id: '7003', Name: '江阳老窖酒家', SysType: '1', staff: [ME] }
/** Nobody holds a wallet here. */
export const TEA_HOUSE = { Id: '7004', Name: '小满茶铺', SysType: '1', staff: [ME] }

const organs = [GROUP, UNION, RESTAURANT, TEA_HOUSE]

/**
 * Being on the staff is separate from holding a wallet: READY works at the restaurant and the tea
 * house but has wallets from the group and the union.
 */
export const organsOf = (managerId: string) => organs.filter(({ staff }) => staff.includes(managerId))

export const organById = (id: string) => organs.find(({ Id }) => Id === id) ?? refuse('收款商户不存在')

/** `Balance` is fen. */
export const wallets = state(() => [
  { Id: '801', ManagerId: ME, OrganId: GROUP.Id, OrganName: GROUP.Name, Balance: 128_650 },
  { Id: '802', ManagerId: ME, OrganId: UNION.Id, OrganName: UNION.Name, Balance: 30_000 },
  { Id: '803', ManagerId: OTHER, OrganId: UNION.Id, OrganName: UNION.Name, Balance: 8000 },
  { Id: '804', ManagerId: OTHER, OrganId: RESTAURANT.Id, OrganName: RESTAURANT.Name, Balance: 50_000 },
])
type Wallet = (typeof wallets)[number]

type Source = Pick<Wallet, 'ManagerId' | 'OrganId' | 'OrganName'>

/**
 * `OrganId` tells whose wallet paid and `DesOrganId` who received. An unknown payee is refused
 * here, before the caller has a record to store.
 */
export const aPayment = ({ ManagerId, OrganId, OrganName }: Source, DesOrganId: string, PayAmount: number) => ({
  Id: newId(),
  ManagerId,
  OrganId,
  OrganName,
  PayAmount,
  DesOrganId,
  DesOrganName: organById(DesOrganId).Name,
  Status: 1,
  CreateTime: dateTime(),
})

/** The statements, the newest first: 23 payments this month, 10 and 20 in the two before. */
export const payments = state(() => [23, 10, 20].flatMap(pastMonth))

/**
 * `flatMap` passes the index as `monthsAgo`, so 23 belongs to this month, 10 to the last and 20 to
 * the one before.
 */
function pastMonth(count: number, monthsAgo: number) {
  // Reads the local wall-clock time as if it were UTC, so that the UTC getters and `toISOString`
  // below give wall-clock dates back unshifted.
  const now = new Date(`${dateTime().replace(' ', 'T')}Z`)
  const startOf = (ago: number) => Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - ago)
  // The current month ends now and not at its last day, so no payment lies in the future.
  // `Date.UTC` accepts months below zero: in January, one month ago is December of the previous
  // year.
  const [start, end] = [startOf(monthsAgo), Math.min(+now, startOf(monthsAgo - 1))]
  return Array.from({ length: count }, (_, index) => {
    // Spreads the payments evenly, backwards from the end. With a count of 10, the first lies 6.3%
    // of the span before the end and the last 96.3%, so they stay inside the month with the newest
    // first.
    const time = new Date(end - ((end - start) * (index + 0.63)) / count)
    return {
      ...aPayment(wallets[index % 3 === 2 ? 1 : 0]!, RESTAURANT.Id, [1800, 3650, 12_800, 990, 2400][index % 5]!),
      Status: { 3: 2, 7: 0 }[index] ?? 1,
      CreateTime: time.toISOString().slice(0, 19).replace('T', ' '),
    }
  })
}

export function debit(wallet: Wallet, DesOrganId: string, fen: number) {
  // A payment may use up the whole balance, leaving 0. The record is made before the subtraction,
  // so a refused payee leaves the balance untouched.
  if (fen > wallet.Balance) refuse('钱包余额不足')
  payments.unshift(aPayment(wallet, DesOrganId, fen))
  wallet.Balance -= fen
}
