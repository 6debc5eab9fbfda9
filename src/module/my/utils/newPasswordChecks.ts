import type { Check } from '@/common/utils/form'

/** Length and characters are for the service to judge. */
export const newPasswordChecks = (password: string, confirmation: string): Check[] => [
  [password, '请输入新密码！'],
  [password === confirmation, '确认密码不正确！'],
]
