/*
 * Runs the real room code against a fake phone and a fake call SDK, and checks where the sound
 * ends up.
 */
import { expect, test, vi } from 'vitest'
import { openSdkRoom } from './sdk'

/** An iPhone, where a call without an object or with an unknown name changes nothing. */
const iPhone = vi.hoisted(() => {
  const route = { asked: '', isLoudspeaker: true }
  // A missing type falls back to the last one asked for, so it changes nothing, just like a
  // repeated name.
  const nativePromise = async (_plugin: string, _method: string, options: { type?: string }) => {
    const { type = route.asked } = options
    if (type !== route.asked) Object.assign(route, { asked: type, isLoudspeaker: type === 'speaker' })
  }
  // Capacitor takes the platform from these globals, so they must exist before the imports run;
  // hence the hoisting.
  const PluginHeaders = [{ name: 'AudioSession', methods: [{ name: 'overrideOutput', rtype: 'promise' }] }]
  Object.assign(globalThis, {
    Capacitor: { PluginHeaders, nativePromise },
    webkit: { messageHandlers: { bridge: {} } },
  })
  return route
})
vi.mock('trtc-sdk-v5', () => ({
  default: { EVENT: {}, TYPE: {}, setLogLevel() {}, create: () => ({ on() {}, startLocalAudio: async () => {} }) },
}))

test('an iPhone speaks into the ear or aloud as it is told, in a second call too', async () => {
  // The second call shows why the ear needs a new name: the first ends on the ear, so a fixed name
  // would be skipped and the sound would stay aloud.
  for (const _call of [1, 2]) {
    // A call opens the sound anew, on the loudspeaker.
    iPhone.isLoudspeaker = true
    const room = openSdkRoom({} as never)
    await room.startMicrophone()
    for (const toLoudspeaker of [false, true, false]) {
      room.routeSound(toLoudspeaker)
      // routeSound returns before the route has changed, hence the polling.
      await expect.poll(() => iPhone.isLoudspeaker).toBe(toLoudspeaker)
    }
  }
})
