import type { ModelItem } from '@/common/model/ModelItem'
import { ApplyEnterPage } from '@/common/navigation/screens'
import { openDialog, push } from '@/common/navigation/stack'
import { showCommonDialog } from '@/common/widget/MyDialog'
import PromoterDialog from '../widget/PromoterDialog.vue'
import { getExtender } from './goHttp'

async function goMyPromoter() {
  const promoter = await getExtender()
  await (promoter ? showCommonDialog(`我的推广人：${promoter}`) : openDialog(PromoterDialog))
}

const entry = (title: string, picture: string, onTap: () => unknown): ModelItem => ({
  title,
  image: `/images/${picture}.svg`,
  onTap,
})

/** The grid of the tab. */
export const entries = [
  entry('商家入驻', 'sjrz', () => push(ApplyEnterPage)),
  entry('我的优惠券', 'money_5', () => push(() => import('../page/MyDiscountPage.vue'))),
  entry('我的收益', 'money_2', () => push(() => import('../page/MyEarningsPage.vue'))),
  entry('商户收益', 'money_4', () => push(() => import('../page/MerchantsBenefitPage.vue'))),
  entry('提现明细', 'money_7', () => push(() => import('../page/WithdrawalRecordPage.vue'))),
  entry('我的团队', 'money_8', () => push(() => import('../page/GeneralizePage.vue'))),
  entry('推广二维码', 'money_9', () => push(() => import('../page/QRCodePage.vue'))),
  entry('我的积分', 'money_12', () => push(() => import('../page/IntegralPage.vue'))),
  entry('我的推广人', 'money_1', goMyPromoter),
]
