/*
 * Picks the way a POST travels: the native plugin on a phone, XMLHttpRequest for a form in a
 * browser, fetch for the rest. Each way answers with status and text, and an HTTP error status is
 * an answer too, not a failure.
 */
import { isNative } from './platform'
import { JSON_TYPE, TIME_OUT, type Incoming, type Outgoing } from './transport'

/** One POST, never repeated. Fails without a connection, or when nothing has moved for 20 s. */
export function send({ url, body, onProgress }: Outgoing): Promise<Incoming> {
  if (isNative) return import('./nativeSend').then(({ nativeSend }) => nativeSend({ url, body, onProgress }))
  return body instanceof FormData ? upload(url, body, onProgress) : post(url, body)
}

async function post(url: string, body?: string | URLSearchParams): Promise<Incoming> {
  const control = new AbortController()
  const timer = setTimeout(() => control.abort(), TIME_OUT)
  try {
    // For URLSearchParams fetch sets the content type itself.
    const headers = typeof body === 'string' ? { 'content-type': JSON_TYPE } : undefined
    const response = await fetch(url, { method: 'POST', body, headers, redirect: 'manual', signal: control.signal })
    // Browsers hide which redirect it was.
    return { status: response.type === 'opaqueredirect' ? 302 : response.status, text: await response.text() }
  } finally {
    // Reached only after the text is read, so the time limit covers the body of the reply as well.
    clearTimeout(timer)
  }
}

/**
 * Uses XMLHttpRequest because it reports the progress of an upload. Each report restarts the
 * timer, so a long upload may go on as long as it moves.
 */
function upload(url: string, form: FormData, onProgress?: (share: number) => void): Promise<Incoming> {
  const request = new XMLHttpRequest()
  let timer: ReturnType<typeof setTimeout> | undefined
  const watchForStall = () => {
    clearTimeout(timer)
    timer = setTimeout(() => request.abort(), TIME_OUT)
  }
  return new Promise<Incoming>((resolve, reject) => {
    request.upload.onprogress = ({ loaded, total }) => {
      watchForStall()
      // A total of 0 would make the share NaN.
      onProgress?.(total ? loaded / total : 0)
    }
    request.onload = () => resolve({ status: request.status, text: request.responseText })
    request.onerror = request.onabort = reject
    request.open('POST', url)
    request.send(form)
    // Starts the first countdown, for an upload that never reports any progress.
    watchForStall()
  }).finally(() => clearTimeout(timer))
}
