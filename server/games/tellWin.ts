/*
 * Sends one notice of a win to everybody. It carries no id of the winner, and those who hide
 * appear under a common name and without a picture.
 */
import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'
import { isHidden } from '../room/roomUser'
import type { SampleGame } from './sampleGames'

/** Everybody hears of it, wherever they are. */
export function tellWin({ push }: Service, winner: SessionUser, game: SampleGame, coins: number): void {
  push.toAll('game_win_world_notice', {
    gameId: game.gameId,
    winnerName: isHidden(winner) ? 'Hidden User' : winner.username,
    winnerAvatar: isHidden(winner) ? null : winner.profilePicture,
    gameName: game.label,
    gameIcon: game.thumbnail,
    coins,
  })
}
