import { sendPage } from './kit/html'
import { serve } from './kit/route'

const TITLE = '翠岭游方隐私政策'

const SECTIONS = [
  [
    '一、我们收集的信息',
    '注册和登录时，我们收集您的手机号码；预订门票、酒店和车票时，收集出行人的姓名、证件号码和联系方式。',
  ],
  [
    '二、设备权限',
    '位置用于推荐附近的服务和紧急求助，相机和相册用于扫码及上传图片，麦克风用于语音和通话。您可以随时在系统设置中关闭。',
  ],
  [
    '三、第三方服务',
    '登录和支付由微信开放平台提供，地图和定位由高德开放平台提供，证件识别由百度智能云提供，音视频通话由腾讯云提供。',
  ],
  ['四、信息的保存与保护', '您的信息保存在中华人民共和国境内，仅在提供服务所必需的期间内保留。'],
  ['五、您的权利', '您可以在“我的”中查阅、更正个人信息或注销账号。如有疑问，请通过“用户反馈”与我们联系。'],
]

// The part of the address after "#" never reaches a server; the policy is the one page of this site that the app shows.
serve('main/Ridgeway_web/', (_, response) =>
  sendPage(
    response,
    TITLE,
    `<h2>${TITLE}</h2><p style="color: #999">沙箱示例文本，正式内容以平台发布为准。</p>
    ${SECTIONS.map(([heading, text]) => `<h4>${heading}</h4><p>${text}</p>`).join('')}`,
  ),
)
