import { record, texts, type RecordOf } from '@/common/model/record'

/** A feature tag of a listing; its `Id` says what it does. */
export const ImgTagInfo = record(texts('Id', 'Title', 'IconUrl'))
export type ImgTagInfo = RecordOf<typeof ImgTagInfo>
