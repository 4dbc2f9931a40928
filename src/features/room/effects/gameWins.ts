import type { ServerEvents } from '@protocol/events'
import type { GameCategory, GamesConfig } from '@protocol/games'
import { textIn } from '@/core/records'
import { type GameRules, mayPlay, type Player } from '@/features/games/menu/mayPlay'
import { readGames } from '@/features/games/menu/readGames'
import { customArt, webAddress } from '@/ui/pictures/customArt'

export type Game = { url: string; title: string; category: GameCategory }

/** Which games somebody could open themselves. */
export type GameAccess = {
  games: ReadonlyMap<string, Game>
  player: Player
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

export function toGameAccess(config: GamesConfig | undefined, player: Player): GameAccess {
  const games = readGames(config).filter(({ url }) => url)
  return {
    games: new Map(games.map(({ id, url, label, kind }) => [id, { url, title: label, category: kind }])),
    player,
  }
}

/** A win is shown to whoever could play the same game; null to all others. */
export function shownWin(
  event: ServerEvents['game_win_world_notice'],
  { games, player }: GameAccess,
  rules: GameRules,
): GameWin | null {
  const game = games.get(String(event.gameId))
  if (!game || !mayPlay(game.category, player, rules)) return null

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
