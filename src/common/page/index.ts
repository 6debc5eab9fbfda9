export const PayPage = () => import('./PayPage.vue')
export const ScanPage = () => import('./ScanPage.vue')
export const SelectNationPage = () => import('./SelectNationPage.vue')
export const VideoApp = () => import('./VideoApp.vue')
export { openPhotpGallery } from './openPhotpGallery'
export { openWebPage } from './openWebPage'
