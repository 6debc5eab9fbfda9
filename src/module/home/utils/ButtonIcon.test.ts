/*
 * Checks how getModel turns a city's configured entries into tiles: which kinds appear, in what
 * order, and when "全部" takes the last place. The last test taps a tile and follows the shared
 * navigation stack, with both screens mocked.
 */
import { Constant } from '@/common/constant/Constant'
import { sosAlarms } from '@/common/constant/sosAlarms'
import { stack } from '@/common/navigation/entries'
import { showFirst } from '@/common/navigation/stack'
import { expect, test, vi } from 'vitest'
import { getModel } from './ButtonIcon'

// Arrives 20 ms late while the chat's mock is there at once, so a chat that did not wait would
// land below the dialog.
vi.mock('@/module/sos/page/SosDialog.vue', () => new Promise((arrive) => setTimeout(arrive, 20, { default: {} })))
vi.mock('@/module/sos/page/ChatPage.vue', () => ({ default: {} }))

/**
 * Numbers the entries as they are written, so sorting keeps the order of the string.
 */
const entries = (ids: string) => ids.split(' ').map((libId, index) => ({ libId, sortNo: String(index) }))
const TEN = '1 2 4 5 6 7 8 11 12 13'

// With eleven entries the first nine stay and "全部" becomes the tenth, so 13 and the repeated 4
// drop out.
test.each([
  ['kinds without a tile are left out', '1 3 9 77 10 4', true, '1 4'],
  ['ten businesses fit', `10 ${TEN}`, true, TEN],
  ['unknown kinds take no place', `77 78 3 ${TEN}`, true, TEN],
  ['an eleventh brings "全部"', `${TEN} 4`, true, '1 2 4 5 6 7 8 11 12 10'],
  ['"全部" comes last, wherever it is listed', `10 ${TEN} 4 4`, true, '1 2 4 5 6 7 8 11 12 10'],
  ['all apps have no limit and no "全部"', `10 ${TEN} 4 9`, false, `${TEN} 4`],
])('%s', (_, ids, isHome, shown) => {
  expect(getModel(entries(ids), isHome).map(({ number }) => number)).toEqual(shown.split(' ').map(Number))
})

test('tiles are ordered by number, those without one last, and the configuration stays as it is', () => {
  // Compared as text, '10' would come before '2'.
  const libArray = [
    { libId: '7', sortNo: 'x' },
    { libId: '1', sortNo: '10' },
    { libId: '2', sortNo: '2', libName: '住宿' },
    { libId: '4', sortNo: '1' },
  ]
  expect(getModel(libArray, true).map(({ title }) => title)).toEqual(['美食', '住宿', '景区', '交通'])
  // Fails if the sorting is done in place on the caller's array.
  expect(libArray[0]!.libId).toBe('7')
})

test('"全部" keeps the name and picture that the city gave it', () => {
  const libArray = [{ libId: '10', libName: '更多', libUrl: 'more.png' }, ...entries(`${TEN} 4`)]
  expect(getModel(libArray, true).at(-1)).toMatchObject({ title: '更多', url: 'more.png' })
})

test('during a network alarm the chat opens over the SOS dialog, even when its code is there first', async () => {
  // Puts down the page that the dialog and the chat then open over.
  showFirst({})
  Constant.userInfo = { token: 'token' }
  sosAlarms.network = 'waiting'

  getModel(entries('13'), true)[0]!.onTap!()
  await vi.waitFor(() => expect(stack.map(({ kind }) => kind)).toEqual(['page', 'dialog', 'page']))
})
