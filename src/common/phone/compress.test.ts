import { expect, test, vi } from 'vitest'
import { getCompressImage } from './compress'

/** A JPEG of one byte for each pixel. */
vi.mock('./canvas', () => ({
  draw: (_: unknown, { width, height }: DOMRect, scale: number) => width * height * scale ** 2,
  toJpeg: async (size: number) => ({ size }),
}))

class Photo {
  width = 800
  height = 600
  onload = () => {}
  set src(_: string) {
    this.onload()
  }
}

test('a picture that stays too heavy is shrunk until it fits the limit, and no further', async () => {
  vi.stubGlobal('Image', Photo)
  vi.stubGlobal('URL', { createObjectURL: () => '', revokeObjectURL() {} })
  const { size } = (await getCompressImage(new Blob(), 20_000))!
  expect(size).toBeLessThanOrEqual(20_000)
  expect(size).toBeGreaterThan(10_000)
})
