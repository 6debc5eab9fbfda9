export { ArticleInfo } from './model/ArticleInfo'
export { MerchantInfoSjgl } from './model/MerchantInfoSjgl'
export { MerchantListItem } from './model/MerchantListItem'
export { prepareHome } from './utils/prepareHome'
