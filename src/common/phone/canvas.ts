import { newFile } from './newFile'

interface Area {
  x?: number
  y?: number
  width: number
  height: number
}

/** Copies an area of a picture or of a video's current frame. */
export function draw(source: CanvasImageSource, { x = 0, y = 0, width, height }: Area, scale = 1) {
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, Math.round(width * scale))
  canvas.height = Math.max(1, Math.round(height * scale))
  const pen = canvas.getContext('2d', { willReadFrequently: true })!
  // JPEG knows no transparency and would make it black.
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.imageSmoothingQuality = 'high'
  pen.drawImage(source, x, y, width, height, 0, 0, canvas.width, canvas.height)
  return canvas
}

/** Uses the canvas up: iOS has little memory for canvases and is slow to take it back by itself. */
export async function toJpeg(canvas: HTMLCanvasElement, quality: number): Promise<File | undefined> {
  const jpeg = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', quality))
  canvas.width = canvas.height = 0
  return jpeg ? newFile(jpeg, 'jpg') : undefined
}
