export { pointOf } from './utils/pointOf'
export { default as MapView } from './widget/MapView.vue'
