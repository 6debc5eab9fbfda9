const TOKEN = /\[[^[\]]*\]$/
/** What the eye takes for one character: a flag, or signs with their marks and skin tones, joined into one. */
const CHARACTER = /(?:\p{RI}{2}|.[\p{M}\p{EMod}]*(?:\u200d.[\p{M}\p{EMod}]*)*)$/su

/** What the delete key leaves of a text: a token goes as a whole. */
export const withoutLast = (text: string) => text.replace(TOKEN.test(text) ? TOKEN : CHARACTER, '')
