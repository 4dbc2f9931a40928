import type { LiveRoomRecord, RoomSettings, RoomUser } from './room'
import type { ToRoom } from './toRoom'

/** Whoever did something to the room. They may hide: apps look up how the room shows them. */
type Actor = { user?: unknown }

/** Whom something was done to, and why. */
type Target = { userId?: string; targetUserId?: string; message?: string }

export type BannedUser = { kickedUser?: RoomUser; kickedBy?: RoomUser; reason?: string; createdAt?: string }

/** Somebody who was sent out of a room, or blocked by its host. */
export type KickLogEntry = {
  _id: string
  /** "ban" for a block; anything else is a removal. */
  type?: string
  user?: RoomUser
  by?: RoomUser
  createdAt?: string
  /** They still can't come back. */
  isActive?: boolean
  /** Of the lock that a removal brings. */
  remainingSeconds?: number
  reason?: string
}

export type ContributionPeriod = '24h' | 'total'

/** What somebody has given in a room. */
export type Contribution = { user: RoomUser; totalDiamonds: number }

/** What keeps a room in order: removals, bans, invitations, settings. */
export type RoomOrderServerEvents = {
  'voice:mic_request': Actor
  'voice:seat_invitation': { seatNumber: number; invitedBy?: unknown; expiresAt?: string | number }
  'voice:kicked_from_seat': Target
  'voice:kicked_from_room': Target
  'voice:banned_from_room': Target
  'room:force_closed': { message?: string }
  'voice:chat_cleared': Actor
  'voice:chat_locked': Actor
  'voice:chat_unlocked': Actor
  'voice:banned_users': { bannedUsers?: BannedUser[] }
  'voice:user_unbanned': Actor & { targetUserId?: string }
  'voice:rate_limited': { retryAfterMs?: number; event?: string }
}

/** How a removal is answered. Without `ok` nobody has been removed. */
export type RemovalAnswer = { ok?: boolean; error?: string; code?: string; message?: string }

export type RoomOrderClientEvents = {
  'voice:kick_from_room': { data: { roomId: string; targetUserId: string }; answer: RemovalAnswer }
  'voice:get_banned_users': ToRoom
  'voice:unban_user': ToRoom<{ targetUserId: string }>
  'voice:change_mic_mode': ToRoom<{ maxSeats: number }>
  'voice:invite_to_seat': {
    data: { roomId: string; targetUserId: string; seatNumber: number }
    answer: { ok: boolean }
  }
  'voice:decline_seat_invitation': ToRoom<{ seatNumber: number }>
}

export type RoomOrderRoutes = {
  /** As a form; with a cover also "cropX" …, and last "coverImage". */
  'PUT /voice/rooms/:id/edit': {
    body: { roomName: string; roomTag: string; announcement: string }
    data: { room?: Partial<LiveRoomRecord>; coverPendingApproval?: boolean }
  }
  'GET /voice/rooms/:id/kick-logs': { data: { logs?: KickLogEntry[] } }
  /** Ends the lock or block of an active entry, and deletes any other. */
  'DELETE /voice/rooms/:id/kick-logs/:entryId': { data: unknown }
  /** Whoever gave most stands first. */
  'GET /voice/rooms/:id/diamond-contribution': {
    query: { period: ContributionPeriod }
    data: { contributors?: Contribution[]; roomTotalDiamonds?: number | null }
  }
  'POST /voice/rooms/:id/admins': { body: { targetUserId: string }; data: unknown }
  'DELETE /voice/rooms/:id/admins/:userId': { data: unknown }
  'PUT /voice/rooms/:id/settings': {
    body: { password?: string | null; isPublic?: boolean; isHidden?: boolean; allowImages?: boolean }
    data: { settings?: RoomSettings }
  }
}
