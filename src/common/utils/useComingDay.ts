import { computed, shallowRef } from 'vue'
import { today } from './dates'

/** A day that the user chooses, from today on. One that has passed becomes today by itself. */
export function useComingDay(initial = today()) {
  const chosen = shallowRef(initial)
  return computed({
    get: () => (chosen.value > today() ? chosen.value : today()),
    set: (day) => (chosen.value = day),
  })
}
