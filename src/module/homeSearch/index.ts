/**
 * Loads the search page when called, not together with this module.
 */
export const HomeSearchPage = () => import('./page/HomeSearchPage.vue')
