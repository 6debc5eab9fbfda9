/*
 * Builds the grid of entries, each with a title, a picture and what a tap on it does. All but the
 * last push a page. The last asks the service for the user's promoter first, then shows the id or
 * opens the dialog for entering one.
 */
import type { ModelItem } from '@/common/model/ModelItem'
import { ApplyEnterPage } from '@/common/navigation/screens'
import { openDialog, push } from '@/common/navigation/stack'
import { showCommonDialog } from '@/common/widget/MyDialog'
import PromoterDialog from '../widget/PromoterDialog.vue'
import { getExtender } from './goHttp'

/**
 * These are loaders, not pages: push is handed the function, and the page is imported when that is
 * called.
 */
const MyDiscountPage = () => import('../page/MyDiscountPage.vue')
const MyEarningsPage = () => import('../page/MyEarningsPage.vue')
const MerchantsBenefitPage = () => import('../page/MerchantsBenefitPage.vue')
const WithdrawalRecordPage = () => import('../page/WithdrawalRecordPage.vue')
const GeneralizePage = () => import('../page/GeneralizePage.vue')
const QRCodePage = () => import('../page/QRCodePage.vue')
const IntegralPage = () => import('../page/IntegralPage.vue')

/**
 * Asks again on every tap, so a promoter entered since the last one is shown. An empty id is falsy
 * and leads to PromoterDialog.
 */
async function goMyPromoter() {
  const promoter = await getExtender()
  await (promoter ? showCommonDialog(`我的推广人：${promoter}`) : openDialog(PromoterDialog))
}

/**
 * The picture is a bare file name: "sjrz" becomes /images/sjrz.svg, so a new entry needs its SVG
 * there.
 */
const entry = (title: string, picture: string, onTap: () => unknown): ModelItem => ({
  title,
  image: `/images/${picture}.svg`,
  onTap,
})

/** The grid of the tab. */
export const entries = [
  entry('商家入驻', 'sjrz', () => push(ApplyEnterPage)),
  entry('我的优惠券', 'money_5', () => push(MyDiscountPage)),
  entry('我的收益', 'money_2', () => push(MyEarningsPage)),
  entry('商户收益', 'money_4', () => push(MerchantsBenefitPage)),
  entry('提现明细', 'money_7', () => push(WithdrawalRecordPage)),
  entry('我的团队', 'money_8', () => push(GeneralizePage)),
  entry('推广二维码', 'money_9', () => push(QRCodePage)),
  entry('我的积分', 'money_12', () => push(IntegralPage)),
  entry('我的推广人', 'money_1', goMyPromoter),
]
