import { beforeEach, expect, test, vi } from 'vitest'
import { push } from '../navigation/stack'
import { showInAppBrowser } from '../phone/inAppBrowser'
import { launchPhone } from '../phone/launchPhone'
import { openWebPage } from './openWebPage'

vi.mock('../phone/platform', () => ({ isNative: true }))
vi.mock('../phone/inAppBrowser')
vi.mock('../phone/launchPhone')
vi.mock('../navigation/stack')

beforeEach(() => void vi.clearAllMocks())

const opened = () => ({
  sites: vi.mocked(showInAppBrowser).mock.calls.flat(),
  numbers: vi.mocked(launchPhone).mock.calls.flat(),
  emptyPages: vi.mocked(push).mock.calls.length,
})

test.each([
  [' HTTPS://site.example/a ', { sites: ['https://site.example/a'] }],
  ['tel:0830%203190000', { numbers: ['0830 3190000'] }],
  ['', { emptyPages: 1 }],
  ['null', { emptyPages: 1 }],
  ['java\nscript:alert(1)', {}],
  ['data:text/html,x', {}],
  ['file:///data/data', {}],
  ['intent://scan#Intent;end', {}],
  ['/_capacitor_file_/data', {}],
  ['#top', {}],
])('on the phone, %j opens %j', (link, expected) => {
  openWebPage(link)
  expect(opened()).toEqual({ sites: [], numbers: [], emptyPages: 0, ...expected })
})
