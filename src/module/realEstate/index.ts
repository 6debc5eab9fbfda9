/**
 * Loads the property page only when it is called for.
 */
export const RealEstatePage = () => import('./page/RealEstatePage.vue')
