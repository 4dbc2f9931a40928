/*
 * Ties room matches to three kinds of news. A finished game goes on to the owner's share, people
 * who are gone from the room lose their place in its games and their view of them, and switching
 * casino games off calls its matches off.
 */
import { onGamesSwitched } from '../core/gamesAccess'
import type { Area } from '../core/service'
import { onRoomNews } from '../room/tellRoom'
import { leaveToRobot } from './course'
import { onLudoNews, stopWatching, watchersOf } from './games'
import { callOffRoomMatch, endRoomMatch } from './roomMatches'

/** Matches in rooms: what they bring the owner, and what becomes of them when people or games go. */
export const area: Area = (service) => {
  const { db } = service

  onLudoNews(service, ({ game, name }) => {
    if (name === 'l106:over' && game.room) endRoomMatch(service, game, game.room)
  })
  onRoomNews(service, ({ room, event }) => {
    // When the room closes everybody counts as gone, even if still listed in it.
    const isGone = (uid: string) => event === 'room:closed' || !room.people.has(uid)
    for (const game of db.ludo.games.values()) {
      if (game.room !== room) continue
      for (const { uid } of game.board.players) {
        if (isGone(uid) && db.people.has(uid)) leaveToRobot(service, game, uid)
      }
      for (const socket of watchersOf(service, game)) {
        if (isGone(socket.data.user._id)) stopWatching(socket, game)
      }
    }
  })
  onGamesSwitched(service, ({ kind, isOff }) => {
    if (kind !== 'casino' || !isOff) return
    // Calling off deletes from this map during the loop, which a Map allows.
    for (const game of db.ludo.games.values()) if (game.room) callOffRoomMatch(service, game, game.room)
  })
}
