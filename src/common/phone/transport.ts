export interface Outgoing {
  url: string
  /** A text is sent as JSON. */
  body?: string | URLSearchParams | FormData
  /** Told the share that has gone out, from 0 to 1. */
  onProgress?: (share: number) => void
}

export interface Incoming {
  status: number
  text: string
}

export const TIME_OUT = 20_000
export const JSON_TYPE = 'application/json; charset=utf-8'
