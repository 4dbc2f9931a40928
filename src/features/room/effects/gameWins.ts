import type { SessionUser } from '@protocol/auth'
import type { ServerEvents } from '@protocol/events'
import type { GameCategory, GameConfigEntry } from '@protocol/games'
import { textIn } from '@/core/records'
import { customArt, webAddress } from './customArt'

export type Game = { url: string; title: string; category: GameCategory }

/** Which games somebody could open themselves. */
export type GameAccess = {
  games: ReadonlyMap<string, Game>
  /** Whether the staff have allowed or forbidden them casino games; null: their level decides. */
  forced: boolean | null
  level: number
}

export type GameWin = {
  winnerName: string
  winnerAvatar: string | null
  gameName: string
  gameIcon: string | null
  coins: number
  /** A background of its own. */
  art: string | null
  game: Game
}

export function toGameAccess(games: unknown, user: Partial<SessionUser> | undefined): GameAccess {
  const entries: GameConfigEntry[] = Array.isArray(games) ? games : []
  const { wealthLevel, charmingLevel } = user?.levelInfo ?? {}
  return {
    games: new Map(entries.flatMap((entry) => gameOf(entry) ?? [])),
    forced: typeof user?.gamesEnabled === 'boolean' ? user.gamesEnabled : null,
    level: Math.max(Number(wealthLevel) || 0, Number(charmingLevel) || 0),
  }
}

function gameOf(entry: GameConfigEntry | null): [string, Game][] | null {
  const { gameId, url, label, name, category } = entry ?? {}
  if (!gameId || !url) return null
  const title = String(label || name || gameId)
  return [[String(gameId), { url: String(url), title, category: category === 'fun' ? 'fun' : 'casino' }]]
}

type Rules = { isBlocked: (kind: GameCategory) => boolean; unlockLevel: unknown }

/** A win is shown to whoever could play the same game; null to all others. */
export function shownWin(
  event: ServerEvents['game_win_world_notice'],
  { games, forced, level }: GameAccess,
  { isBlocked, unlockLevel }: Rules,
): GameWin | null {
  const game = games.get(String(event.gameId))
  if (!game || isBlocked(game.category)) return null
  const needed = typeof unlockLevel === 'number' ? unlockLevel : 5
  if (game.category === 'casino' && !(forced ?? level >= needed)) return null

  const { coins, banner } = event
  return {
    winnerName: textIn(event, 'winnerName') || '—',
    winnerAvatar: textIn(event, 'winnerAvatar') || null,
    gameName: textIn(event, 'gameName') || game.title,
    gameIcon: webAddress(event.gameIcon),
    coins: typeof coins === 'number' && Number.isFinite(coins) ? coins : 0,
    art: customArt(banner),
    game,
  }
}
