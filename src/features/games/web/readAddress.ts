import { type GameAddress, gameAddress } from '@protocol/rules/gameAddress'
import { GAMES_ORIGIN } from '@/core/config'

/** In a browser, the app's own server may be known by a path alone. */
export const wholeAddress = (address: string): string => new URL(address, globalThis.location?.href).href

/** Where games live, or '' where nothing safe is configured. */
function findOrigin(): string {
  try {
    const { protocol, origin } = new URL(wholeAddress(GAMES_ORIGIN))
    // Whoever has got the app itself over an open line has nothing left to guard.
    const isGuarded = protocol === 'https:' || origin === globalThis.location?.origin
    return isGuarded || process.env.EXPO_PUBLIC_DEV === '1' ? origin : ''
  } catch {
    return ''
  }
}

export const gamesOrigin = findOrigin()

/** What an address says of its game, as this app may load it. */
export const readAddress = (url: string | null | undefined): GameAddress => gameAddress(url, gamesOrigin)

/** The address with these among its parameters, in place of any of the same name. */
export function withParameters(address: string, parameters: Record<string, string>): string {
  const url = new URL(address)
  for (const [name, value] of Object.entries(parameters)) url.searchParams.set(name, value)
  return url.href
}
