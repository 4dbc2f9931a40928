import type { GamesConfig } from '@protocol/games'
import { readAddress } from '../web/readAddress'
import { builtInGames } from './builtInGames'
import { type GameRules, mayPlay, type Player } from './mayPlay'
import { type Game, readGames } from './readGames'

type Viewer = GameRules & {
  player: Player
  /** May open games for everybody in the room. */
  isInCharge: boolean
  /** On iPhones, only the app's own game may show. */
  isOwnOnly: boolean
}

/** What somebody finds in a room's menu. Without an answer, the games that every version knows. */
export function gamesForPlayer(config: GamesConfig | undefined, viewer: Viewer): readonly Game[] {
  const listed = readGames(config)
  const offered = listed.filter(({ url, icon, picture }) => url && (icon || picture))
  const isListed = ({ id }: Game) => !config || listed.some((game) => game.id === id)
  return (offered.length > 0 ? offered : builtInGames).filter((game) => {
    const { kind, isRoomGame } = readAddress(game.url)
    if (!game.url || (isRoomGame && !viewer.isInCharge) || (viewer.isOwnOnly && kind !== 'ludo')) return false
    return isListed(game) && mayPlay(game.kind, viewer.player, viewer)
  })
}
