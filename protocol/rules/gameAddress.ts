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
  /** Of those that end above the room's buttons, a higher one. */
  isCompact: boolean
  isHalf: boolean
  /** Of a half sheet, in percent of the window's width. */
  halfHeight: number | null
}

/** Older games say nothing of their frame. None of these has a header. */
const bare = new Set(
  `football-slot greedydog greedylion roulette rocket dragontiger2 fruitslots pirateking box yummyslot lavaslot superace
  fortuneslot piggybank dice goldfishing roshambo frenzyjackpot slot777 greedycat royalteenpatti ludoclassic`.split(
    /\s+/,
  ),
)
const full = new Set(['frenzyjackpot', 'slot777'])
const compact = new Set(['piggybank', 'goldfishing'])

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
  const isWebLudo = !isNative && /newludo/i.test(url)
  const name = /\/games\/([^/]+)\//.exec(url)?.[1] ?? ''
  const isRoomGame = isLudo || hasFlag(url, 'yvRoom')
  const isFull = isRoomGame || hasFlag(url, 'yvFull') || full.has(name)
  const height = Number(/[?&]yvHalfH=(\d{2,3})(?=[&#]|$)/.exec(url)?.[1])
  return {
    kind: isLudo ? 'ludo' : !isNative && isAllowedOrigin(url, origin) ? 'web' : 'refused',
    isRoomGame,
    isWebLudo,
    hasHeader: !isRoomGame && !hasFlag(url, 'yvNoBar') && !bare.has(name),
    isFull,
    isCompact: isWebLudo || compact.has(name),
    isHalf: !isFull && hasFlag(url, 'yvHalf'),
    halfHeight: height >= LOWEST && height <= HIGHEST ? height : null,
  }
}
