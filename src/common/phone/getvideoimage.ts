import { ignore, within } from '../utils/async'
import { draw, toJpeg } from './canvas'

/** A video's first picture, at most 300 wide; none when it cannot be had. Never fails. */
export function getvideoimage(address: string): Promise<Blob | undefined> {
  const video = document.createElement('video')
  return within(15_000, firstPicture(video, address))
    .catch(ignore)
    .finally(() => {
      video.removeAttribute('src')
      video.load()
    })
}

async function firstPicture(video: HTMLVideoElement, src: string) {
  await new Promise((onseeked, onerror) => {
    // iOS decodes nothing until it is sent to a position.
    video.onloadedmetadata = () => (video.currentTime = 0.001)
    Object.assign(video, { crossOrigin: 'anonymous', muted: true, preload: 'auto', onseeked, onerror, src })
  })
  const { videoWidth: width, videoHeight: height } = video
  return width ? toJpeg(draw(video, { width, height }, Math.min(1, 300 / width)), 0.8) : undefined
}
