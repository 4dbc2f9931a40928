export type GameCategory = 'casino' | 'fun'

export type GameConfigEntry = {
  gameId?: string
  /** Any other value than "fun" means casino. */
  category?: string
  label?: string
  name?: string
  order?: number
  sortOrder?: number
  icon?: string
  /** "ion" for Ionicons. */
  iconLib?: string
  color?: string
  hasNew?: boolean
  url?: string
  thumbnail?: string
}

export type GamesConfig = { gamesOff?: boolean; funOff?: boolean; games?: GameConfigEntry[] }

export type GameRoutes = { 'GET /games/config': { data: GamesConfig } }

export type GameServerEvents = {
  /** Games of one kind were switched off or on. */
  'games:access': { kind?: string; disabled?: boolean }
}
