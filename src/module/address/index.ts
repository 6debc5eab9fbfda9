export { default as AddressList } from './widget/AddressList.vue'

export const DeliveryAddressPage = () => import('./page/DeliveryAddressPage.vue')
