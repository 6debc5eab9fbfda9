import { reactive } from 'vue'

type Alarm = 'waiting' | 'handling'

/** The user's alarms in progress: the SOS business sets them, and every SOS tile wears a badge for each. */
export const sosAlarms = reactive<{ silent?: Alarm; network?: Alarm }>({})
