export { idCardNumber, TheVisitorsInfo } from './model/TheVisitorsInfo'
export { chooseTraveller, chooseTravellers } from './utils/choose'
export { getTheVisitorsList } from './utils/goHttp'
export { default as ChosenTraveller } from './widget/ChosenTraveller.vue'
