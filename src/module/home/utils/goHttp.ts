/*
 * Declares the requests of the home module, each pairing a path and body with the reader that
 * turns its reply into a model. Tokens and the current city are looked up when a function is
 * called, so a request made after a login or a change of city carries the new values. The two
 * paged lists share one page size.
 */
import { Constant } from '@/common/constant/Constant'
import { getList } from '@/common/http/BaseHttpRep'
import { token } from '@/common/http/fields'
import { request, slowQuery } from '@/common/http/request'
import { integer } from '@/common/model/record'
import { AreaCofigInfo, SeDataList } from '../model/AreaCofigInfo'
import { ArticleInfo } from '../model/ArticleInfo'
import { CityOrHot } from '../model/CityOrHot'
import { MemberNumber } from '../model/MemberNumber'
import { SeDetailListInfo } from '../model/SeDetailListInfo'

/**
 * Sent as `rows`. A caller that tells the last page by its length must compare with this same
 * number.
 */
export const PAGE_SIZE = 20

/** A city for which no home is set up has an empty one. */
export const readAreaCofig = (served: unknown): AreaCofigInfo | undefined =>
  served === undefined ? undefined : (AreaCofigInfo.read(served) ?? {})

export const getMemberNumber = () =>
  request({ path: 'Home/ZefPlatInfo', body: { token: token() }, read: ({ data }) => MemberNumber.read(data) })

/**
 * Looks up the id of a city or a province by its name; `useCityOffer` asks for both this way.
 */
export const GetAreaID = (name: string) =>
  request({
    path: 'AdTypeInComeWay/GetAreaID',
    body: { sm_af_AreaName: name },
    ...slowQuery(500),
    toast: 'never',
    // The id is read from the top level of the reply, not from `data` as in `getMemberNumber`.
    read: ({ json }) => integer.read(json.sm_af_AreaID),
  })

export const getCityOrHot = () =>
  request({
    path: 'AdTypeInComeWay/GetAreaFullList',
    body: { token: token() },
    toast: 'never',
    read: ({ json }) => CityOrHot.fromJson(json),
  })

/**
 * Takes no page, unlike the two lists below.
 */
export const IndexPlayList = (AreaId: string) =>
  request({ path: 'NopowerApi/IndexPlayList', body: { AreaId }, read: getList(SeDataList) })

/** The businesses of one area of the current city. */
export const AreaAgentPlay = (CountyId: string, page: number) =>
  request({
    path: 'System/AreaAgentPlay',
    body: {
      ProviceId: String(Constant.cityBean?.sm_af_AreaPid ?? ''),
      CityId: String(Constant.cityBean?.sm_af_AreaID ?? ''),
      CountyId,
      page,
      rows: PAGE_SIZE,
    },
    read: getList(SeDetailListInfo),
  })

export const GetSubjectArticleList = (SubjectId: string, page: number) =>
  request({
    service: 'article',
    path: 'NopowerApi/GetSubjectArticleList',
    body: { SubjectId, SubjectName: '', page, rows: PAGE_SIZE },
    read: getList(ArticleInfo),
  })
