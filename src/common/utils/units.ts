/** A length of the 360-wide design for inline styles; style sheets write px and are converted by the build. */
export const units = (length: number | undefined) => (length === undefined ? undefined : `${length / 16}rem`)
