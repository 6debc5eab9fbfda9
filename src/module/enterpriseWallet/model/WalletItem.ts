import { record, texts, type RecordOf } from '@/common/model/record'
import { UNKNOWN, yuanText } from '@/common/utils/money'
import { toNumber } from '@/common/utils/numbers'

/** One wallet that a user holds in an organisation. `Balance` is fen. */
export const WalletItem = record(texts('Id', 'OrganId', 'OrganName', 'Balance'))
export type WalletItem = RecordOf<typeof WalletItem>

export const balanceText = ({ Balance }: WalletItem) => yuanText(Balance) || UNKNOWN

/** One balance that is no number makes the total unknown. */
export const totalText = (wallets: WalletItem[]) =>
  yuanText(wallets.reduce((sum, { Balance }) => sum + (toNumber(Balance) ?? NaN), 0)) || UNKNOWN

/** Whether a balance that is no number suffices is for the service to say. */
export const covers = ({ Balance }: WalletItem, fen: number) => fen <= (toNumber(Balance) ?? Infinity)
