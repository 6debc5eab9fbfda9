import { expect, test, vi } from 'vitest'
import { chooseFile } from './chooseFile'

const folder = vi.hoisted(() => new Map<string, string>())
vi.mock('./platform', () => ({ platform: 'android' }))
vi.mock('@capacitor/filesystem', () => ({
  Directory: { External: 'EXTERNAL' },
  Filesystem: { rmdir: async ({ path }: { path: string }) => path === 'Pictures' && folder.clear() },
}))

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
