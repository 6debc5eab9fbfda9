import { push } from '@/common/navigation/stack'
import type { TheVisitorsInfo } from '../model/TheVisitorsInfo'

const SelectTheVisitorsPage = () => import('../page/SelectTheVisitorsPage.vue')

/** Lets the user pick one saved traveller. The ID-card number, where there is one, stands in `ui_uc_CertNo`. */
export const chooseTraveller = async () => (await push(SelectTheVisitorsPage, { single: true }))?.[0]

/** Likewise for one or more; those that the form holds already start ticked. */
export const chooseTravellers = (preselected?: TheVisitorsInfo[]) => push(SelectTheVisitorsPage, { preselected })
