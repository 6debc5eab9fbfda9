import { fromDoor } from '@/common/navigation/doors'
import { inBackground } from '@/common/navigation/flow'
import { settled } from '@/common/utils/idle'
import { onScopeDispose } from 'vue'

type Stop = () => void

const RETRY_AFTER = 10_000

/** Runs the `startWithShell` of a module's door for as long as the calling component lives. */
export function useBackgroundWork(module: string) {
  let closed = false
  let stop: Stop | undefined

  function begin() {
    fromDoor<() => Stop>(module, 'startWithShell').then(
      (start) => {
        if (!closed) stop = inBackground(start)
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
