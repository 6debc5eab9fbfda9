export { chooseAddress } from './utils/chooseAddress'
export { default as AddressList } from './widget/AddressList.vue'
