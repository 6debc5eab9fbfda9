import { inBackground } from '@/common/navigation/flow'
import { settled } from '@/common/utils/idle'
import { onScopeDispose } from 'vue'

type Stop = () => void
type Door = { startWithShell: () => Stop }

const RETRY_AFTER = 10_000

/** Runs the `startWithShell` of a module's door for as long as the calling component lives. */
export function useBackgroundWork(fetchDoor: () => Promise<Door>) {
  let closed = false
  let stop: Stop | undefined

  function begin() {
    fetchDoor().then(
      ({ startWithShell }) => {
        if (!closed) stop = inBackground(startWithShell)
      },
      () => setTimeout(() => closed || begin(), RETRY_AFTER),
    )
  }

  // The home is drawn first.
  void settled().then(begin)
  onScopeDispose(() => {
    closed = true
    stop?.()
  })
}
