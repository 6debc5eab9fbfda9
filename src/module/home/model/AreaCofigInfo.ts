import { keyed, list, record, text, texts, type Field, type RecordOf } from '@/common/model/record'

/** The service writes these keys with a capital; the fields begin with a small letter. */
function uncapitalised<T extends Record<string, Field<unknown>>>(table: T) {
  const fields = Object.entries(table).map(([key, field]) => [key[0]!.toLowerCase() + key.slice(1), keyed(key, field)])
  return record(Object.fromEntries(fields) as { [K in keyof T & string as Uncapitalize<K>]: T[K] })
}

/** A recommended area. */
export const SeDataList = uncapitalised(texts('AreaId', 'AreaName', 'AreaImage', 'Introduce'))
export type SeDataList = RecordOf<typeof SeDataList>

/** A subject of articles. */
const ThDataList = uncapitalised(texts('Id', 'Name', 'ShortName', 'ShortDes', 'Picture'))
export type ThDataList = RecordOf<typeof ThDataList>

/** A labelled tab with its businesses. */
const FourthTitleList = uncapitalised({
  ...texts('Id', 'AreaId', 'Title'),
  DataList: list(uncapitalised(texts('Id', 'TotalCount', 'CompanyName', 'SysType', 'Price', 'ImageUrl'))),
})
export type FourthTitleList = RecordOf<typeof FourthTitleList>

const AreaData = uncapitalised({
  ...texts('AreaId', 'AreaName', 'Title', 'TitleDes'),
  SeData: uncapitalised({ SeTitle: text, SeDataList: list(SeDataList) }),
  ThData: uncapitalised({ ThTitle: text, ThDataList: list(ThDataList) }),
  FourthTitleList: list(FourthTitleList),
})
type AreaData = RecordOf<typeof AreaData>

/** An entry of the icon grid. */
const LibArray = uncapitalised(texts('LibId', 'SortNo', 'LibName', 'LibUrl'))
export type LibArray = RecordOf<typeof LibArray>

/** The whole home of one city. */
export const AreaCofigInfo = uncapitalised({
  AreaData,
  MediaList: list(uncapitalised(texts('Url', 'MediaType', 'SortNo'))),
  LibArray: list(LibArray),
})
export type AreaCofigInfo = RecordOf<typeof AreaCofigInfo>
