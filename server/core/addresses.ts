import type { IncomingHttpHeaders } from 'node:http'
import { VOICE_ADDRESS } from '../voice/voice'

/** This server as the asker knows it: a browser here and a phone in the same network differ. */
export function originOf({ host = 'localhost', 'x-forwarded-proto': protocol }: IncomingHttpHeaders): string {
  return `${protocol === 'https' ? 'https' : 'http'}://${host}`
}

/** The data with whole addresses in place of "/art/…" and "/files/…": a phone has no page to complete them from. */
export function withAddresses<Data>(data: Data, origin: string): Data {
  if (data === undefined) return data
  return JSON.parse(
    JSON.stringify(data, (_name, value) => {
      if (typeof value !== 'string') return value
      if (value === VOICE_ADDRESS) return origin.replace(/^http/, 'ws')
      return /^\/(art|files)\//.test(value) ? origin + value : value
    }),
  )
}
