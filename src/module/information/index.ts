/**
 * Exports the information page as a loader, which imports it when called.
 */
export const InformationMessagePage = () => import('./page/InformationMessagePage.vue')
