/** The camera of someone whom the sandbox plays: it pans over a picture until the track is stopped. */
export function movingPicture(address: string): MediaStreamTrack {
  const picture = Object.assign(new Image(), { src: address })
  const canvas = Object.assign(document.createElement('canvas'), { width: 360, height: 720 })
  const brush = canvas.getContext('2d')!
  const track = canvas.captureStream().getVideoTracks()[0]!
  const timer = setInterval(() => {
    if (track.readyState === 'ended') clearInterval(timer)
    else if (picture.naturalWidth) brush.drawImage(picture, -360 + 360 * Math.sin(Date.now() / 6000), 0, 1080, 720)
  }, 50)
  return track
}
