import type { IdName } from '@/common/model/IdName'
import { useLoad } from '@/common/widget/list/useLoad'
import { showListDialog } from '@/common/widget/MyDialog'
import { computed, reactive, shallowRef } from 'vue'

/** One step on the way to a house: compound, building or house. It begins with the first entry of the one `above`. */
export function useLevel(
  label: string,
  fetch: (aboveId?: string) => Promise<IdName[] | undefined>,
  above: { chosen?: IdName },
) {
  const entries = useLoad(async () => (above.chosen ? fetch(above.chosen.Id) : []), {
    refused: [],
    query: () => above.chosen,
  })
  const picked = shallowRef<IdName>()
  const chosen = computed(() => entries.value?.find((it) => it === picked.value) ?? entries.value?.[0])

  async function choose() {
    // It chooses for itself in a moment.
    if (entries.state === 'loading') return
    const offered = await entries.latest()
    if (!offered) return
    const names = offered.map(({ Name }) => Name)
    picked.value = offered[(await showListDialog(names, label)) ?? -1] ?? picked.value
  }

  return reactive({ label, entries, chosen, choose })
}
