/**
 * Gives each page as a function that imports it when called.
 */
export const SosRecordPage = () => import('./SosRecordPage.vue')
export const AlarmDateilsPage = () => import('./AlarmDateilsPage.vue')
export const MyLocationPage = () => import('./MyLocationPage.vue')
