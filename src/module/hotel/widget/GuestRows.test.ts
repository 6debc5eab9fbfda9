/*
 * Mounts GuestRows with one empty row and lets the saved travellers arrive afterwards, then checks
 * whether the first of them has got into the row.
 */
import { TheVisitorsInfo, type Party } from '@/module/contacts'
import { expect, test } from 'vitest'
import { createApp, h, nextTick, shallowReactive, shallowRef } from 'vue'
import type { Guest } from '../model/Guest'
import GuestRows from './GuestRows.vue'

test.each([
  ['fills the row in', false, '林小满'],
  ['leaves the row alone while something is being typed', true, ''],
])('a first traveller who comes late %s', async (_, isTyping, name) => {
  // Starts without a value and is reactive, so setting it later reaches the mounted component.
  const saved = shallowReactive<Partial<Party['saved']>>({})
  const guests = shallowRef<Guest[]>([{ name: '', certNo: '' }])
  const root = document.body.appendChild(document.createElement('div'))
  createApp(() =>
    h(GuestRows, {
      party: { saved } as Party,
      modelValue: guests.value,
      'onUpdate:modelValue': (rows) => (guests.value = rows),
    }),
  ).mount(root)
  // Focus stands for typing here. An element can take it only while it is in the document, which
  // is why the root was appended to the body.
  if (isTyping) root.querySelector('input')!.focus()

  saved.value = [TheVisitorsInfo.fromJson({ ui_uc_ID: '1', ui_uc_Name: '林小满' })]
  await nextTick()
  expect(guests.value[0]!.name).toBe(name)
})
