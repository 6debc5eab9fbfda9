export { isRecording } from './utils/alarms'
export { followAlarms as startWithShell } from './utils/followAlarms'
