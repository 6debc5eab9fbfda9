import type { Page } from '@playwright/test'
import encodeQR from 'qr'

/**
 * Puts a camera in the browser's place, and keeps track of every stream that the app opens.
 * Call it before the app starts, with `test.use({ permissions: ['camera', 'microphone'] })`.
 */
export async function fakeCamera(page: Page, size = { width: 1080, height: 1920 }) {
  let scene = ''
  await page.exposeFunction('cameraScene', () => scene)
  await page.addInitScript(install, size)

  /** Holds a drawing before the lens: SVG elements in the camera's pixels. */
  const show = (elements: string) => void (scene = elements)
  return {
    show,
    showCode: (text: string) =>
      show(encodeQR(text, 'svg').replace('<svg', '<svg x="240" y="660" width="600" height="600"')),
    /** The kinds of the tracks that are open now: 'video', 'audio'. */
    inUse: () => page.evaluate<string[]>('openedTracks.filter((it) => it.readyState === "live").map((it) => it.kind)'),
  }
}

function install(size: { width: number; height: number }) {
  const { cameraScene } = window as unknown as { cameraScene(): Promise<string> }
  const openedTracks: MediaStreamTrack[] = []
  Object.assign(window, { openedTracks })
  const open = MediaDevices.prototype.getUserMedia

  async function paint(canvas: HTMLCanvasElement) {
    const picture = new Image()
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size.width}" height="${size.height}" style="background:#ddd">${await cameraScene()}</svg>`
    picture.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
    await picture.decode()
    canvas.getContext('2d')!.drawImage(picture, 0, 0)
  }

  /** One picture at a time: on a slow machine they would pile up. */
  async function keepPainting(canvas: HTMLCanvasElement, track: MediaStreamTrack) {
    while (track.readyState === 'live') {
      await new Promise((resolve) => setTimeout(resolve, 200))
      await paint(canvas)
    }
  }

  MediaDevices.prototype.getUserMedia = async function (wishes) {
    const stream = await open.call(this, wishes)
    for (const real of stream.getVideoTracks()) {
      real.stop()
      stream.removeTrack(real)
      const canvas = Object.assign(document.createElement('canvas'), size)
      await paint(canvas)
      const track = canvas.captureStream().getVideoTracks()[0]!
      void keepPainting(canvas, track)
      stream.addTrack(track)
    }
    openedTracks.push(...stream.getTracks())
    return stream
  }
}
