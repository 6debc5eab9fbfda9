/**
 * Loads the complaints screen only when called.
 */
export const ComplaintsPage = () => import('./page/ComplaintsPage.vue')
