/** What an address says of its game. */
export type GameAddress = {
  /** "ludo" is the room's own table. What is refused is never loaded. */
  kind: 'web' | 'ludo' | 'refused'
  /** Opened for everybody in a room, over its stage. */
  isRoomGame: boolean
  /** A page that belongs to the room's table for classic Ludo. */
  isWebLudo: boolean
  hasHeader: boolean
  isFull: boolean
  isHalf: boolean
  /** Of a half sheet, in percent of the window's width. */
  halfHeight: number | null
}

const LOWEST = 20
const HIGHEST = 150

const hasFlag = (address: string, name: string) => new RegExp(`[?&]${name}=1(?=[&#]|$)`).test(address)

/** Exactly this scheme, host and port: "games.example.evil.test" is somebody else. */
export function isAllowedOrigin(address: string, origin: string): boolean {
  try {
    return new URL(address).origin === new URL(origin).origin
  } catch {
    return false
  }
}

/** `origin`: where games live. Pages from anywhere else are refused. */
export function gameAddress(address: string | null | undefined, origin: string): GameAddress {
  const url = address ?? ''
  const isNative = /^native:/i.test(url)
  const isLudo = /^native:ludo106(?=[?#]|$)/i.test(url)
  const isRoomGame = hasFlag(url, 'yvRoom')
  const isFull = isRoomGame || hasFlag(url, 'yvFull')
  const height = Number(/[?&]yvHalfH=(\d{2,3})(?=[&#]|$)/.exec(url)?.[1])
  return {
    kind: isLudo ? 'ludo' : !isNative && isAllowedOrigin(url, origin) ? 'web' : 'refused',
    isRoomGame,
    isWebLudo: !isNative && /newludo/i.test(url),
    hasHeader: !isRoomGame && !hasFlag(url, 'yvNoBar'),
    isFull,
    isHalf: !isFull && hasFlag(url, 'yvHalf'),
    halfHeight: height >= LOWEST && height <= HIGHEST ? height : null,
  }
}
