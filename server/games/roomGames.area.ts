/*
 * Keeps at most one open game for each room, in a map by room id, and lets apps read, open and
 * close it. Reading asks only that the person is inside; changing it also asks for a role above
 * plain user. Entries go when the room closes or when the kind of game is switched off, and the
 * operator's control uses the same opening and closing as the apps.
 */
import type { SessionUser } from '@protocol/auth'
import { onGamesSwitched } from '../core/gamesAccess'
import { refuse, withCode } from '../core/refuse'
import type { Area } from '../core/service'
import { roleIn } from '../room/media/videos'
import { namedRooms } from '../room/namedRooms'
import { findInside, type Room } from '../room/rooms'
import { onRoomNews } from '../room/tellRoom'
import { closeRoomGame, gamesForRooms, kindOf, openRoomGame } from './roomGames'

const NONE = 'none'

/** Games that hosts and admins open for everybody in their room. */
export const area: Area = (service) => {
  const { control, db, onEvent, seed } = service
  seed('roomGames', () => new Map())

  function findLed(user: SessionUser, roomId: string): Room {
    const room = findInside(db, roomId, user)
    return roleIn(db, room, user) === 'user'
      ? refuse('ONLY_HOST_OR_ADMIN', 'Only hosts and admins do this.', 403)
      : room
  }
  onEvent('roomgame:get', (user, { roomId }) =>
    withCode(async () => ({ ok: true, game: db.roomGames.get(findInside(db, roomId, user)._id) ?? null })),
  )
  onEvent('roomgame:open', (user, { roomId, gameId }) =>
    withCode(async () => {
      openRoomGame(service, findLed(user, roomId), gameId, user)
      return { ok: true }
    }),
  )
  onEvent('roomgame:close', (user, { roomId }) =>
    withCode(async () => {
      closeRoomGame(service, findLed(user, roomId))
      return { ok: true }
    }),
  )

  // Only the entry goes: there is no room left to tell.
  onRoomNews(service, ({ room, event }) => {
    if (event === 'room:closed') db.roomGames.delete(room._id)
  })
  onGamesSwitched(service, ({ kind, isOff }) => {
    // Closing deletes from the map that is being walked, which a Map allows.
    for (const [roomId, game] of db.roomGames) {
      const room = db.rooms.get(roomId)
      if (isOff && room && kindOf(game) === kind) closeRoomGame(service, room)
    }
  })

  const { find, names } = namedRooms(db)
  control.add({
    area: 'Games',
    label: 'Game in a room',
    fields: () => ({ room: names(), game: [...gamesForRooms(db).map(({ label = '' }) => label), NONE] }),
    run({ room: name, game }) {
      if (game === NONE) return closeRoomGame(service, find(name))
      // A label that is gone by now gives an empty id, and opening then looks for that. With no
      // opener named, the access check goes by the host.
      const { gameId = '' } = gamesForRooms(db).find(({ label }) => label === game) ?? {}
      openRoomGame(service, find(name), gameId)
    },
  })
}
