import { getList } from '@/common/http/BaseHttpRep'
import { position, tokens } from '@/common/http/fields'
import { request, type Request } from '@/common/http/request'
import { ShopList } from '@/module/food'
import { ArticleInfo } from '@/module/home'
import { HotelListing } from '@/module/hotel'
import { ScenicSiteInfo } from '@/module/scenic'

export const PAGE_SIZE = 10

const guidePage = <T>(page: number, ask: Request<T[]>) =>
  request({ ...ask, body: { ...ask.body, page, rows: PAGE_SIZE, ...tokens() }, toast: 'never' })

export const getFoodList = (connectAgentId: string, page: number) =>
  guidePage(page, {
    path: 'StoreFront/FoodIndexPage',
    body: { connectAgentId, ...position() },
    read: getList(ShopList, 'shopList'),
  })

export const getHotelList = (connectAgentId: string, page: number) =>
  guidePage(page, {
    path: 'HotelWebPage/Search',
    body: { connectAgentId, ...position() },
    read: getList(HotelListing, 'dataArray'),
  })

// These two take a refusal for "there are none".

export const GetTourVoiceGuide = async (tm_se_TourID: string, page: number) =>
  (await guidePage(page, {
    path: 'Site/GetTourVoiceGuide',
    body: { tm_se_TourID, ...position() },
    read: getList(ScenicSiteInfo),
  })) ?? []

export const GetSubjectArticleList = async (SubjectName: string, page: number, OrganId: string) =>
  (await guidePage(page, {
    service: 'article',
    path: 'NopowerApi/GetSubjectArticleList',
    body: { SubjectId: '', SubjectName, OrganId },
    read: getList(ArticleInfo),
  })) ?? []
