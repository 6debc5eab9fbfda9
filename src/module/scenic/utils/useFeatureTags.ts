import type { BusinessKey } from '@/common/constant/businessTypes'
import { useLoad } from '@/common/widget/list/useLoad'
import type { ImgTagInfo } from '../model/ImgTagInfo'
import { GetShowConfig } from './goHttp'

const mapList = new Map<string, ImgTagInfo[]>()

/** The feature tags of a business ("4" scenic spots, "2" hotels). Once there are any, they are kept while the app runs. */
export const useFeatureTags = (business: BusinessKey) =>
  useLoad(async () => {
    const tags = mapList.get(business) ?? (await GetShowConfig(business))
    if (tags?.length) mapList.set(business, tags)
    return tags
  })
