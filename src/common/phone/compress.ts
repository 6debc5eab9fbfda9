import { whileOpen } from '../navigation/flow'
import { draw, toJpeg } from './canvas'

const LARGE_FILE = 1_048_576
/** iOS draws nothing on a larger canvas. */
const MOST_PIXELS = 16_000_000

/** The picture, turned upright as its file says; none when the file cannot be read as one. */
export function readPicture(file: Blob): Promise<HTMLImageElement | undefined> {
  const picture = new Image()
  return new Promise<HTMLImageElement | undefined>((answer) => {
    picture.onload = () => answer(picture)
    picture.onerror = () => answer(undefined)
    picture.src = URL.createObjectURL(file)
  }).finally(() => URL.revokeObjectURL(picture.src))
}

/** A file of 1 MB or more as a lighter JPEG; the same file where nothing is gained. */
export async function compressIdCard(file: File): Promise<File> {
  const picture = file.size >= LARGE_FILE && (await whileOpen(readPicture(file)))
  if (!picture) return file
  const scale = Math.min(1, Math.sqrt(MOST_PIXELS / (picture.width * picture.height)))
  const jpeg = await whileOpen(toJpeg(draw(picture, picture, scale), 0.8))
  return jpeg && jpeg.size < file.size ? jpeg : file
}

/** An upright JPEG of about 1920 × 1080, smaller only where `mostBytes` demands it. None when the file is unreadable. */
export async function getCompressImage(file: Blob, mostBytes = Infinity): Promise<File | undefined> {
  const picture = await whileOpen(readPicture(file))
  if (!picture) return undefined
  const long = Math.max(picture.width, picture.height)
  const short = Math.min(picture.width, picture.height)
  for (let scale = Math.min(1, Math.max(1920 / long, 1080 / short)); long * scale >= 1; scale *= 0.8) {
    const jpeg = await whileOpen(toJpeg(draw(picture, picture, scale), 0.88))
    if (jpeg && jpeg.size <= mostBytes) return jpeg
  }
}
