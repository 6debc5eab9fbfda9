/**
 * Loaders for the farm shop screens, each fetched when first called.
 */
export const AgriculturalListPage = () => import('./page/AgriculturalListPage.vue')
export const AgriculturalDetailsPage = () => import('./page/AgriculturalDetailsPage.vue')
