export const MapPage = () => import('./page/MapPage.vue')
export { pointOf } from './utils/pointOf'
export { default as MapView } from './widget/MapView.vue'
