/** What a drawn text says, with each picture turned back into its token. */
export function plainText(node: Node): string {
  if (node instanceof Text) return node.data
  if (node instanceof HTMLImageElement) return node.alt
  if (node instanceof HTMLBRElement) return '\n'
  let text = ''
  for (const child of node.childNodes) {
    // Lines that a phone's keyboard enters all at once come as elements of their own.
    if (child instanceof HTMLDivElement && text && !text.endsWith('\n')) text += '\n'
    text += plainText(child)
  }
  return text
}

/** The part of `element` that is selected, or the caret in it. */
export function selectionIn(element: Node): Range | undefined {
  const selection = getSelection()
  const range = selection?.rangeCount ? selection.getRangeAt(0) : undefined
  return range && element.contains(range.commonAncestorContainer) ? range : undefined
}

/** Not every web view copies a picture's `alt` by itself. */
export function copyAsTokens(event: ClipboardEvent) {
  const range = selectionIn(event.currentTarget as Node)
  if (!range || range.collapsed || !event.clipboardData) return
  event.clipboardData.setData('text/plain', plainText(range.cloneContents()))
  event.preventDefault()
}
