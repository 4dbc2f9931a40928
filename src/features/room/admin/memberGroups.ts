import { getUserId, type RoomRole } from '@protocol/rules/roomRoles'
import type { RoomMember, SeatSlot } from '@/features/visit/roomTypes'
import { plainText } from '@/ui/text/plainText'

/** `role` may be "admin" outside the admins' section: hidden ones stand among the others. */
export type MemberRow = { member: RoomMember; role: RoomRole; section: 'host' | 'admin' | 'member' }

type Present = {
  members: readonly RoomMember[]
  host: unknown
  admins: readonly unknown[]
  search: string
}

/** Only a text of blanks finds everybody; otherwise its blanks count. */
function matcher(search: string): (member: RoomMember) => boolean {
  if (search.trim() === '') return () => true
  const wanted = plain(search)
  return ({ name, username }) => [name, username].some((text) => plain(text).includes(wanted))
}

/** Between signs that keep the blanks at its ends. */
const plain = (text: string) => plainText(`_${text}_`).slice(1, -1)

export const searchMembers = (members: readonly RoomMember[], search: string): RoomMember[] =>
  members.filter(matcher(search))

/** Everybody in the room: its host, its admins, all others. */
export function groupOnlineMembers({ members, host, admins, search }: Present): MemberRow[] {
  const hostId = getUserId(host)
  const adminIds = new Set(admins.map(getUserId))
  const groups: Record<MemberRow['section'], MemberRow[]> = { host: [], admin: [], member: [] }
  for (const member of searchMembers(members, search)) {
    const role = member.id === hostId ? 'host' : adminIds.has(member.id) ? 'admin' : 'user'
    const section = role === 'user' || (role === 'admin' && member.isInvisible) ? 'member' : role
    groups[section].push({ member, role, section })
  }
  return [...groups.host, ...groups.admin, ...groups.member]
}

/** Those who can be asked to a seat: nobody who sits, and not the host. */
export function getInvitableListeners(
  members: readonly RoomMember[],
  seatedIds: ReadonlySet<string>,
  search: string,
): RoomMember[] {
  return searchMembers(members, search).filter(({ id, role }) => role !== 'host' && !seatedIds.has(id))
}

/** The number of the first seat that is neither taken nor locked nor muted. */
export function firstFreeSeat(seats: readonly SeatSlot[]): number | null {
  const index = seats.indexOf(null)
  return index < 0 ? null : index + 1
}
