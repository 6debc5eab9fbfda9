// Runs in the browser in the place of the vendor's SDK, as the app's `OpenRoom`: two windows connect directly,
// and ../calls.ts passes their words on.

const ignore = () => {}

/** The camera of someone whom the sandbox plays: it pans over a picture until the track is stopped. */
function movingPicture(address) {
  const picture = Object.assign(new Image(), { src: address })
  const canvas = Object.assign(document.createElement('canvas'), { width: 360, height: 720 })
  const brush = canvas.getContext('2d')
  const track = canvas.captureStream().getVideoTracks()[0]
  // The picture is drawn 1080 wide on a canvas of 360, and its left edge swings between -720 and
  // 0, so the canvas stays covered.
  const timer = setInterval(() => {
    // Stopping a track from code fires no `ended` event, so the timer has to look for itself.
    if (track.readyState === 'ended') clearInterval(timer)
    else if (picture.naturalWidth) brush.drawImage(picture, -360 + 360 * Math.sin(Date.now() / 6000), 0, 1080, 720)
  }, 50)
  return track
}

/**
 * `enter` creates the socket that `say` needs. Devices may be started before it, since `describe`
 * waits for them.
 */
export const openRoom = (on) => {
  const peer = new RTCPeerConnection()
  const sound = new Audio()
  const tracks = []
  const devices = []
  let socket
  let hasLeft = false

  const say = (word) => socket.send(JSON.stringify(word))
  // A null candidate only marks the end of the search and is not sent.
  peer.onicecandidate = ({ candidate }) => candidate && say({ type: 'candidate', candidate })
  peer.ontrack = ({ track }) => {
    if (track.kind === 'video') return on.picture('other', track)
    sound.srcObject = new MediaStream([track])
    sound.play().catch(ignore)
  }

  async function capture(wishes) {
    const track = (await navigator.mediaDevices.getUserMedia(wishes)).getTracks()[0]
    // The user may grant the device after leaving, when `leave` has already gone through `tracks`.
    if (hasLeft) return track.stop()
    tracks.push(track)
    peer.addTrack(track)
    if (track.kind === 'video') on.picture('own', track)
  }

  function start(wishes) {
    const started = capture(wishes)
    // Keeps the promise, not the track, so that `describe` can wait for a device that is still
    // opening.
    devices.push(started)
    return started
  }

  async function describe() {
    // `allSettled` lets the call go on when a device is denied.
    await Promise.allSettled(devices)
    // Without a remote description this side makes the offer, and asks for sound and picture even
    // if it sends neither. Otherwise the call without arguments creates the answer.
    if (!peer.remoteDescription)
      await peer.setLocalDescription(await peer.createOffer({ offerToReceiveAudio: true, offerToReceiveVideo: true }))
    else await peer.setLocalDescription()
    say({ type: 'description', description: peer.localDescription })
  }

  async function hear(word) {
    if (word.type === 'left') on.left()
    if (word.type === 'candidate') await peer.addIceCandidate(word.candidate)
    if (word.type === 'description') {
      await peer.setRemoteDescription(word.description)
      if (word.description.type === 'offer') await describe()
    }
    if (word.type === 'joined') {
      on.joined()
      // Adds the track to `tracks` and passes it on in one go, so `leave` stops it and thereby
      // ends its timer.
      if (word.picture) on.picture('other', (tracks[tracks.length] = movingPicture(word.picture)))
      if (word.makesOffer) await describe()
    }
  }

  return {
    enter: (ticket) =>
      new Promise((entered, fail) => {
        socket = new WebSocket(new URL('room', import.meta.url.replace(/^http/, 'ws')))
        socket.onopen = () => socket.send(JSON.stringify(ticket))
        // Until 'entered' arrives a closed socket fails the promise; after that it means the call
        // has ended.
        socket.onclose = fail
        socket.onmessage = ({ data }) => {
          const word = JSON.parse(data)
          if (word.type !== 'entered') return hear(word).catch((error) => hasLeft || on.error(error.message))
          socket.onclose = on.ended
          entered()
        }
      }),
    startMicrophone: () => start({ audio: true }),
    startCamera: () => start({ video: { facingMode: 'user' } }),
    silence: (isSilent) => (sound.muted = isSilent),
    routeSound: ignore,
    leave() {
      hasLeft = true
      // The handlers go first, or the app's own goodbye would be reported through `on.ended`.
      if (socket) Object.assign(socket, { onmessage: null, onclose: null }).close()
      peer.close()
      sound.srcObject = null
      for (const track of tracks) track.stop()
    },
  }
}
