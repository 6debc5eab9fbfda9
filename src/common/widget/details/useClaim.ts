import { computed, ref } from 'vue'
import { mapModel, type BusinessKey } from '../../constant/businessTypes'
import { AddClaimPage } from '../../navigation/screens'
import { push } from '../../navigation/stack'

/** A merchant's claim to a listing. Once it is handed in, the screen offers it no more. */
export function useClaim(id: string, business: BusinessKey, isUnclaimed: () => boolean) {
  const claimed = ref(false)

  async function openAddClaim() {
    claimed.value = (await push(AddClaimPage, { id, kind: mapModel.get(business)! })) === true
  }

  return { canClaim: computed(() => !claimed.value && isUnclaimed()), openAddClaim }
}
