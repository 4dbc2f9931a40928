import type { IncomingHttpHeaders } from 'node:http'

/** This server as the asker knows it: a browser here and a phone in the same network differ. */
export function originOf({ host = 'localhost', 'x-forwarded-proto': protocol }: IncomingHttpHeaders): string {
  return `${protocol === 'https' ? 'https' : 'http'}://${host}`
}

/** Where the voices of rooms are. */
export const VOICE_ADDRESS = '/voice-server'

/** Where pages of games hear what happens in them. */
export const GAME_LINE = '/games/live'

/** Pages of games may come from another origin, as the service's do. */
const gamesAt = (path: string, origin: string): string => {
  const address = (process.env.EXPO_PUBLIC_GAMES_ORIGIN || origin) + path
  return path === GAME_LINE ? address.replace(/^http/, 'ws') : address
}

/** The data with whole addresses in place of "/art/…", "/files/…" and the like: a phone has no page to complete them from. */
export function withAddresses<Data>(data: Data, origin: string): Data {
  if (data === undefined) return data
  return JSON.parse(
    JSON.stringify(data, (_name, value) => {
      if (typeof value !== 'string') return value
      if (value === VOICE_ADDRESS) return origin.replace(/^http/, 'ws')
      if (value.startsWith('/games/')) return gamesAt(value, origin)
      return /^\/(art|files|stand-ins)\//.test(value) ? origin + value : value
    }),
  )
}

/** An address as it lies here, of the whole one that an app has got. */
export const storedAddress = (address: string): string =>
  address.replace(/^https?:\/\/[^/]+(?=\/(art|files|stand-ins)\/)/, '')
