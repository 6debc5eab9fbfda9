import { AddTheVisitorsPage } from '@/common/navigation/screens'
import { push } from '@/common/navigation/stack'
import { useLoad } from '@/common/widget/list/useLoad'
import { shallowRef } from 'vue'
import type { TheVisitorsInfo } from '../model/TheVisitorsInfo'
import { getTheVisitorsList } from './goHttp'

export type Party = ReturnType<typeof useParty>

/** The saved travellers, and those of them whom a booking takes. A choice follows its person through every edit. */
export function useParty() {
  const saved = useLoad(() => getTheVisitorsList({ quietly: true }), { refused: [] })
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
    remove: (gone: TheVisitorsInfo) => (chosen.value = upToDate(chosen.value).filter((other) => other !== gone)),
    /** Without a traveller, adds one. */
    async edit(info?: TheVisitorsInfo) {
      if (!(await push(AddTheVisitorsPage, { info }))) return
      // The only one may have been deleted, and a service may refuse to list none.
      if (saved.value?.every((other) => other === info)) saved.value = undefined
      await saved.reload()
    },
  }
}
