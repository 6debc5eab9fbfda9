import type { SysType } from '@/common/constant/businessTypes'
import { Constant } from '@/common/constant/Constant'
import { getList, getObject, getText, type BaseHttpRep } from '@/common/http/BaseHttpRep'
import type { Body } from '@/common/http/HttpUtil'
import { NoReply } from '@/common/http/NoReply'
import { request } from '@/common/http/request'
import { checkIn, CODE_MAY_COME, write } from '@/common/http/write'
import type { Model } from '@/common/model/record'
import { generateMd5 } from '@/common/utils/generateMd5'
import { toast } from '@/common/utils/toast'
import { MerchantListItem } from '@/module/home'
import { ApplyCommercialInfo } from '../model/ApplyCommercialInfo'
import { OpenDitchInfo } from '../model/OpenDitchInfo'
import { UserInfoSjd } from '../model/UserInfoSjd'

export const PAGE_SIZE = 15

// The app user's token goes into none of these requests.
const service = 'saas'

const send = (path: string, body: Body, unknown?: string) => write({ service, path, body, toast: 'always', unknown })

const listForMerchant = <T>(model: Model<T>, path: string, body: Body, refused: T[] = []) =>
  request({ service, path, body, toast: 'never', refused, read: getList(model) })

function readAccount(reply: BaseHttpRep) {
  const account = getObject(UserInfoSjd)(reply)
  if (!account.Token) throw new NoReply()
  return account
}

const enter = (path: string, body: Body, unknown?: string) =>
  write({ service, path, body, delay: 500, unknown, read: readAccount })

export const SendRegisterCode = (Telephone: string) => send('Api/SendRegisterCode', { Telephone }, CODE_MAY_COME)

export async function ExistsUserName(UserName: string) {
  if (!Constant.userInfo) {
    toast('获取用户信息失败，请登陆！')
    return false
  }
  const path = 'Api/ExistsUserName'
  return (await request({ service, path, body: { UserName }, loading: '', toast: 'never', read: getText })) === '1'
}

export const Login = (UserName: string, YanZhengCode: string) =>
  enter('Api/LoginUser', { UserName, YanZhengCode }, '请求失败')

export const Registered = (UserName: string, password: string, RepeatPassWord: string, YanZhengCode: string) =>
  enter('Api/Registered', {
    UserName,
    NickName: UserName,
    PassWord: generateMd5(password),
    RepeatPassWord,
    RegType: 0,
    ShopName: '',
    YanZhengCode,
  })

export const GetManagerRelOrganize = ({ Token }: UserInfoSjd) =>
  listForMerchant(MerchantListItem, 'Api/GetManagerRelOrganize', { Token, IsCreate: '1' })

export const ApplyOrganize = (Name: string, Telephone: string, SysType: SysType, { Token }: UserInfoSjd) =>
  write({
    service,
    path: 'Api/ApplyOrganize',
    body: { Name, SysType, GroupId: '', ModuleIdArry: [], Description: '', Telephone, Token },
    toast: 'always',
    unknown: checkIn('我的申请'),
  })

export const getApplyHistory = (PageIndex: number, { Token }: UserInfoSjd) =>
  listForMerchant(ApplyCommercialInfo, 'ApplyHistory/GetPageData', { PageIndex, PageSize: PAGE_SIZE, Token })

/** A refusal leaves what is known as it is. */
export const GetAllDistributor = (organToken: string, known?: OpenDitchInfo[]) =>
  listForMerchant(OpenDitchInfo, 'Api/GetAllDistributor', { Token: organToken }, known)

export const ApplyDistributor = (ManagerId: string, organToken: string) =>
  send('Api/ApplyDistributor', { ManagerId, Token: organToken })
