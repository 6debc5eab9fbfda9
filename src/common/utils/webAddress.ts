/** The http or https address that a link stands for; none for any other. */
export function webAddress(link = ''): URL | undefined {
  try {
    const address = new URL(link, link.startsWith('/') ? location.href : undefined)
    return /^https?:$/.test(address.protocol) ? address : undefined
  } catch {
    return undefined
  }
}
