import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Room } from './rooms'

/** The rooms as the operator chooses them: by name. */
export const namedRooms = (db: Db) => ({
  /** Rooms of simulated people come and go too fast to choose them from a list. */
  names: () => [...db.rooms.values()].filter(({ isPassing }) => !isPassing).map(({ roomName }) => roomName),
  find: (name: string): Room =>
    [...db.rooms.values()].find(({ roomName }) => roomName === name) ??
    refuse('ROOM_NOT_FOUND', `There is no room called "${name}".`),
})

/** Where somebody is whom the operator has chosen. */
export const roomWith = (db: Db, { _id, username }: SessionUser): Room =>
  [...db.rooms.values()].find(({ people }) => people.has(_id)) ?? refuse('NOT_IN_ROOM', `${username} is in no room.`)
