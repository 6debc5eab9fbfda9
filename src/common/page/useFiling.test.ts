import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { defineComponent, h, reactive, type PropType } from 'vue'
import { NoReply } from '../http/NoReply'
import { Refused } from '../http/outcome'
import { ENTRY, type Entry } from '../navigation/entries'
import { shownToast } from '../utils/toast'
import { useFiling } from './useFiling'

const Complaint = defineComponent({
  props: { company: [String, Object], saved: Object, kind: String as PropType<'draft'> },
  emits: ['close'],
  setup({ saved, kind }, { emit }) {
    const entry = reactive({ text: '' })
    return { entry, file: useFiling(emit, saved ? undefined : entry, kind) }
  },
  render: () => undefined,
})

function open(props: { company: string | object; saved?: object; kind?: 'draft' }) {
  const page = {} as Entry
  const shown = mount(() => h(Complaint, props), { global: { provide: { [ENTRY as symbol]: page } } })
  const { vm } = shown.getComponent(Complaint)
  return { vm, leave: () => page.onBack!() }
}

test('what may not have been filed is found in the same form again, once, and in no other', async () => {
  const { vm, leave } = open({ company: 'A' })
  vm.entry.text = 'noise'
  await vm.file(Promise.reject(new NoReply()))
  leave()

  const texts = [{ company: 'B' }, { company: 'A', saved: {} }, { company: 'A' }, { company: 'A' }].map(
    (props) => open(props).vm.entry.text,
  )
  expect(texts).toEqual(['', '', 'noise', ''])
})

test.each([
  ['draft', 'noise'],
  [undefined, ''],
] as const)('a slip of the back key, with %s', (kind, found) => {
  const props = { company: 'C', kind }
  const { vm, leave } = open(props)
  vm.entry.text = 'noise'
  leave()
  for (let look = 0; look < 3; look++) open(props).leave()
  expect(open(props).vm.entry.text).toBe(found)
})

test('what was written about one record is not taken for another without an id', () => {
  const { vm, leave } = open({ company: { Name: 'A' }, kind: 'draft' })
  vm.entry.text = 'noise'
  leave()
  const reopen = (Name: string) => open({ company: { Name }, kind: 'draft' }).vm.entry.text
  expect([reopen('B'), reopen('A')]).toEqual(['', 'noise'])
})

test.each([
  [() => Promise.reject(new NoReply()), '可能已提交，请先核对'],
  [() => Promise.reject(new Refused()), '已填入上次未完成的内容'],
])(
  'an entry that is filled in again after %s says how it stands, also after a look at the list, and then goes',
  async (write, told) => {
    const { vm, leave } = open({ company: 'E' })
    vm.entry.text = 'noise'
    await vm.file(write())
    leave()
    open({ company: 'E' }).leave()
    const { vm: again, leave: giveUp } = open({ company: 'E' })
    expect([again.entry.text, shownToast.value?.text]).toEqual(['noise', told])
    giveUp()
    expect(open({ company: 'E' }).vm.entry.text).toBe('')
  },
)

type Form = ReturnType<typeof open>['vm']
const sendInVain = (vm: Form) => vm.file(Promise.reject(new NoReply()))

test.each([
  ['typed on', (vm: Form) => void (vm.entry.text += ' at night'), 'noise at night'],
  ['sent in vain again', sendInVain, 'noise'],
])('what is %s in a form that was filled in again is not lost', async (_, act, found) => {
  const { vm, leave } = open({ company: 'F' })
  vm.entry.text = 'noise'
  await sendInVain(vm)
  leave()
  open({ company: 'F' }).leave()
  const again = open({ company: 'F' })
  await act(again.vm)
  again.leave()
  expect(open({ company: 'F' }).vm.entry.text).toBe(found)
})

test('what was typed after a text that may have been filed is a draft of its own', async () => {
  const props = { company: 'H', kind: 'draft' } as const
  const { vm, leave } = open(props)
  vm.entry.text = 'noise'
  await sendInVain(vm)
  vm.entry.text = 'litter'
  leave()
  for (let look = 0; look < 3; look++) open(props).leave()
  expect([open(props).vm.entry.text, shownToast.value?.text]).toEqual(['litter', '已填入上次未完成的内容'])
})

test('a draft that may have been filed is not offered for ever', async () => {
  const props = { company: 'G', kind: 'draft' } as const
  const { vm, leave } = open(props)
  vm.entry.text = 'noise'
  await sendInVain(vm)
  leave()
  const looks = [1, 2, 3].map(() => {
    const { vm, leave } = open(props)
    leave()
    return vm.entry.text
  })
  expect(looks).toEqual(['noise', 'noise', ''])
})

test.each(['Id', 'oi_OrderID'])('a draft is found again although what it is about was read anew, by its %s', (id) => {
  const { vm, leave } = open({ company: { [id]: '7', Distance: '120' }, kind: 'draft' })
  vm.entry.text = 'noise'
  leave()
  const reopen = (number: string) => open({ company: { [id]: number, Distance: '90' }, kind: 'draft' }).vm.entry.text
  expect([reopen('8'), reopen('7')]).toEqual(['', 'noise'])
})

test('a form that was emptied after a vain try is left empty, and nothing claims to fill it in again', async () => {
  const { vm, leave } = open({ company: 'D' })
  vm.entry.text = 'noise'
  await vm.file(Promise.reject(new NoReply()))
  vm.entry.text = ''
  leave()
  shownToast.value = undefined
  open({ company: 'D' })
  expect(shownToast.value).toBeUndefined()
})
