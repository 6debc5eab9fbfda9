export { takeCalls as startWithShell } from './utils/takeCalls'
