import { currentAreaId } from '@/common/constant/city'
import { Constant } from '@/common/constant/Constant'
import { getRecord, saveRecord } from '@/common/constant/SpStorage'
import { record, text, type RecordOf } from '@/common/model/record'
import { useLoad, type Load } from '@/common/widget/list/useLoad'
import { computed, watch } from 'vue'
import { AreaCofigInfo } from '../model/AreaCofigInfo'
import { cityConfig } from './prepareHome'

const ShownHome = record({ areaId: text, config: AreaCofigInfo })
type ShownHome = RecordOf<typeof ShownHome>

/** Outlives the shell, so that the one after a login stands at once. */
let lastShown: ShownHome | undefined

/**
 * The home of the current city. A refusal empties it; without any reply, what this city showed stays, also from one
 * start of the app to the next: among its tiles is the alarm.
 */
export function useCityHome() {
  let inherited = lastShown
  const prepared = cityConfig.peek()

  async function load() {
    const areaId = currentAreaId()
    const kept = inherited?.areaId === areaId ? inherited.config : undefined
    inherited = undefined
    return { areaId, config: kept ?? (await cityConfig.ask()) }
  }

  const home: Load<ShownHome> = useLoad(load, { query: () => Constant.cityBean })
  // At once, or a skeleton would be built and laid out that nobody sees.
  const known = prepared ? { areaId: currentAreaId(), config: prepared } : getRecord('home', ShownHome)
  if (known?.areaId === currentAreaId()) home.value = known
  watch(
    () => home.value,
    (shown) => {
      lastShown = shown
      if (shown?.config) saveRecord('home', ShownHome, shown)
    },
  )

  return {
    config: computed(() => home.value?.config),
    state: computed(() => home.state),
    reload: home.reload,
  }
}
