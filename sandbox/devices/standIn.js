// Runs in the browser beside the app. It plays the camera and the microphone that a computer lacks, and holds codes
// before the scanner: no camera sees its own screen.

const FACE = `<g fill="#8a97a6"><circle cx="540" cy="880" r="190"/><ellipse cx="540" cy="1420" rx="380" ry="320"/></g>`
const CARD = `<rect x="130" y="700" width="820" height="520" rx="36" fill="#f6f9fc"/>
  <text x="540" y="990" font-size="90" text-anchor="middle" fill="#8a97a6">沙盒样例证件</text>`

/**
 * Both real methods are kept, bound to their owners, before the replacements below go in. Unbound,
 * the browser rejects the call as an illegal invocation; taken later, they would be the
 * replacements calling themselves.
 */
const { mediaDevices, permissions } = navigator
const openReal = mediaDevices.getUserMedia.bind(mediaDevices)
const queryReal = permissions.query.bind(permissions)

const lacks = async (kind) => !(await mediaDevices.enumerateDevices()).some((device) => device.kind === kind)

// Each kind is settled by itself, so a computer with a microphone but no camera gets real sound
// beside a filmed scene. Audio is pushed first, which makes the last track the camera whenever
// video was asked for; the scanner branch relies on that order.
mediaDevices.getUserMedia = async ({ audio, video }) => {
  const view = [...document.querySelectorAll('.camera-view')].at(-1)
  const isRear = video?.facingMode === 'environment'
  const isScanner = isRear && view?.textContent.includes('扫一扫')
  const scene = isScanner ? '' : isRear ? CARD : FACE
  const tracks = []
  if (audio) tracks.push((await lacks('audioinput')) ? hum() : (await openReal({ audio })).getTracks()[0])
  if (video) tracks.push((await lacks('videoinput')) ? film(scene) : (await openReal({ video })).getTracks()[0])
  // Not awaited, so the stream goes back to the app while the codes are still being fetched.
  if (isScanner) void offerCodes(view, tracks.at(-1))
  return new MediaStream(tracks)
}

permissions.query = async (what) =>
  what.name === 'microphone' && (await lacks('audioinput')) ? { state: 'granted' } : queryReal(what)

/** Ticks while the track is live, then ends. A track that is stopped tells nobody. */
function during(track, { tick, end }) {
  // A track fires no event when its own `stop()` is called, so its state is polled ten times a
  // second.
  const timer = setInterval(() => {
    if (track.readyState === 'live') return tick?.()
    clearInterval(timer)
    end?.()
  }, 100)
  return track
}

function hum() {
  const studio = new AudioContext()
  const tone = new OscillatorNode(studio, { frequency: 330 })
  // `connect` returns the node it was given, so `out` is the stream destination at the end of the
  // chain.
  const out = tone.connect(new GainNode(studio, { gain: 0.05 })).connect(studio.createMediaStreamDestination())
  tone.start()
  return during(out.stream.getTracks()[0], { end: () => studio.close() })
}

function film(drawing) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="1080" height="1920" style="background:#dde3ea">${drawing}</svg>`
  const picture = Object.assign(new Image(), { src: `data:image/svg+xml,${encodeURIComponent(svg)}` })
  const canvas = Object.assign(document.createElement('canvas'), { width: 1080, height: 1920 })
  const brush = canvas.getContext('2d')
  // Redrawing on each tick covers two needs: the picture loads asynchronously, so the first draws
  // may show nothing, and a captured canvas yields new frames only when it is painted.
  return during(canvas.captureStream().getTracks()[0], { tick: () => brush.drawImage(picture, 0, 0) })
}

async function offerCodes(view, camera) {
  const { data: codes } = await (await fetch(new URL('codes', import.meta.url), { method: 'POST', body: '{}' })).json()
  const shelf = Object.assign(document.createElement('aside'), { textContent: '沙盒：选一个二维码放到镜头前' })
  shelf.style = 'position:absolute;inset:auto 0 0;display:grid;gap:6px;padding:12px;font-size:13px;background:#000a'
  for (const { name, drawing } of codes) {
    const button = Object.assign(document.createElement('button'), { textContent: name })
    button.style = 'padding:7px;border-radius:6px;color:#222;background:#fff'
    button.onclick = () => holdUp(drawing, view.querySelector('video'), camera)
    shelf.append(button)
  }
  view.append(shelf)
  during(camera, { end: () => shelf.remove() })
}

function holdUp(code, video, camera) {
  // The code is centred in the 1080 by 1920 frame: (1080 - 640) / 2 = 220 and (1920 - 640) / 2 =
  // 640. Only the video element switches to this film; the app's camera track stays live, and its
  // end stops the film.
  const shown = film(code.replace('<svg', '<svg x="220" y="640" width="640" height="640"'))
  during(camera, { end: () => shown.stop() })
  video.srcObject = new MediaStream([shown])
  video.play().catch(() => {})
}
