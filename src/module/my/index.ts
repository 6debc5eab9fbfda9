export { Login, LoginWechat } from './utils/goHttp'
