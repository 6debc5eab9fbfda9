/**
 * Imports the page on demand, so its code loads on first use.
 */
export const StationListPage = () => import('./page/StationListPage.vue')
