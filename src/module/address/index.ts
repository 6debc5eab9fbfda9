export { default as AddressList } from './widget/AddressList.vue'
export { fullAddress } from './utils/fullAddress'
export { default as DeliveryForm } from './widget/DeliveryForm.vue'
