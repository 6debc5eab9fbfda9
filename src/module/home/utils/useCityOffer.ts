/*
 * Offers to switch to the city where the user is when another one is chosen, and carries out the
 * switch. The offer ends for this run of the app once accepted or after fifteen seconds on show.
 */
import { chooseCity } from '@/common/constant/city'
import { Constant } from '@/common/constant/Constant'
import { orNone } from '@/common/http/outcome'
import { toast } from '@/common/utils/toast'
import { computed, ref, watch } from 'vue'
import { GetAreaID } from './goHttp'

const SHOWN_FOR = 15_000

/** The located city is offered once in a run of the app. */
const homeIsShowCity = ref(true)

export function useCityOffer() {
  const offered = computed(() => {
    const [located, current] = [Constant.myLocation?.City, Constant.cityBean]
    return homeIsShowCity.value && current && located !== current.sm_af_AreaName ? located : undefined
  })

  watch(offered, (city) => city && setTimeout(() => (homeIsShowCity.value = false), SHOWN_FOR), { immediate: true })

  async function onCut() {
    // Withdrawn before the lookup, so a failed one does not bring the offer back.
    homeIsShowCity.value = false
    const { City = '', Province = '' } = Constant.myLocation ?? {}
    // Compared by identity after the requests, to notice another choice.
    const before = Constant.cityBean

    const cityId = await orNone(GetAreaID(City), 'quietly')
    if (cityId === undefined || cityId <= 0) return toast('请求失败')
    // A province that is not found does not stop the switch; it goes on as -1.
    const provinceId = (await orNone(GetAreaID(Province), 'quietly')) ?? -1

    // A city picked meanwhile is the later wish.
    if (Constant.cityBean !== before) return
    chooseCity({ sm_af_AreaID: cityId, sm_af_AreaName: City, sm_af_AreaPid: provinceId, sm_af_ProviceName: Province })
  }

  return { offered, onCut }
}
