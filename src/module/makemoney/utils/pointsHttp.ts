/*
 * Reads the user's points, their rules, types and details, and handles the award of a term.
 * isQualifying, addAward and getAwards take the same TermId, a month such as 202106, which termsAt
 * can supply. Score, rules, types and qualification are asked for without toasts, so nothing tells
 * the user when one of them fails. addAward is the only one that writes.
 */
import { getList, getObject, getText } from '@/common/http/BaseHttpRep'
import { operator, token, userId } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { CHECK_THE_RECORDS, write } from '@/common/http/write'
import { joined } from '@/common/utils/text'
import { IntegralInfo, IntegralTypeInfo, ParticipateInfo, RulesInfo, ScoreInfo } from '../model/points'

export const getScore = () =>
  request({
    path: 'TradeScore/SelectSingleScore',
    body: { ...operator(), token: token(), userCode: userId() },
    toast: 'never',
    read: getObject(ScoreInfo),
  })

export const getRulesText = () =>
  request({
    path: 'Notice/Select',
    body: {
      ...operator(),
      page: '1',
      rows: '10',
      nm_no_Id: '',
      nm_no_Content: '',
      nm_no_Title: '',
      nm_no_Type: '积分规则',
      token: token(),
    },
    toast: 'never',
    // The wording of a rule is in its title, so the titles of all the notices found are joined
    // into one text.
    read: ({ data }) => joined(...RulesInfo.fromJsonList(data).map((rule) => rule.nm_no_Title)),
  })

export const getIntegralTypes = () =>
  request({
    path: 'UserScoreType/Select',
    body: { ...operator(), page: '1', rows: '100', ParentId: 0, token: token() },
    toast: 'never',
    refused: [],
    // A type without an id is dropped, since the id is what getIntegrals takes as scoreTypeID to
    // pick out its details.
    read: (reply) => getList(IntegralTypeInfo)(reply).filter((type) => type.sm_ust_ID),
  })

export const getIntegrals = (scoreTypeID: string | undefined, page: number, rows: number) =>
  request({
    path: 'UseScoreDetail/Select',
    body: { ...operator(), token: token(), userCode: userId(), scoreTypeID, page, rows },
    read: getList(IntegralInfo),
  })

export const isQualifying = (TermId: string) =>
  request({
    path: 'UseScoreDetail/UserTermState',
    body: { ...operator(), token: token(), UserId: userId(), TermId },
    toast: 'never',
    // Only the text "1" qualifies; any other text, or none, reads as false.
    read: (reply) => getText(reply) === '1',
  })

/**
 * Spends points, so it must not simply be sent again when no reply comes. Unlike EnterExtender it
 * has no fate to look up: the user is told to check the records instead.
 */
export const addAward = (TermId: string) =>
  write({
    path: 'UseScoreDetail/AddAward',
    body: { ...operator(), token: token(), TermId },
    loading: '正在提交...',
    toast: 'always',
    unknown: CHECK_THE_RECORDS,
    changes: 'points',
  })

/**
 * Lists the points the user has given to the award of one term, a page at a time.
 */
export const getAwards = (TermId: string, page: number, rows: number) =>
  request({
    path: 'UseScoreDetail/UserTradeScore',
    body: { ...operator(), userCode: userId(), token: token(), TermId, page, rows },
    read: getList(ParticipateInfo),
  })
