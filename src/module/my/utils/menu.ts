/*
 * Builds the rows of the personal centre as plain data, grouped into cards. With a user, `menuOf`
 * gives the account card and a second card that joins the service and app rows; without one, only
 * the app rows remain. Building opens nothing: pages, calls and the update check wait in the
 * `onClick` handlers. The rows keep no link to the user, so the menu must be built again when the
 * user changes.
 */
import { webPage } from '@/common/constant/settings'
import type { UserInfo } from '@/common/model/UserInfo'
import { BlueLockPage, CommonInfoPage, EnterpriseWallet2Page, OrderPage } from '@/common/navigation/screens'
import { push } from '@/common/navigation/stack'
import { openWebPage } from '@/common/page/openWebPage'
import { launchPhone } from '@/common/phone/launchPhone'
import { Updage } from '@/common/update/VersionUpdating'
import { passes } from '@/common/utils/form'
import {
  BedDouble,
  CircleHelp,
  ClipboardList,
  Contact,
  Headset,
  IdCard,
  KeyRound,
  LockKeyholeOpen,
  Mail,
  RefreshCw,
  UserRoundX,
  WalletCards,
  type IconNode,
} from 'lucide'

/**
 * These functions import their pages when called, so loading the menu does not pull the pages in.
 */
const IdCardPage = () => import('../page/IdCardPage.vue')
const ModifyPasswordPage = () => import('../page/ModifyPasswordPage.vue')
const PayPasswordPage = () => import('../page/PayPasswordPage.vue')
const FeedbackPage = () => import('../page/FeedbackPage.vue')
const AccountCancellationPage = () => import('../page/AccountCancellationPage.vue')

/**
 * Vite fills this in at build time. The same text is shown in the row and dialled.
 */
const SERVICE_PHONE: string = import.meta.env.VITE_SERVICE_PHONE
const HELP = 'H5/#/pcHome?PowerId=46760&OrganId=11019'

/**
 * A row without `onClick` only informs, as the identity row does once `passRealCert` is '1'.
 */
type Row = { icon: IconNode; label: string; value?: string; noArrow?: boolean; onClick?: () => unknown }

/** The rows of the personal centre, card by card. */
export const menuOf = (user: UserInfo | undefined, version: string): Row[][] =>
  user ? [accountRows(user), [...serviceRows, ...appRows(version)]] : [appRows(version)]

/**
 * `passes` guards the lock page: without a bound phone the click ends in its message and nothing
 * is pushed. Any `passRealCert` other than '1', a missing one included, leads to `IdCardPage`.
 */
const accountRows = ({ smUiPhone, passRealCert }: UserInfo): Row[] => [
  { icon: WalletCards, label: '支付', onClick: () => push(EnterpriseWallet2Page) },
  { icon: ClipboardList, label: '我的订单', onClick: () => push(OrderPage) },
  { icon: BedDouble, label: '我的入住', onClick: () => passes([smUiPhone, '未绑定手机号！']) && push(BlueLockPage) },
  passRealCert === '1'
    ? { icon: IdCard, label: '实名认证', value: '已认证' }
    : { icon: IdCard, label: '实名认证', onClick: () => push(IdCardPage) },
  { icon: LockKeyholeOpen, label: '修改密码', onClick: () => push(ModifyPasswordPage) },
  { icon: KeyRound, label: '设置支付密码', onClick: () => push(PayPasswordPage) },
  { icon: Contact, label: '常用信息', onClick: () => push(CommonInfoPage) },
]

/**
 * Depends on neither user nor version, so it is built once, and `menuOf` copies its rows into a
 * new card.
 */
const serviceRows: Row[] = [
  { icon: Mail, label: '用户反馈', onClick: () => push(FeedbackPage) },
  { icon: CircleHelp, label: '常见问题', onClick: () => openWebPage(webPage(HELP), '常见问题') },
  { icon: UserRoundX, label: '注销账号', onClick: () => push(AccountCancellationPage) },
]

/**
 * These rows are also shown when nobody is logged in, so none of them may rely on a user.
 */
const appRows = (version: string): Row[] => [
  { icon: RefreshCw, label: '检查更新', value: version, noArrow: true, onClick: () => Updage(true) },
  { icon: Headset, label: '联系客服', value: SERVICE_PHONE, noArrow: true, onClick: () => launchPhone(SERVICE_PHONE) },
]
