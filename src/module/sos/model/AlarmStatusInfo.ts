import { plainTexts, record, texts, type RecordOf } from '@/common/model/record'

/** How far the desk is with one alarm. It can be a silent one (`SosStatus`) and a network alarm (`NormaStatus`) at once. */
export const AlarmStatusInfo = record({
  ...plainTexts('sm_al_ID', 'sm_al_Status', 'sm_al_SosStatus', 'sm_al_NormaStatus'),
  ...texts('sm_al_CreateTime'),
})
export type AlarmStatusInfo = RecordOf<typeof AlarmStatusInfo>

export const isWaiting = (alarm: AlarmStatusInfo) => alarm.sm_al_Status === '0'
export const isOpen = (alarm: AlarmStatusInfo) => isWaiting(alarm) || alarm.sm_al_Status === '1'
export const isHandled = (alarm: AlarmStatusInfo) => alarm.sm_al_Status === '2'

export const isSilent = (alarm: AlarmStatusInfo) => alarm.sm_al_SosStatus === '1'
export const isNetwork = (alarm: AlarmStatusInfo) => alarm.sm_al_NormaStatus === '1'
export const isOpenSilent = (alarm: AlarmStatusInfo) => isOpen(alarm) && isSilent(alarm)
export const isOpenNetwork = (alarm: AlarmStatusInfo) => isOpen(alarm) && isNetwork(alarm)
