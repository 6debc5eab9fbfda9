let lastStamp = 0

/** Names what the app has made by the clock, never twice alike. */
export function newFile(content: Blob, extension: string): File {
  lastStamp = Math.max(Date.now(), lastStamp + 1)
  return new File([content], `${lastStamp}.${extension}`, { type: content.type })
}
