import { ref } from 'vue'

export const changedButtons = ref(0)

/** For a tap that puts another button in its own one's place, without another screen or panel. */
export const guardSecondTap = () => changedButtons.value++
