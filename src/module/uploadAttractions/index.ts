export { AttractionsInfo } from './model/AttractionsInfo'
export { ProvinceCityInfo } from './model/ProvinceCityInfo'
export { TypeInfo } from './model/TypeInfo'
