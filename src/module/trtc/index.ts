export const MeetingPage = () => import('./page/MeetingPage.vue')
export { takeCalls as startWithShell } from './utils/takeCalls'
