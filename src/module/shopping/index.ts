export { searchProducts } from './utils/goHttp'
export { default as ProductRow } from './widget/ProductRow.vue'
