const RATE = 8000

/** A WAV file of one fading tone for each second, which stands in for speech. */
export function chime(seconds: number): Blob {
  const samples = Uint8Array.from({ length: seconds * RATE }, (_, at) => {
    const time = (at % RATE) / RATE
    const pitch = [523, 659, 784][Math.floor(at / RATE) % 3]!
    return 128 + 60 * Math.exp(-4 * time) * Math.sin(2 * Math.PI * pitch * time)
  })
  const size = (bytes: number) => Uint32Array.of(bytes)
  const monoPcm = [Uint16Array.of(1, 1), Uint32Array.of(RATE, RATE), Uint16Array.of(1, 8)]
  return new Blob(
    ['RIFF', size(36 + samples.length), 'WAVEfmt ', size(16), ...monoPcm, 'data', size(samples.length), samples],
    { type: 'audio/wav' },
  )
}
