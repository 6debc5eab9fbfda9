export { ScenicInfo } from './model/ScenicInfo'
export { ScenicSiteInfo } from './model/ScenicSiteInfo'
export { TmTourSiteTicketTypeMX } from './model/TmTourSiteTicketTypeMX'
export { getScenicList } from './utils/goHttp'
export { fetchFeatureTags, useFeatureTags } from './utils/useFeatureTags'
export { default as DetailsImgWidget } from './widget/DetailsImgWidget.vue'

/**
 * The pages sit behind dynamic imports, so using this module for its models or helpers does not
 * load them; each call gives a promise of the page.
 */
export const ScenicListPage = () => import('./page/ScenicListPage.vue')
export const ScenicDetailsPage = () => import('./page/ScenicDetailsPage.vue')
