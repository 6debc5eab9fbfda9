import { whileOpen } from '../navigation/flow'
import { ignore, noteReason } from '../utils/async'
import { toast } from '../utils/toast'
import { askInTurn } from './askInTurn'
import { isNative } from './platform'

/** The number is as it is dialled within China. */
export type Contact = { name: string; phone: string }

const REFUSED = '请在系统设置中允许访问通讯录'

const plugin = () => import('@capacitor-community/contacts')

async function isAllowed() {
  const { Contacts } = await plugin()
  const { contacts } = await askInTurn(() => Contacts.requestPermissions())
  return contacts === 'granted' || contacts === 'limited'
}

const dialled = (stored: string) => stored.replace(/[\s\p{Pd}\p{Cf}]/gu, '').replace(/^\+86/, '')

/** A refusal is told. A browser has nothing to ask, and no contacts. */
export async function requestPermissionContacts() {
  const allowed = await whileOpen(isNative ? isAllowed().catch(ignore) : Promise.resolve(true))
  if (!allowed) toast(REFUSED)
  return allowed
}

/** All who have a number, each with the first one; none when they cannot be read. */
export async function readContacts(): Promise<Contact[] | undefined> {
  const read = plugin().then(({ Contacts }) => Contacts.getContacts({ projection: { name: true, phones: true } }))
  const found = await whileOpen(read.catch((error) => (isNative ? noteReason(error) : { contacts: [] })))
  return found?.contacts
    .map(({ name, phones }) => ({ name: name?.display ?? '', phone: dialled(phones?.[0]?.number ?? '') }))
    .filter(({ phone }) => phone)
}

/** Lets the user pick from the address book; undefined when nobody was picked. */
export async function pickContact(): Promise<Contact | undefined> {
  if (!isNative) return void toast('浏览器无法读取通讯录，请手动填写')
  const picked = await whileOpen(pickOnPhone().catch((error) => (noteReason(error), '无法读取通讯录，请手动填写')))
  if (typeof picked !== 'string') return picked
  toast(picked)
}

/** The contact, or the reason why there is none. */
async function pickOnPhone(): Promise<Contact | string | undefined> {
  if (!(await isAllowed())) return REFUSED
  const { Contacts } = await plugin()

  const picked = await untilNextTouch(Contacts.pickContact({ projection: { name: true, phones: true } }))
  if (!picked) return undefined
  const { name, phones } = picked.contact
  const phone = phones?.find(({ type }) => type === 'mobile') ?? phones?.[0]
  return { name: name?.display ?? '', phone: dialled(phone?.number ?? '') }
}

/** The plugin never answers when its picker is cancelled. A touch on the page shows that the picker has gone. */
function untilNextTouch<T>(picking: Promise<T>) {
  const ended = new AbortController()
  return new Promise<T | undefined>((resolve, reject) => {
    const listen = () =>
      document.addEventListener('pointerdown', () => resolve(undefined), { capture: true, signal: ended.signal })
    // Not the second tap of a double tap, which comes before the picker is up.
    const timer = setTimeout(listen, 1000)
    ended.signal.onabort = () => clearTimeout(timer)
    picking.then(resolve, reject)
  }).finally(() => ended.abort())
}
