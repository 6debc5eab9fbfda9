/** What is too new and does no harm: in which files, and which features. */
const ACCEPTED: [files: RegExp, features: RegExp][] = [
  // They ask before they use it.
  [/\/(@vue\/runtime-dom|dompurify)\//, /^window\.trustedTypes$/],
  [/\/@noble\/hashes\//, /^Uint8Array\.fromHex$/],
  [/\/trtc-sdk-v5\//, /./],
  [/navigation\/history\.ts$/, /^(window\.)?navigation\b/],
  [/utils\/idle\.ts$/, /^requestIdleCallback$/],
  // Only a browser gets there.
  [/\/(@capacitor[^/]*|@capgo)\/.*\/web[^/]*\.js$|\/touch-emulator\//, /./],
  [/text-to-speech\/|phone\/TtsHelper\.ts$/, /speechSynthesis/i],
  [/phone\/microphone\.ts$/, /^navigator\.permissions$/],
  // A screen is a little less fine without them, and works.
  [/\.css$/, /^(cursor: .*|resize|-webkit-touch-callout|scrollbar-width|text-wrap)$/],
  [/\.css$/, /^(overscroll-behavior|overflow-anchor|content-visibility)$/],
]

export const isAccepted = (file: string, feature: string) =>
  ACCEPTED.some(([files, features]) => files.test(file) && features.test(feature))
