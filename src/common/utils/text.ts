/** The text, unless it stands for nothing: records keep "null" for some keys that a reply lacks. */
export const present = (text?: string) => (text && text !== 'null' ? text : undefined)

/** The parts that are there, one after the other. */
export const joined = (...parts: (string | undefined)[]) => parts.filter(present).join('')

/** An address, from the province down. A city that is a province by itself is named once. */
export const placeOf = (...parts: (string | undefined)[]) =>
  joined(...parts.filter((part, place) => part !== parts[place - 1]))

/** The services list pictures in one text, separated by commas; an address may hold some too, as in "?resize,w_200". */
export const splitPictures = (text?: string) =>
  (present(text) ?? '').split(/,(?=\s*(?:https?:|\/|,|$))/i).filter(Boolean)
