import { randomInt } from 'node:crypto'
import { EventEmitter } from 'node:events'
import { refuse } from './route'
import { state } from './state'

const VALID_FOR = 10 * 60_000

/** The latest code that went to each phone number, until it is used. */
export const smsCodes = state((): Record<string, { code: string; expires: number }> => ({}))

/** Stands in for the phones that would get the messages. */
export const inbox = new EventEmitter<{ code: [phone: string, code: string] }>()

export function sendCode(phone: string) {
  if (!/^1[3-9]\d{9}$/.test(phone)) refuse('手机号码格式不正确')
  const code = String(randomInt(100_000)).padStart(5, '0')
  smsCodes[phone] = { code, expires: Date.now() + VALID_FOR }
  inbox.emit('code', phone, code)
}

export function checkCode(phone: string, typed: string) {
  const sent = smsCodes[phone]
  if (!sent || sent.expires < Date.now()) refuse('验证码已失效，请重新获取')
  if (sent.code !== typed) refuse('验证码错误')
}

export function spendCode(phone: string, typed: string) {
  checkCode(phone, typed)
  delete smsCodes[phone]
}
