export { followAlarms as startWithShell } from './utils/followAlarms'
export { isRecording } from './utils/silentAlarm'
