import { newFile } from './newFile'

interface Area {
  x?: number
  y?: number
  width: number
  height: number
}

/** Copies an area of a picture or of a video's current frame: finely, or quickly into a canvas that is kept for it. */
export function draw(
  source: CanvasImageSource,
  { x = 0, y = 0, width, height }: Area,
  scale = 1,
  kept?: HTMLCanvasElement,
) {
  const canvas = kept ?? document.createElement('canvas')
  const size = { width: Math.max(1, Math.round(width * scale)), height: Math.max(1, Math.round(height * scale)) }
  // Even the same size would take new memory.
  if (canvas.width !== size.width || canvas.height !== size.height) Object.assign(canvas, size)
  const pen = canvas.getContext('2d', { willReadFrequently: true })!
  // JPEG knows no transparency and would make it black.
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.imageSmoothingQuality = kept ? 'low' : 'high'
  pen.drawImage(source, x, y, width, height, 0, 0, canvas.width, canvas.height)
  return canvas
}

/** Uses the canvas up: iOS has little memory for canvases and is slow to take it back by itself. */
export async function toJpeg(canvas: HTMLCanvasElement, quality: number): Promise<File | undefined> {
  const jpeg = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', quality))
  canvas.width = canvas.height = 0
  return jpeg ? newFile(jpeg, 'jpg') : undefined
}
