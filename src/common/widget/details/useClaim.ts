import { computed, ref } from 'vue'
import { mapModel, type BusinessKey } from '../../constant/businessTypes'
import { AddClaimPage } from '../../navigation/screens'
import { push } from '../../navigation/stack'
import type { Known } from './useKnown'

/** A merchant's claim to a listing. Once it is handed in, the screen offers it no more. */
export function useClaim<T>(
  id: string,
  business: BusinessKey,
  details: Known<T>,
  isUnclaimed: (details: T) => boolean,
) {
  const claimed = ref(false)
  const canClaim = computed(() => {
    // What was known may have been claimed since.
    const fresh = details.fresh()
    return !claimed.value && fresh !== undefined && isUnclaimed(fresh)
  })

  async function openAddClaim() {
    claimed.value = (await push(AddClaimPage, { id, kind: mapModel.get(business)! })) === true
    // One that got no reply may have been taken all the same.
    if (!claimed.value) void details.reload()
  }

  return { canClaim, openAddClaim }
}
