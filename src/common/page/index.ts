export const PayPage = () => import('./PayPage.vue')
export { openPhotpGallery } from './openPhotpGallery'
export const SelectNationPage = () => import('./SelectNationPage.vue')
export { openWebPage } from './openWebPage'
