/**
 * Imports the order form on demand, so it loads on first use.
 */
export const FillOrder2Page = () => import('./page/FillOrder2Page.vue')
