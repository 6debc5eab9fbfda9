/**
 * Hands out the page as a loader, imported on first use.
 */
export const ApplyEnterPage = () => import('./page/ApplyEnterPage.vue')
