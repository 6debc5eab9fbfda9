import { computed, shallowRef } from 'vue'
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
  /** What was known when a claim was handed in, or may have been. */
  const outdated = shallowRef<T>()
  const canClaim = computed(() => {
    // What was known may have been claimed since.
    const fresh = details.fresh()
    return fresh !== undefined && fresh !== outdated.value && isUnclaimed(fresh)
  })

  async function openAddClaim() {
    if (await push(AddClaimPage, { id, kind: mapModel.get(business)! })) outdated.value = details.value
    void details.reload()
  }

  return { canClaim, openAddClaim }
}
