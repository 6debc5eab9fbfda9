export { ArticleDetailEntity, ArticleItemEntity } from './model/ArticleItemEntity'
export { NewsHeaderEntity } from './model/NewsHeaderEntity'
