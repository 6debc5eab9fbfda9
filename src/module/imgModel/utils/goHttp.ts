/*
 * Fetches the pages of four lists: food, hotels, voice guides and articles. Each exported function
 * gives its own path, body and reader, and guidePage adds the page, the row count, the tokens and
 * the rule for toasts. Those shared fields are mostly spread last, so they win over fields of the
 * same name in a list's own body.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { coordinates, tokens } from '@/common/http/fields'
import { request, type Query } from '@/common/http/request'
import { ShopList } from '@/module/food'
import { ArticleInfo } from '@/module/home'
import { HotelListing } from '@/module/hotel'
import { ScenicSiteInfo } from '@/module/scenic'

/**
 * useNearby pages by this number too, so it has to stay equal to the rows asked for.
 */
export const PAGE_SIZE = 10

/** A refusal is told once for the whole list. */
const guidePage = <T>(page: number, ask: Query<T[]>) =>
  request({
    ...ask,
    body: { ...ask.body, page, rows: PAGE_SIZE, ...tokens() },
    toast: page === 1 ? 'refusal' : 'never',
  })

export const getFoodList = (connectAgentId: string, page: number) =>
  guidePage(page, {
    path: 'StoreFront/FoodIndexPage',
    body: { connectAgentId, ...coordinates() },
    read: getList(ShopList, 'shopList'),
  })

export const getHotelList = (connectAgentId: string, page: number) =>
  guidePage(page, {
    path: 'HotelWebPage/Search',
    body: { connectAgentId, ...coordinates() },
    read: getList(HotelListing, 'dataArray'),
  })

/**
 * With refused: [] a refusal counts as an empty list. getFoodList and getHotelList leave it
 * undefined instead, which useNearby takes as a sign to keep its rows.
 */
export const GetTourVoiceGuide = (tm_se_TourID: string, page: number) =>
  guidePage(page, {
    path: 'Site/GetTourVoiceGuide',
    body: { tm_se_TourID, ...coordinates() },
    refused: [],
    read: getList(ScenicSiteInfo),
  })

export const GetSubjectArticleList = (SubjectName: string, page: number, OrganId: string) =>
  guidePage(page, {
    service: 'article',
    path: 'NopowerApi/GetSubjectArticleList',
    body: { SubjectId: '', SubjectName, OrganId },
    refused: [],
    read: getList(ArticleInfo),
  })
