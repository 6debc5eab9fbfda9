import type { Page } from '@playwright/test'

export interface TestFile {
  name: string
  mimeType: string
  buffer: Buffer
}

/** Does what opens the system's picker, and chooses a file in it. Answers the picker. */
export async function pickFile(page: Page, file: TestFile, open: () => Promise<unknown>) {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), open()])
  await chooser.setFiles(file)
  return chooser
}

/** A JPEG, red on the left and blue on the right. Grain makes it as heavy as a real photo. */
export async function aPhoto(page: Page, { width = 400, height = 300, grainy = false } = {}): Promise<TestFile> {
  const address = await page.evaluate(
    ({ width, height, grainy }) => {
      const picture = new ImageData(width, height)
      for (let at = 0; at < width * height; at++) {
        picture.data[at * 4 + (at % width < width / 2 ? 0 : 2)] = picture.data[at * 4 + 3] = 255
        if (grainy) picture.data[at * 4 + 1] = Math.random() * 120
      }
      const canvas = Object.assign(document.createElement('canvas'), { width, height })
      canvas.getContext('2d')!.putImageData(picture, 0, 0)
      return canvas.toDataURL('image/jpeg', 0.95)
    },
    { width, height, grainy },
  )
  return { name: 'photo.jpg', mimeType: 'image/jpeg', buffer: Buffer.from(address.split(',')[1]!, 'base64') }
}

/** A green video of about a second, 640 × 360. */
export async function aVideo(page: Page): Promise<TestFile> {
  const bytes = await page.evaluate(async () => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 360 })
    const pen = Object.assign(canvas.getContext('2d')!, { fillStyle: '#0f0' })
    const recorder = new MediaRecorder(canvas.captureStream(), { mimeType: 'video/webm;codecs=vp8' })
    const film = new Promise<Blob>((resolve) => (recorder.ondataavailable = ({ data }) => resolve(data)))
    const painting = setInterval(() => pen.fillRect(0, 0, 640, 360), 40)
    recorder.onstart = () => setTimeout(() => recorder.stop(), 1200)
    recorder.start()
    const content = await (await film).arrayBuffer()
    clearInterval(painting)
    return [...new Uint8Array(content)]
  })
  return { name: 'film.webm', mimeType: 'video/webm', buffer: Buffer.from(bytes) }
}

/** A picture's size, and its corners' colours in reading order, each as the channels that are on: 'r', 'gb', ''. */
export const lookAt = (page: Page, address: string) =>
  page.evaluate(async (src) => {
    const picture = Object.assign(new Image(), { src })
    await picture.decode()
    const { width, height } = picture
    const pen = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!
    pen.drawImage(picture, 0, 0)
    const colourAt = (x: number, y: number) => {
      const { data } = pen.getImageData(x, y, 1, 1)
      return [...'rgb'].filter((_, channel) => data[channel]! > 150).join('')
    }
    return { width, height, corners: [3, height - 4].flatMap((y) => [colourAt(3, y), colourAt(width - 4, y)]) }
  }, address)
