import type { BusinessKey } from '@/common/constant/businessTypes'
import { mediaAddress } from '@/common/utils/webAddress'
import { useLoad } from '@/common/widget/list/useLoad'
import type { ImgTagInfo } from '../model/ImgTagInfo'
import { GetShowConfig } from './goHttp'

const mapList = new Map<string, ImgTagInfo[]>()

/** Once there are any, they are kept while the app runs. */
async function tagsOf(business: BusinessKey) {
  const tags = mapList.get(business) ?? (await GetShowConfig(business))
  if (tags?.length) mapList.set(business, tags)
  return tags
}

/** The feature tags of a business ("4" scenic spots, "2" hotels). */
export const useFeatureTags = (business: BusinessKey) => useLoad(() => tagsOf(business))

/** Fetches the tags and their icons ahead of the first listing. */
export async function fetchFeatureTags(business: BusinessKey) {
  for (const { IconUrl } of (await tagsOf(business)) ?? []) if (IconUrl) new Image().src = mediaAddress(IconUrl)
}
