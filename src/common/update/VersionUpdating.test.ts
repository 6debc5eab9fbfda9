import { beforeEach, expect, test, vi } from 'vitest'
import { isNewer } from '../model/AppInfo'
import { stack } from '../navigation/entries'
import { showFirst } from '../navigation/stack'
import { shownToast } from '../utils/toast'
// Compiled before the tests' clock starts.
import './DownloadDialog.vue'
import './UpdateDialog.vue'
import { Updage } from './VersionUpdating'

const phone = vi.hoisted(() => ({ post: vi.fn(), downloadFile: vi.fn(), open: vi.fn(), files: new Set<string>() }))
vi.mock('../phone/platform', () => ({ platform: 'android', isNative: false }))
vi.mock('../phone/app', () => ({ appVersion: async () => '1.0.0' }))
vi.mock('../http/HttpUtil', () => ({ post: phone.post }))
vi.mock('@capacitor-community/file-opener', () => ({ FileOpener: { open: phone.open } }))
vi.mock('@capacitor/file-transfer', () => ({
  FileTransfer: { downloadFile: phone.downloadFile, addListener: async () => ({ remove() {} }) },
}))
vi.mock('@capacitor/filesystem', () => ({
  Directory: {},
  Filesystem: {
    requestPermissions: async () => ({}),
    getUri: async ({ path }: { path: string }) => ({ uri: path }),
    deleteFile: async ({ path }: { path: string }) => phone.files.delete(path),
  },
}))

const offer = (differences = {}) =>
  phone.post.mockResolvedValue({
    resultcode: '200',
    data: { version: '2.0', url: 'https://app.example/2.apk', ...differences },
  })

const shown = (name: string) =>
  vi.waitUntil(() => stack.find(({ component }) => '__name' in component && component.__name === name), 10_000)

/** Lets the next download write its file and run until the test ends it. */
const nextDownload = () =>
  new Promise<{ finish(): void; breakOff(): void }>((started) =>
    phone.downloadFile.mockImplementationOnce(({ path }) => {
      phone.files.add(path)
      return new Promise<void>((finish, breakOff) => started({ finish, breakOff }))
    }),
  )

beforeEach(() => {
  vi.clearAllMocks()
  showFirst({})
})

test.each([
  ['1.10', '1.9', true],
  ['V2.0', '1.9.9', true],
  ['1.0.1', '1.0', true],
  ['1.0.0', '1.0', false],
  ['1.9.9', '1.10', false],
])('%s is newer than %s: %s', (version, installed, newer) => expect(isNewer({ version }, installed)).toBe(newer))

test.each([
  [{ version: '1.0' }, '已经是最新版本'],
  [{ version: null }, '请求失败'],
  [{ url: 'http://app.example/2.apk' }, '请求失败'],
])('a check that the user asked for and that finds %o says %s', async (differences, text) => {
  offer(differences)
  shownToast.value = undefined
  await Updage(true)
  expect(shownToast.value).toMatchObject({ text })
})

test('a download goes on in the background, is not started twice, and ends in the installer', async () => {
  offer()
  const started = nextDownload()
  const first = Updage(true)
  ;(await shown('UpdateDialog')).close(true)
  ;(await shown('DownloadDialog')).close()
  await first

  const second = Updage(true)
  await shown('DownloadDialog')
  ;(await started).finish()
  await second
  expect(phone.post).toHaveBeenCalledOnce()
  expect(phone.open).toHaveBeenCalledOnce()
})

test('a download that breaks off is deleted, and a forced update is offered again', async () => {
  offer({ forced: true })
  const started = nextDownload()
  void Updage(false)
  ;(await shown('UpdateDialog')).close(true)
  ;(await started).breakOff()

  await shown('UpdateDialog')
  expect(shownToast.value?.text).toBe('更新失败，请重试')
  expect(phone.files.size).toBe(0)
  expect(phone.open).not.toHaveBeenCalled()
})
