import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import NameRows from './NameRows.vue'

vi.mock('@/common/phone/contacts', () => ({ pickContact: async () => ({ name: '老周', phone: '13700137000' }) }))

test.each([
  ['', '老周'],
  ['周远山', '周远山'],
])('the address book gives the number, and makes the name "%s" into "%s"', async (name, expected) => {
  const root = document.createElement('div')
  createApp(NameRows, { name, phone: '139', surname: '', givenName: '' }).mount(root)
  root.querySelector('button')!.click()
  const values = () => [...root.querySelectorAll('input')].map(({ value }) => value)
  // Polls because the contact arrives through a promise, after the click has returned.
  await expect.poll(values).toEqual([expected, '13700137000', '', ''])
})
