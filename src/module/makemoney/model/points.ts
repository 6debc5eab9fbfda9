import { record, texts, type RecordOf } from '@/common/model/record'

export const ScoreInfo = record(texts('sm_ts_Score'))
export type ScoreInfo = RecordOf<typeof ScoreInfo>

export const RulesInfo = record(texts('nm_no_Title'))

export const IntegralTypeInfo = record(texts('sm_ust_ID', 'sm_ust_Name'))

export const IntegralInfo = record(texts('sm_usd_ID', 'sm_ust_Name', 'sm_usd_CreateTime', 'sm_usd_Score'))

/** Points given to the award of one term, which is a month: 202106. */
export const ParticipateInfo = record(texts('Id', 'TermId', 'AwardScore', 'CreateTime'))
