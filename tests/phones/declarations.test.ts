// @vitest-environment node
import { expect, test } from 'vitest'
import { ANDROID_SOURCES, read, textsIn } from './android/sources'

/**
 * With the g flag, match returns whole matches, so the lookarounds in the patterns leave just the
 * bare name. No match gives null, and a Set of null is empty.
 */
const allIn = (texts: string[], pattern: RegExp) => [...new Set(texts.join().match(pattern))]

test('Android declares every permission that a plugin can ask for', () => {
  const asked = allIn(
    textsIn(ANDROID_SOURCES, /\.(java|kt)$/),
    /(?<=Manifest\.permission\.|"android\.permission\.)[A-Z_]+/g,
  )
  const declared = allIn(textsIn(ANDROID_SOURCES, /^AndroidManifest\.xml$/), /(?<=android\.permission\.)[A-Z_]+/g)
  // One sure hit guards the check below: if the paths or the pattern stopped fitting, nothing
  // would be asked for and it would pass.
  expect(asked).toContain('BLUETOOTH_CONNECT')
  expect(asked.filter((name) => !declared.includes(name))).toEqual([])
})

/** iOS ends an app that uses one of these without its text, and the store turns it down for merely holding the code. */
const USAGES = {
  BluetoothAlways: /CBCentralManager/,
  Calendars: /EKEventStore/,
  Camera: /AVCaptureDevice/,
  Contacts: /CNContactStore/,
  FaceID: /LAContext/,
  LocationWhenInUse: /CLLocation/,
  Microphone: /AVAudioRecorder/,
  Motion: /CMMotion|CMPedometer/,
  PhotoLibrary: /PHPhotoLibrary/,
  SpeechRecognition: /SFSpeechRecognizer/,
}

test('iOS has a usage text for everything that a plugin reaches for', () => {
  const plugins = read('ios/App/CapApp-SPM/Package.swift').match(/node_modules\/[^"]+/g)!
  const swift = textsIn(['ios/App/App', ...plugins.map((folder) => `${folder}/ios`)], /\.swift$/).join()
  // An empty array vanishes in flatMap, so a usage is kept only where its sign occurs in the Swift
  // text.
  const needed = Object.entries(USAGES).flatMap(([usage, sign]) => (sign.test(swift) ? usage : []))
  // The string must begin with something other than another tag, so a key with an empty text does
  // not count as told.
  const told = allIn([read('ios/App/App/Info.plist')], /(?<=<key>NS)\w+(?=UsageDescription<\/key>\s*<string>[^<])/g)
  expect(needed).toContain('BluetoothAlways')
  expect(told).toEqual(expect.arrayContaining(needed))
})
