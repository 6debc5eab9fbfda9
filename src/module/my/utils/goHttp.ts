import { getObject } from '@/common/http/BaseHttpRep'
import { token, userId } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { UserInfo } from '@/common/model/UserInfo'

export const Login = (userID: string, password: string, showLoading: boolean) =>
  request({
    path: 'UserInfo/Login',
    body: { userID, password },
    loading: showLoading ? '正在登录...' : undefined,
    read: getObject(UserInfo),
  })

export const LoginWechat = (unionId: string) =>
  request({
    path: 'UserInfo/Login',
    body: { unionId, NickName: '', HeadImage: '', do_type: '4' },
    read: getObject(UserInfo),
  })

export const CustomerFeedBack = (content: string) =>
  request({
    service: 'sos',
    path: 'CustomerFeedBack/Insert',
    body: { token: token(), sysID: '61', appTypeID: '1', data: { sos_cfb_UserID: userId(), sos_cfb_Content: content } },
    needsUser: true,
    loading: '提交中...',
    toast: 'always',
  })
