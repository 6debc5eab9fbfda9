/**
 * Exports the page as a loader, which imports it when called.
 */
export const MakeMoney2Page = () => import('./page/MakeMoney2Page.vue')
