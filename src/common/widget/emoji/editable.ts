import { plainText, selectionIn } from './plainText'
import { tokenize, type Span } from './tokenize'

/** A last line break shows no line: browsers keep one there only to give the caret a place. */
export const read = (field: HTMLElement) => plainText(field).replace(/\n$/, '')

const toNode = ({ text, picture }: Span) =>
  picture
    ? Object.assign(new Image(), { src: picture, alt: text, className: 'emoticon', draggable: false })
    : document.createTextNode(text)

export function draw(field: HTMLElement, text: string) {
  field.replaceChildren(...tokenize(text).map(toNode))
  if (text.endsWith('\n')) field.append(document.createElement('br'))
}

/** Whether the field shows just the pictures that its text asks for. */
export function isDrawn(field: HTMLElement) {
  const wanted = tokenize(read(field)).filter(({ picture }) => picture)
  return wanted.map(({ text }) => text).join() === [...field.querySelectorAll('img')].map(({ alt }) => alt).join()
}

/** How many characters of the text stand before the caret. */
export function caretOf(field: HTMLElement): number | undefined {
  const before = selectionIn(field)?.cloneRange()
  before?.setStart(field, 0)
  return before && plainText(before.cloneContents()).length
}

/** Puts the caret behind so many characters of a freshly drawn field; never inside a token. */
export function placeCaret(field: HTMLElement, characters: number) {
  let left = characters
  for (const [index, node] of [...field.childNodes].entries()) {
    if (left <= 0) return getSelection()?.collapse(field, index)
    if (node instanceof Text && left <= node.length) return getSelection()?.collapse(node, left)
    left -= plainText(node).length
  }
  getSelection()?.collapse(field, field.childNodes.length)
}
