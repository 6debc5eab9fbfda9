export type Dice = ReturnType<typeof diceFor>

/** Chance that repeats itself: the same seed always draws the same picture. */
export function diceFor(seed: string) {
  let state = [...seed].reduce((hash, char) => Math.imul(hash ^ char.charCodeAt(0), 16777619), 2166136261)
  const roll = () => {
    state = (state + 0x6d2b79f5) | 0
    const mixed = Math.imul(state ^ (state >>> 15), state | 1)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
  const between = (low: number, high: number) => Math.floor(low + roll() * (high - low + 1))
  const serial = Number(/\d{1,9}$/.exec(seed)?.[0] ?? between(0, 999))
  /** Goes round with the seed's number, so that neighbours in a list never look alike. */
  const inTurn = <T>(choices: readonly T[]) => choices[serial % choices.length]!

  return {
    between,
    inTurn,
    pick: <T>(choices: readonly T[]) => choices[between(0, choices.length - 1)]!,
    /** The subject that the seed names ('tea-7'), otherwise the next in turn. */
    subject: <T>(subjects: Record<string, T>) =>
      Object.entries(subjects).find(([name]) => seed.startsWith(name))?.[1] ?? inTurn(Object.values(subjects)),
  }
}
