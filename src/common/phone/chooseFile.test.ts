import { afterEach, expect, test, vi } from 'vitest'
import { chooseFile } from './chooseFile'

const folder = vi.hoisted(() => new Map<string, string>())
vi.mock('./platform', () => ({ platform: 'android' }))
vi.mock('@capacitor/filesystem', () => ({
  Directory: { External: 'EXTERNAL' },
  Filesystem: { rmdir: async ({ path }: { path: string }) => path === 'Pictures' && folder.clear() },
}))

afterEach(() => void vi.useRealTimers())

test('a cancelled picker answers none', async () => {
  const chosen = chooseFile('image/*')
  document.querySelector('input')!.dispatchEvent(new Event('cancel'))
  expect(await chosen).toBeUndefined()
})

test('where a cancel is never reported a later touch stands for it, but not that of a double tap', async () => {
  vi.useFakeTimers()
  const answered = vi.fn()
  void chooseFile('image/*').then(answered)
  dispatchEvent(new Event('pointerdown'))
  await vi.advanceTimersByTimeAsync(2000)
  expect(answered).not.toHaveBeenCalled()
  dispatchEvent(new Event('pointerdown'))
  await vi.advanceTimersByTimeAsync(0)
  expect(answered).toHaveBeenCalledWith(undefined)
})

test("a photo from Android's camera arrives whole, and leaves no file behind", async () => {
  folder.set('JPEG_1.jpg', 'ID card')
  const onDisk = {
    name: 'JPEG_1.jpg',
    type: 'image/jpeg',
    arrayBuffer: async () => new TextEncoder().encode(folder.get('JPEG_1.jpg')).buffer,
  }
  const chosen = chooseFile('image/*', true)
  const field = document.querySelector('input')!
  Object.defineProperty(field, 'files', { value: [onDisk] })
  field.dispatchEvent(new Event('change'))

  await vi.waitFor(() => expect(folder.size).toBe(0))
  expect(await (await chosen)!.text()).toBe('ID card')
})
