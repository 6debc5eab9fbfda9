/*
 * Finds property companies, goes down from compound to building to house, gets a house's bills and
 * orders their payment, and sends repair reports and complaints. Each step down needs the ID
 * chosen in the step before. The two calls that submit something read their own list back to learn
 * whether the entry has arrived, so a change to what a list returns also affects the call that
 * adds to it.
 */
import { Constant } from '@/common/constant/Constant'
import { askForList, pageOf, searchPlaces } from '@/common/http/askForList'
import { tokens } from '@/common/http/fields'
import { createOrder } from '@/common/http/GoHttpUtils'
import { lookForNew } from '@/common/http/lookUp'
import { CHECK_THE_LIST, write } from '@/common/http/write'
import { IdName } from '@/common/model/IdName'
import { toast } from '@/common/utils/toast'
import { PayFeesInfo } from '../model/PayFeesInfo'
import { RealEstateInfo } from '../model/RealEstateInfo'
import { ReportRepairsInfo } from '../model/ReportRepairsInfo'
import { SuggestInfo } from '../model/SuggestInfo'

/** `TradeId` is always the company's. */
type Id = string | undefined

/**
 * Goes with the company search and the requests for houses and bills; repair reports and
 * complaints are sent without it.
 */
const service = 'property'

export const getRealEstateList = (name: string, page: number) => searchPlaces(service, RealEstateInfo, name, page)

export const getVillageInfoList = (TradeId: Id) =>
  askForList(IdName, { service, path: 'Api/VillageInfoList', body: { TradeId } })

export const getBuildingList = (TradeId: Id, Pid: Id) =>
  askForList(IdName, { service, path: 'Api/BuildingList', body: { TradeId, Pid, PType: 0 } })

/**
 * There is no page to turn here, so one request asks for up to 10,000 houses at once.
 */
export const getHouseList = (TradeId: Id, BuildingId: Id) =>
  askForList(IdName, {
    service,
    path: 'Api/HouseList',
    body: { TradeId, BuildingId, PageIndex: 1, PageSize: 10_000 },
  })

/** The unpaid bills. */
export const getOrderList = (HouseId: Id, TradeId: Id) =>
  askForList(PayFeesInfo, {
    service,
    path: 'Api/GetOrderList',
    body: { HouseId, Id: '', TradeId, PageIndex: 1, PageSize: 100, isSaas: true, Status: 0 },
  })

export async function UnifiedOrder(storeId: Id, bill: PayFeesInfo) {
  // Without user info this ends in a toast and undefined, before any order is created.
  if (!Constant.userInfo) return void toast('获取用户信息失败，请重新登录')
  // The order names the bill only by its ID and house; the price is not sent from here.
  return createOrder({ storeId, houseId: bill.HouseId, saasOrderId: bill.Id, ...tokens() })
}

type Report = { Type: number } & Record<'Contact' | 'ContactPhone' | 'Contents' | 'Address' | 'Remark', string>

export const addReportRepair = (TradeId: Id, report: Report, before?: ReportRepairsInfo[]) =>
  write({
    path: 'Api/ReportRepairAdd',
    body: { TradeId, ...report, isSaas: true, UserType: 1, UserId: '', ...tokens() },
    toast: 'always',
    unknown: CHECK_THE_LIST,
    // Only `Contents` is compared, so `before` and the `Id` key have to tell this report from an
    // older one with the same words. The look covers the first page alone.
    fate: () =>
      lookForNew(() => getReportRepairList(TradeId, 1), {
        before,
        key: 'Id',
        isIt: ({ Contents }) => Contents === report.Contents,
      }),
  })

export const getReportRepairList = (TradeId: Id, page: number) =>
  askForList(ReportRepairsInfo, {
    path: 'Api/ReportRepairList',
    body: { TradeId, ...pageOf(page), isSaas: true, UserType: 1 },
  })

/**
 * Each photo address is wrapped in an object, so 'a' is sent as { Url: 'a' }, and no photos give
 * an empty list.
 */
export const addComplaint = (
  TradeId: Id,
  { title, content }: Record<'title' | 'content', string>,
  photos: string[],
  before?: SuggestInfo[],
) =>
  write({
    path: 'Api/ComplaintAdd',
    body: {
      TradeId,
      Title: title,
      MyContent: content,
      ResourceList: photos.map((Url) => ({ Url })),
      isSaas: true,
      UserId: '',
      ...tokens(),
    },
    toast: 'always',
    unknown: CHECK_THE_LIST,
    fate: () =>
      lookForNew(() => getComplaintList(TradeId, 1), {
        before,
        key: 'Id',
        // The title takes no part in the match: a complaint is recognised by its content, which
        // must come back unchanged.
        isIt: ({ MyContent }) => MyContent === content,
      }),
  })

export const getComplaintList = (TradeId: Id, page: number) =>
  askForList(SuggestInfo, { path: 'Api/ComplaintList', body: { TradeId, ...pageOf(page), isSaas: true, UserId: '' } })
