/** A form as the bytes of a multipart body, written as a browser would. The files are referred to, not copied. */
export function multipart(form: FormData) {
  const boundary = `----${crypto.getRandomValues(new Uint32Array(4)).join('')}`
  const quoted = (name: string) => `"${name.replace(/["\r\n]/g, encodeURIComponent)}"`
  const parts: BlobPart[] = []
  form.forEach((value, name) => {
    const file =
      typeof value === 'string'
        ? ''
        : `; filename=${quoted(value.name)}\r\nContent-Type: ${value.type || 'application/octet-stream'}`
    parts.push(`--${boundary}\r\nContent-Disposition: form-data; name=${quoted(name)}${file}\r\n\r\n`, value, '\r\n')
  })
  return { bytes: new Blob([...parts, `--${boundary}--\r\n`]), type: `multipart/form-data; boundary=${boundary}` }
}
