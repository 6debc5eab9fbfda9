import { currentAreaId } from '@/common/constant/city'
import { Constant } from '@/common/constant/Constant'
import { useLoad } from '@/common/widget/list/useLoad'
import { computed, watch } from 'vue'
import type { AreaCofigInfo } from '../model/AreaCofigInfo'
import { cityConfig } from './prepareHome'

/** Outlives the shell, so that the one after a login stands at once. */
let lastShown: { areaId: string; config?: AreaCofigInfo } | undefined

/** The home of the current city. A refusal empties it; without any reply, what this city showed stays. */
export function useCityHome() {
  let inherited = lastShown
  const prepared = cityConfig.peek()

  async function load() {
    const areaId = currentAreaId()
    const kept = inherited?.areaId === areaId ? inherited.config : undefined
    inherited = undefined
    return { areaId, config: kept ?? (await cityConfig.ask()) }
  }

  const home = useLoad(load, { query: () => Constant.cityBean })
  // At once, or a skeleton would be built and laid out that nobody sees.
  if (prepared) home.value = { areaId: currentAreaId(), config: prepared }
  watch(
    () => home.value,
    (shown) => (lastShown = shown),
  )

  return {
    config: computed(() => home.value?.config),
    state: computed(() => home.state),
    reload: home.reload,
  }
}
