import { push } from '@/common/navigation/stack'
import { useLoad } from '@/common/widget/list/useLoad'
import { AddTheVisitorsPage } from '@/common/navigation/screens'
import { getTheVisitorsList, type TheVisitorsInfo } from '@/module/contacts'
import { shallowRef } from 'vue'

export type Passengers = ReturnType<typeof usePassengers>

/** The saved travellers, and those of them who ride. A choice follows its person through every edit. */
export function usePassengers() {
  const saved = useLoad(() => getTheVisitorsList({ quietly: true }))
  const chosen = shallowRef<TheVisitorsInfo[]>([])

  /** The same people as they are saved now, without those who have been deleted. */
  const upToDate = (people: TheVisitorsInfo[]) =>
    people.flatMap(({ ui_uc_ID }) => saved.value?.find((traveller) => traveller.ui_uc_ID === ui_uc_ID) ?? [])

  return {
    saved,
    upToDate,
    get chosen() {
      return upToDate(chosen.value)
    },
    choose: (people: TheVisitorsInfo[]) => (chosen.value = people),
    /** Without a traveller, adds one. */
    async edit(info?: TheVisitorsInfo) {
      if (await push(AddTheVisitorsPage, { info })) await saved.reload()
    },
  }
}
