/**
 * Imports the page only once something calls this function.
 */
export const BlueLockPage = () => import('./BlueLockPage.vue')
