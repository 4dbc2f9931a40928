import type { LiveRoomRecord, RoomUser } from './room'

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

export type RoomAdminRoutes = {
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
}
