import type { LiveRoomRecord } from '@protocol/room'
import { roomRights } from '@protocol/rules/roomRights'
import { resolveRoomRole } from '@protocol/rules/roomRoles'
import type { SeatSlot, Viewer } from '@/features/visit/roomTypes'

export type SeatRow =
  | 'mute'
  | 'lock'
  | 'removeFromSeat'
  | 'removeFromRoom'
  | 'block'
  | 'muteOwn'
  | 'leave'
  | 'hostSeat'
  | 'protectedAdmin'
  | 'take'
  | 'invite'

type Seat = { slot: SeatSlot; isMine: boolean }

/** What a moderator, or the app's staff, finds in the menu of a seat. */
export function seatRows(me: Viewer, room: LiveRoomRecord | null, { slot, isMine }: Seat): SeatRow[] {
  const rights = roomRights(me.id, slot?.id ?? null, room, me.isStaff)
  if (!slot?.id) {
    const rows: SeatRow[] = ['invite', 'lock', 'mute']
    return [...(isMine ? [] : (['take'] as const)), ...rows.filter((row) => rights[row as 'invite'])]
  }
  const isOwn = slot.id === me.id
  // Staff find the same rows on every seat. On their own one the removals do nothing.
  const canAct = rights.kickRoom || (isOwn && me.isStaff)
  const rows: SeatRow[] = canAct ? ['mute', 'lock', 'removeFromSeat', 'removeFromRoom'] : []
  if (rights.block) rows.push('block')
  if (isOwn) rows.push('muteOwn', 'leave')
  // Whoever is an admin no longer finds nothing on the seats of guests.
  const role = resolveRoomRole(room, slot.id)
  if (rows.length === 0 && role !== 'user') rows.push(role === 'host' ? 'hostSeat' : 'protectedAdmin')
  return rows
}
