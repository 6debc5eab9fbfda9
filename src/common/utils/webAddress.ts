/** The http or https address that a link stands for; none for any other. */
export function webAddress(link = ''): URL | undefined {
  try {
    const address = new URL(link, link.startsWith('/') ? location.href : undefined)
    return /^https?:$/.test(address.protocol) ? address : undefined
  } catch {
    return undefined
  }
}

/** The address by which a picture, sound or video is asked for: both phone systems refuse plain http. */
export const mediaAddress = (address: string) =>
  address.startsWith(`${location.origin}/`)
    ? address
    : address.replace(/^\s*http:\/\/([^/]*?)(:80)?(?=\/|$)/i, 'https://$1')
