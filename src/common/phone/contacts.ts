import { whileOpen } from '../navigation/flow'
import { toast } from '../widget/toast'
import { isNative } from './platform'

type Contact = { name: string; phone: string }

/** Lets the user pick from the address book; undefined when nobody was picked. The number is as it is stored. */
export async function pickContact(): Promise<Contact | undefined> {
  if (!isNative) return void toast('浏览器无法读取通讯录，请手动填写')
  const picked = await whileOpen(pickOnPhone().catch(() => '无法读取通讯录，请手动填写'))
  if (typeof picked !== 'string') return picked
  toast(picked)
}

/** The contact, or the reason why there is none. */
async function pickOnPhone(): Promise<Contact | string | undefined> {
  const { Contacts } = await import('@capacitor-community/contacts')
  const { contacts: permission } = await Contacts.requestPermissions()
  if (permission !== 'granted' && permission !== 'limited') return '请在系统设置中允许访问通讯录'

  const picked = await Promise.race([Contacts.pickContact({ projection: { name: true, phones: true } }), nextTouch()])
  if (!picked) return undefined
  const { name, phones } = picked.contact
  const phone = phones?.find(({ type }) => type === 'mobile') ?? phones?.[0]
  return { name: name?.display ?? '', phone: phone?.number ?? '' }
}

/** The plugin never answers when its picker is cancelled. A touch on the page shows that the picker has gone. */
const nextTouch = () =>
  new Promise<undefined>((resolve) => {
    const listen = () =>
      document.addEventListener('pointerdown', () => resolve(undefined), { once: true, capture: true })
    // Not the second tap of a double tap, which comes before the picker is up.
    setTimeout(listen, 1000)
  })
