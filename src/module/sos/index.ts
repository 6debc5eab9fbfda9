export const SosDialog = () => import('./page/SosDialog.vue')
export { ChatPage } from './page'
export { followAlarms as startWithShell } from './utils/alarmStatus'
