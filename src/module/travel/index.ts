export { getTravelProductList2 } from './utils/goHttp'
export { default as FoundTourRow } from './widget/FoundTourRow.vue'
