// Screens that the start may open. They stand apart from screens.ts, whose list of files would outweigh its budget.
export const HomePagePage = () => import('@/module/home/page/HomePagePage.vue')
export const LoginPage = () => import('@/module/my/page/LoginPage.vue')
export const SettingPasswordPage = () => import('@/module/my/page/SettingPasswordPage.vue')
