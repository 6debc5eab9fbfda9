import { onBack } from '@/common/navigation/screen'
import { exitApp } from '@/common/phone/app'
import { toast } from '@/common/utils/toast'

/** The back key warns first; a second press within a second ends the app. */
export function useBackToExit() {
  let warnedAt = -Infinity
  onBack(() => {
    if (performance.now() - warnedAt < 1000) return exitApp()
    warnedAt = performance.now()
    toast('再按一次退出')
  })
}
