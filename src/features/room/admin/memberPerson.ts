import { hiddenNumberOf } from '@/features/people/hiddenNames'
import { type Person, toPerson } from '@/features/people/toPerson'
import type { RoomMember, SeatParticipant } from '@/features/visit/roomTypes'
import type { RoomState } from '@/features/visit/useRoom'

export type Known = RoomMember | SeatParticipant

/** Somebody as the room shows them. */
export const memberPerson = (known: Known): Person => ({
  ...toPerson({
    ...known,
    username: known.name,
    hiddenId: hiddenNumberOf(known.name),
    // Theirs in this room, not in the app.
    role: undefined,
  }),
  online: true,
})

/** What the room knows of somebody: the same record until something about them changes. */
export function knownIn({ seats, members }: RoomState, userId: string): Known | null {
  const seated = seats.find((slot) => slot?.id === userId)
  return seated?.id ? seated : (members.find(({ id }) => id === userId) ?? null)
}
