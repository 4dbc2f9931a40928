import type { LiveRoomRecord } from '../room'
import { resolveRoomRole, viewerRole } from './roomRoles'

export type RoomRights = {
  /** Mute the seat they sit on, or an empty one. */
  mute: boolean
  lock: boolean
  kickSeat: boolean
  kickRoom: boolean
  block: boolean
  makeAdmin: boolean
  removeAdmin: boolean
  invite: boolean
  /** Sit down on a locked seat too. Others are free to everybody. */
  take: boolean
}

type Right = keyof RoomRights
type Target = 'emptySeat' | 'self' | 'host' | 'admin' | 'user'

const seatRights: Right[] = ['mute', 'lock', 'invite', 'take']
const moderation: Right[] = ['mute', 'lock', 'kickSeat', 'kickRoom']

/** Nobody acts on the host but the app's staff, and admins not on each other. */
const table: Record<'host' | 'admin' | 'user' | 'staff', Partial<Record<Target, Right[]>>> = {
  host: {
    emptySeat: seatRights,
    self: ['mute'],
    admin: [...moderation, 'block', 'removeAdmin'],
    user: [...moderation, 'block', 'makeAdmin'],
  },
  admin: { emptySeat: seatRights, self: ['mute'], user: moderation },
  user: {},
  staff: { emptySeat: seatRights, self: ['mute', 'lock'], host: moderation, admin: moderation, user: moderation },
}

/**
 * What somebody may do to somebody else in a room, or to an empty seat (null).
 * Asked by every surface, and by the server. `isStaff`: the viewer looks after the whole app.
 */
export function roomRights(
  viewerId: string,
  targetId: string | null,
  room: LiveRoomRecord | null,
  isStaff = false,
): RoomRights {
  const target = !targetId ? 'emptySeat' : targetId === viewerId ? 'self' : resolveRoomRole(room, targetId)
  const rights = new Set([
    ...(table[viewerRole(room, viewerId)][target] ?? []),
    ...((isStaff && table.staff[target]) || []),
  ])
  return {
    mute: rights.has('mute'),
    lock: rights.has('lock'),
    kickSeat: rights.has('kickSeat'),
    kickRoom: rights.has('kickRoom'),
    block: rights.has('block'),
    makeAdmin: rights.has('makeAdmin'),
    removeAdmin: rights.has('removeAdmin'),
    invite: rights.has('invite'),
    take: rights.has('take'),
  }
}
