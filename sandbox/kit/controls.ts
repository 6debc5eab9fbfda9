import type { Body } from './route'
import { state } from './state'

interface Mishap {
  /** The reply waits so many milliseconds, or until the promise settles. */
  delay?: number | Promise<unknown>
  /** Refused with this message. */
  refuse?: string
  /** Answered with this status, and nothing done. */
  status?: number
  /** Answered with this text, and nothing done. */
  body?: string
  /** The connection breaks off, and nothing is done. */
  drop?: true
  /** Carried out, after the delay if there is one, but the connection has broken off before. */
  lose?: true
}

const planned = state(() => [] as { path: string; mishap: Mishap }[])
const received = state(() => [] as { address: string; body: Body }[])

/** Lets something happen to the next request to a path, such as 'UserInfo/Login'. */
export const next = (path: string, mishap: Mishap) => void planned.push({ path, mishap })

/** Holds the next reply back until the returned function is called. */
export function hold(path: string, mishap?: Mishap): () => void {
  let release!: () => void
  next(path, { ...mishap, delay: new Promise<void>((resolve) => (release = resolve)) })
  return release
}

/** The bodies sent to a path so far. */
export const sent = (path: string) => received.filter(({ address }) => address.endsWith(path)).map(({ body }) => body)

export function receive(address: string, body: Body): Mishap {
  received.push({ address, body })
  const index = planned.findIndex(({ path }) => address.endsWith(path))
  return index < 0 ? {} : planned.splice(index, 1)[0]!.mishap
}
