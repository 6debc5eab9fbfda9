import { newId, state } from '../kit/state'
import { dateTime } from '../kit/time'
import { READY } from '../kit/users'

const KIND_NAMES = ['网络报警', '静默报警', '电话报警']

/** `kind` is "0" by network, "1" silent or "2" by telephone. Its status goes from "0" to "1" taken and "2" handled. */
export const anAlarm = (userId: string, kind: string, more: Record<string, string> = {}) => ({
  sm_al_ID: newId(),
  sm_al_UserID: userId,
  sm_al_Type: '110',
  sm_al_TypeName: KIND_NAMES[Number(kind)],
  sm_al_CreateTime: dateTime(),
  sm_al_Status: '0',
  sm_al_SosStatus: kind === '1' ? '1' : '0',
  sm_al_NormaStatus: kind === '0' ? '1' : '0',
  sm_al_IsDelete: '0',
  ...more,
})
export type Alarm = ReturnType<typeof anAlarm>

const PLACES = [
  ['105.4433', '28.8717', '四川省泸州市江阳区江阳西路1号'],
  ['105.4371', '28.9131', '四川省泸州市龙马潭区龙马大道三段77号'],
  ['105.3386', '28.8213', '四川省泸州市江阳区方山镇翠岭景区北门步道三号观景台附近'],
] as const

/** Oldest first. */
export const alarms = state(() =>
  Array.from({ length: 21 }, (_, turn) => {
    const [sm_al_Longitude, sm_al_Latitude, sm_al_Address] = PLACES[turn % 3]!
    return anAlarm(READY.id, `${(turn + 1) % 3}`, {
      sm_al_CreateTime: dateTime((turn - 20) * 17.3 - 0.13),
      sm_al_Status: '2',
      sm_al_Longitude,
      sm_al_Latitude,
      sm_al_Address,
    })
  }),
)

/** The segments of silent alarms, as they have come. */
export const recordings = state(() => [] as { userId: string; address: string; seconds: number }[])
