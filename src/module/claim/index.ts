/**
 * Loads the claim form's screen only when called.
 */
export const AddClaimPage = () => import('./page/AddClaimPage.vue')
