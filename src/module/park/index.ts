/**
 * Loads the car park list page only when it is called for.
 */
export const ParkListPage = () => import('./page/ParkListPage.vue')
