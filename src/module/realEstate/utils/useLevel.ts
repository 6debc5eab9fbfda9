import type { IdName } from '@/common/model/IdName'
import { useNewest } from '@/common/widget/list/useLoad'
import { showListDialog } from '@/common/widget/MyDialog'
import { shallowReactive } from 'vue'

interface Level {
  label: string
  state: 'loading' | 'failed' | 'done'
  chosen?: IdName
  /** Empties this level and those below, then fills them with what belongs to `above`, each with its first entry. */
  fill(above?: IdName): void
  choose(): Promise<void>
}

/** One step on the way to a house: compound, building or house. */
export function useLevel(label: string, fetch: (aboveId?: string) => Promise<IdName[] | undefined>, below?: Level) {
  const run = useNewest()
  const level = shallowReactive<Level>({ label, state: 'done', fill, choose })
  let entries: IdName[] = []
  let owner: IdName | undefined

  function fill(above?: IdName) {
    owner = above
    level.state = 'loading'
    take(undefined)
    void run(
      // A refusal mostly means that there are none.
      async () => (above && (await fetch(above.Id))) ?? [],
      (found) => {
        entries = found ?? []
        level.state = found ? 'done' : 'failed'
        if (entries.length) take(entries[0])
      },
    )
  }

  async function choose() {
    if (level.state === 'loading') return
    if (level.state === 'failed') return fill(owner)
    const shown = entries
    // They may have been refused for a moment only.
    if (!shown.length) fill(owner)
    const names = shown.map(({ Name }) => Name)
    const picked = shown[(await showListDialog(names, label)) ?? -1]
    if (picked) take(picked)
  }

  function take(entry?: IdName) {
    level.chosen = entry
    below?.fill(entry)
  }

  return level
}
