export { ArticleInfo } from './model/ArticleInfo'
export { MerchantInfoSjgl } from './model/MerchantInfoSjgl'
export { MerchantListItem } from './model/MerchantListItem'
export { ArticleDetailsPage } from './page'
export { prepareHome } from './utils/prepareHome'

export const HomePagePage = () => import('./page/HomePagePage.vue')
