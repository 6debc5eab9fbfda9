/*
 * Makes a call between two browser windows over WebRTC, with a WebSocket carrying the signals.
 * After enter has connected, incoming words go to hear, which drives the offer, the answer and the
 * room's events. Captured tracks are shared through one list, so that leave can stop them, and
 * hasLeft catches whatever finishes later.
 */
import { ignore } from '@/common/utils/async'
import { movingPicture } from './movingPicture'
import type { OpenRoom } from './Room'

type Word =
  | { type: 'entered' | 'left' }
  | { type: 'joined'; makesOffer?: boolean; picture?: string }
  | { type: 'description'; description: RTCSessionDescriptionInit }
  | { type: 'candidate'; candidate: RTCIceCandidateInit }

/** For a browser without the vendor's cloud: two windows connect directly, and the sandbox passes their words on. */
export const openStandIn: OpenRoom = (on) => {
  const peer = new RTCPeerConnection()
  const sound = new Audio()
  const tracks: MediaStreamTrack[] = []
  const devices: Promise<unknown>[] = []
  let socket: WebSocket | undefined
  let hasLeft = false

  const say = (word: Word) => socket!.send(JSON.stringify(word))
  // A null candidate only marks the end of the search and is not sent.
  peer.onicecandidate = ({ candidate }) => candidate && say({ type: 'candidate', candidate })
  peer.ontrack = ({ track }) => {
    if (track.kind === 'video') return on.picture('other', track)
    sound.srcObject = new MediaStream([track])
    sound.play().catch(ignore)
  }

  async function capture(wishes: MediaStreamConstraints) {
    const track = (await navigator.mediaDevices.getUserMedia(wishes)).getTracks()[0]!
    // The user may grant the device after leaving, when leave has already gone through the tracks.
    // This one must be stopped here.
    if (hasLeft) return track.stop()
    tracks.push(track)
    peer.addTrack(track)
    if (track.kind === 'video') on.picture('own', track)
  }

  function start(wishes: MediaStreamConstraints) {
    const started = capture(wishes)
    devices.push(started)
    return started
  }

  async function describe() {
    // Tracks must be added before the description is made, or it would lack them. A refused device
    // does not hold up the call.
    await Promise.allSettled(devices)
    // Without a remote description this side makes the offer, and asks for sound and picture even
    // if it sends none. Otherwise it answers.
    if (!peer.remoteDescription)
      await peer.setLocalDescription(await peer.createOffer({ offerToReceiveAudio: true, offerToReceiveVideo: true }))
    else await peer.setLocalDescription()
    say({ type: 'description', description: peer.localDescription! })
  }

  async function hear(word: Word) {
    if (word.type === 'left') on.left()
    if (word.type === 'candidate') await peer.addIceCandidate(word.candidate)
    if (word.type === 'description') {
      await peer.setRemoteDescription(word.description)
      // Only an offer is answered; replying to an answer would go on without end.
      if (word.description.type === 'offer') await describe()
    }
    if (word.type === 'joined') {
      on.joined()
      // The assignment stores the track and passes it on, so leave stops it and thereby its timer
      // too.
      if (word.picture) on.picture('other', (tracks[tracks.length] = movingPicture(word.picture)))
      if (word.makesOffer) await describe()
    }
  }

  return {
    enter: (ticket) =>
      new Promise((entered, fail) => {
        // Only "http" is replaced, so https becomes wss.
        const address = new URL(import.meta.env.VITE_CALL_STAND_IN, location.href.replace(/^http/, 'ws'))
        socket = new WebSocket(address)
        socket.onopen = () => socket!.send(JSON.stringify(ticket))
        socket.onclose = fail
        socket.onmessage = ({ data }) => {
          const word: Word = JSON.parse(data)
          if (word.type !== 'entered') return hear(word).catch((error: Error) => hasLeft || on.error(error.message))
          // Until now a close made enter fail; from here on it means that the room has ended.
          socket!.onclose = on.ended
          entered()
        }
      }),
    startMicrophone: () => start({ audio: true }),
    startCamera: () => start({ video: { facingMode: 'user' } }),
    silence: (isSilent) => (sound.muted = isSilent),
    routeSound: ignore,
    leave() {
      hasLeft = true
      // The handlers go first, so that the user's own leaving is not reported as an end.
      if (socket) Object.assign(socket, { onmessage: null, onclose: null }).close()
      peer.close()
      sound.srcObject = null
      for (const track of tracks) track.stop()
    },
  }
}
