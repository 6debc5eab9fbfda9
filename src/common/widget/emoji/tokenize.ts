import { EMPTY_GIF_MAP } from './emotions'

/** A stretch of a chat text: an emoticon where it has a picture, otherwise plain. */
export interface Span {
  text: string
  picture?: string
}

/** A token runs from a "[" to the next "]"; one that names no emoticon stays text. */
export const tokenize = (text: string): Span[] =>
  text
    .split(/(\[[^\]]*\]?)/)
    .filter(Boolean)
    .map((text) => ({ text, picture: EMPTY_GIF_MAP.get(text) }))
