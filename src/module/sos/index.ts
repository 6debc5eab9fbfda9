export { followAlarms as startWithShell } from './utils/alarmStatus'
