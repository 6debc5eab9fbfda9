/*
 * Serves one static page of common questions, each pair in ANSWERS becoming a heading and a
 * paragraph; the texts go in unescaped, so they count as HTML.
 */
import { sendPage } from './kit/html'
import { serve } from './kit/route'

const ANSWERS = [
  ['忘记密码怎么办？', '在登录页点“忘记密码”，用手机号获取验证码登录，再按提示设置新密码。'],
  ['在哪里查看订单？', '打开“我的”，点“我的订单”，可以支付、取消订单或申请退款。'],
  ['如何添加出游人和收货地址？', '打开“我的”，点“常用信息”。保存后，下单时可以直接选用。'],
  ['为什么被退出了登录？', '账号在另一部手机上登录，或修改了密码、个人信息后，需要重新登录。'],
]

serve('main/H5/', (_, response) =>
  sendPage(response, '常见问题', ANSWERS.map(([question, answer]) => `<h4>${question}</h4><p>${answer}</p>`).join('')),
)
