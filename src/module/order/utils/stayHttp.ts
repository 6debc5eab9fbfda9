import { Constant } from '@/common/constant/Constant'
import { renewLocation } from '@/common/constant/freshLocation'
import { getList } from '@/common/http/BaseHttpRep'
import { token } from '@/common/http/fields'
import type { Fate } from '@/common/http/lookUp'
import { request } from '@/common/http/request'
import { write } from '@/common/http/write'
import { whileOpen } from '@/common/navigation/flow'
import { withLoading } from '@/common/navigation/loading'
import type { Json } from '@/common/utils/json'
import { present } from '@/common/utils/text'
import { toast } from '@/common/utils/toast'
import { BlueLockOrderInfo } from '../model/BlueLockOrderInfo'

// A hotel's services act on one room: `orderDetailId` is the `Id` of its line.

/** What a self check-in has found out. The pictures are addresses of uploads. */
type Guest = Record<'Similarity' | 'CertNo' | 'UserName' | 'Telephone' | 'CertFront' | 'CertBack' | 'Photo', string>

const askHotel = (action: string, told: 'always' | 'refusal', body: Json, fate?: () => Promise<Fate>) =>
  write({
    path: `HotelApi/${action}`,
    body: { token: token(), ...body },
    needsUser: true,
    loading: '正在提交...',
    toast: told,
    changes: fate && 'orders',
    fate,
  })

/** A hotel lets nobody check in from where they were before they came. */
async function whereTheGuestIs() {
  await withLoading('正在提交...', () => whileOpen(renewLocation()))
  const { longitude = '', latitude = '' } = Constant.myLocation ?? {}
  return { Longitude: longitude, Latitude: latitude }
}

/** Whether the user may check in here and now. */
export const JudgeDirectByUser = async (orderDetailId?: string) =>
  request({
    path: 'HotelApi/JudgeDirectByUser',
    body: { token: token(), ...(await whereTheGuestIs()), orderDetailId },
    needsUser: true,
    loading: '正在提交...',
  })

/** Checks in. */
export const BookBusiness = async (orderDetailId: string | undefined, guest: Guest, fate: () => Promise<Fate>) =>
  askHotel('BookBusiness', 'always', { ...(await whereTheGuestIs()), orderDetailId, ...guest }, fate)

export const KeepOnLive = (orderDetailId: string | undefined, dtLeaveDatetime: string, fate: () => Promise<Fate>) =>
  askHotel('KeepOnLive', 'always', { orderDetailId, dtLeaveDatetime }, fate)

export const UserCallService = (orderDetailId: string | undefined, Content: string) =>
  askHotel('UserCallService', 'refusal', { orderDetailId, Content })

/** Checks out. */
export const ApplayBackRoom = (orderDetailId: string | undefined, fate: () => Promise<Fate>) =>
  askHotel('ApplayBackRoom', 'always', { orderDetailId }, fate)

/** The user's rooms with what opens their doors. The service goes by the phone alone, so no other is ever sent. */
export async function GetOrderRoomAndLockInfo() {
  const telephone = present(Constant.userInfo?.smUiPhone?.trim())
  if (!telephone) {
    toast('获取用户信息失败')
    return []
  }
  return request({
    path: 'Home/GetLockInfoByPhone',
    body: { telephone, page: 1, rows: 9999 },
    read: getList(BlueLockOrderInfo),
  })
}
