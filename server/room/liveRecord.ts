/*
 * Builds the records of a room that go out to apps, from the Room kept in memory. People are
 * stored there as IDs and looked up at each call, so a record shows them as they are now. The
 * rights of a person are worked out from the same record that is built for them as viewer.
 */
import type { SessionUser } from '@protocol/auth'
import type { LiveRoomRecord, PendingSeat, RoomSettings, RoomUser, SeatRecord } from '@protocol/room'
import { type RoomRights, roomRights } from '@protocol/rules/roomRights'
import { staffRights } from '@protocol/rules/staffRights'
import type { Db } from '../core/db'
import { battleRecord } from './contests/battleRecord'
import { type Room, recordOf } from './rooms'
import { roomUser } from './roomUser'

/**
 * Gives undefined for an ID that is not among the people. Among the admins such an ID is dropped.
 */
const userOf = (db: Db, id: string): RoomUser | undefined => {
  const user = db.people.get(id)
  return user && roomUser(user)
}

/** The room as people in it get it; with a viewer, for nobody but them. */
export const liveRecord = (db: Db, room: Room, viewer?: SessionUser): LiveRoomRecord => ({
  ...recordOf(room),
  admins: [...room.admins].flatMap((id) => userOf(db, id) ?? []),
  currentTheme: room.theme ?? null,
  customThemeUrl: room.ownBackground ?? null,
  announcement: room.announcement ?? '',
  coverPendingSince: room.pendingCover ? new Date(room.pendingCover.since).toISOString() : null,
  teamBattle: battleRecord(db, room),
  ...(viewer && room.coOwners?.has(viewer._id) && { ownerPowers: true }),
})

/**
 * Seats have no number of their own: it is the place in the array plus one, so the order of seats
 * must hold. An empty seat has null as its user.
 */
export const seatRecords = (db: Db, { seats }: Room): SeatRecord[] =>
  seats.map(({ userId, isMuted = false, isSeatMuted = false, isLocked = false }, place) => ({
    seatNumber: place + 1,
    user: userId ? userOf(db, userId) : null,
    isMuted,
    seatMuted: isSeatMuted,
    isLocked,
  }))

export const pendingSeats = (db: Db, { seats }: Room): PendingSeat[] =>
  seats.flatMap(({ keptFor }, place) => (keptFor ? [{ seatNumber: place + 1, user: userOf(db, keptFor) }] : []))

/**
 * The viewer must be passed on here: without it a co-owner's record lacks ownerPowers.
 */
export const rightsIn = (db: Db, room: Room, user: SessionUser, targetId: string | null): RoomRights =>
  roomRights(user._id, targetId, liveRecord(db, room, user), staffRights(user).isAppStaff)

/** Never with the password. */
export const settingsOf = ({ isChatLocked = false, isHidden = false, allowImages = true }: Room): RoomSettings => ({
  isChatLocked,
  isHidden,
  allowImages,
  musicEnabled: true,
})
