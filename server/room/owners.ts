import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import { findRoom, type Room } from './rooms'

/** The host, and those who may do what the host may. */
export const isOwner = ({ host, coOwners }: Room, user: SessionUser): boolean =>
  host === user || (coOwners?.has(user._id) ?? false)

/** Where somebody may do what the host may. */
export const roomsOwnedBy = ({ rooms }: Db, user: SessionUser): Room[] =>
  [...rooms.values()].filter((room) => isOwner(room, user))

/** A room for one of its owners. Refuses anybody else. */
export function findOwned(db: Db, roomId: string, user: SessionUser): Room {
  const room = findRoom(db, roomId)
  return isOwner(room, user) ? room : refuse('ERROR_PERMISSION', 'Only the host can do this.', 403)
}
