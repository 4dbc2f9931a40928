import type { GameCategory, GameConfigEntry, RoomGame } from '@protocol/games'
import type { Db } from '../core/db'
import { checkGames } from '../core/gamesAccess'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import type { Room } from '../room/rooms'
import { tellRoom } from '../room/tellRoom'

declare module '../core/db' {
  interface Db {
    /** What is open for everybody in a room, by room. */
    roomGames: Map<string, RoomGame>
  }
}

export const kindOf = ({ category }: Pick<GameConfigEntry, 'category'>): GameCategory =>
  category === 'fun' ? 'fun' : 'casino'

/** Those that run for a whole room. */
export const gamesForRooms = ({ games }: Db): GameConfigEntry[] =>
  games.games.filter(({ url }) => url?.includes('yvRoom=1'))

/** In place of the one before. Everybody gets it before them, also those who have closed it for themselves. */
export function openRoomGame(service: Service, room: Room, gameId: string, by = room.host): void {
  const { db } = service
  const entry = gamesForRooms(db).find((game) => game.gameId === gameId) ?? refuse('NO_GAME', 'No such game for rooms.')
  const category = kindOf(entry)
  checkGames(db, by, category)
  const game = { gameId, url: entry.url ?? '', title: entry.label, category }
  db.roomGames.set(room._id, game)
  tellRoom(service, room, 'roomgame:opened', { roomId: room._id, ...game })
}

export function closeRoomGame(service: Service, room: Room): void {
  if (service.db.roomGames.delete(room._id)) tellRoom(service, room, 'roomgame:closed', { roomId: room._id })
}
