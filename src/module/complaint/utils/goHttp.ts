/*
 * Files a complaint and reads those filed before, page by page. The two are tied together: when a
 * filing's outcome is unknown, the list is asked whether the complaint has arrived.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { tokens } from '@/common/http/fields'
import { lookForNew } from '@/common/http/lookUp'
import { request } from '@/common/http/request'
import { checkIn, write } from '@/common/http/write'
import { ComplaintsInfo } from '../model/ComplaintsInfo'

export const PAGE_SIZE = 20

type Complaint = { Opinion: string } & Pick<ComplaintsInfo, 'VideoArray' | 'VoiceArray' | 'ImageArray'>

export const CreateBill = (DataTypeId: string, complaint: Complaint, before?: ComplaintsInfo[]) =>
  write({
    path: 'api/CreateBill',
    body: { DataType: '1', DataTypeId, ...complaint, Source: '翠岭游方APP端', ...tokens() },
    loading: '',
    toast: 'always',
    unknown: checkIn('我的投诉'),
    fate: () =>
      lookForNew(() => GetBillList(DataTypeId, 1), {
        before,
        key: 'Id',
        // A row without an `Opinion` is compared as an empty text, so a complaint that consists of
        // media alone can be found as well.
        isIt: ({ Opinion }) => (Opinion ?? '') === complaint.Opinion,
      }),
  })

export const GetBillList = (DataTypeId: string, Page: number) =>
  request({
    path: 'api/GetBillList',
    body: { SearchType: '1', DataType: '1', DataTypeId, Page, Rows: PAGE_SIZE, ...tokens() },
    read: getList(ComplaintsInfo),
  })
