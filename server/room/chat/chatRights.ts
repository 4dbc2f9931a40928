import type { SessionUser } from '@protocol/auth'
import type { Db } from '../../core/db'
import { rightsIn } from '../liveRecord'
import type { Room } from '../rooms'
import { seatNumberOf } from '../seats/seats'

export const isModerator = (db: Db, room: Room, user: SessionUser): boolean => rightsIn(db, room, user, null).lock

/** A locked chat is for those with a role or a seat. */
export const mayWrite = (db: Db, room: Room, user: SessionUser): boolean =>
  !room.isChatLocked || isModerator(db, room, user) || seatNumberOf(room, user._id) > 0
