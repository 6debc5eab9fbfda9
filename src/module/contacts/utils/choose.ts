import { push } from '@/common/navigation/stack'
import type { Party } from './useParty'

const SelectTheVisitorsPage = () => import('../page/SelectTheVisitorsPage.vue')

/** Lets the user pick one of the saved travellers. */
export const chooseTraveller = async (party: Party) => (await push(SelectTheVisitorsPage, { party, single: true }))?.[0]

/** Lets the user pick whom a booking takes; those chosen before start ticked. */
export async function chooseParty(party: Party) {
  const people = await push(SelectTheVisitorsPage, { party })
  if (people) party.choose(people)
}
