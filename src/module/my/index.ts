export { Login, LoginWechat } from './utils/goHttp'

export const LoginPage = () => import('./page/LoginPage.vue')
export const SettingPasswordPage = () => import('./page/SettingPasswordPage.vue')
export const MyCameraPage = () => import('./page/MyCameraPage.vue')
export const PersonalCenterPage = () => import('./page/PersonalCenterPage.vue')
