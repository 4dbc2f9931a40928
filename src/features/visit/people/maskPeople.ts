import { isHiddenName } from '@/features/people/hiddenNames'
import { roomParts } from '../roomParts'
import type { HiddenPerson, RoomMember, SeatParticipant, SeatSlot } from '../roomTypes'
import type { RoomState } from '../useRoom'
import { visit } from '../visit'
import { nothingKnown } from './roomPeople'
import { mapKeepIdentity } from './seats'

/** Of everybody who could be seen during this visit, also of those who have left. */
const names = new Map<string, string>()
visit.onStart(() => names.clear())

/**
 * Whoever hides is masked in all that the room knows of them, whatever told it. For the room after an event or a load;
 * the chat masks its lines by `hidden`. The same object when there is nothing to hide.
 */
export function maskPeople(room: RoomState, before: RoomState): RoomState {
  if (room.members === before.members && room.seats === before.seats) return room
  const people = [...room.members, ...room.seats.filter(isTaken)]
  for (const { id, name, isInvisible } of people) if (!isInvisible && !isHiddenName(name)) names.set(id, name)

  const hidden = findHidden(room.hidden, people)
  if (hidden.length === 0 && room.hidden.length === 0) return room

  const byId = new Map(hidden.map((person) => [person.id, person]))
  const masked = {
    ...room,
    hidden,
    members: mapKeepIdentity(room.members, (member) => maskMember(member, byId.get(member.id))),
    seats: mapKeepIdentity(room.seats, (slot) => (isTaken(slot) ? maskSeat(slot, byId.get(slot.id)) : slot)),
  }
  for (const part of roomParts) Object.assign(masked, part.mask?.(masked, hidden))
  return masked
}

const isTaken = (slot: SeatSlot): slot is SeatParticipant => slot?.id !== undefined

/** Whoever left hidden stays so, until they are seen again. */
function findHidden(
  before: readonly HiddenPerson[],
  people: readonly (RoomMember | SeatParticipant)[],
): readonly HiddenPerson[] {
  const hidden = new Map(before.map((person) => [person.id, person]))
  for (const { id, isInvisible } of people) if (!isInvisible) hidden.delete(id)
  for (const { id, name, avatar, isInvisible } of people) {
    if (isInvisible && hidden.get(id)?.name !== name) hidden.set(id, { id, name, avatar, formerName: names.get(id) })
  }
  const now = [...hidden.values()]
  return now.length === before.length && now.every((person, i) => person === before[i]) ? before : now
}

function maskMember(member: RoomMember, mask: HiddenPerson | undefined): RoomMember {
  if (!mask || member.isInvisible) return member
  return { ...member, ...nothingKnown, name: mask.name, avatar: mask.avatar, isInvisible: true }
}

function maskSeat(slot: SeatParticipant, mask: HiddenPerson | undefined): SeatParticipant {
  if (!mask || slot.isInvisible) return slot
  const { equippedFrameUrl, vipLevel, equippedNickEffect } = nothingKnown
  const look = { equippedFrameUrl, equippedMicWaveUrl: null, vipLevel, equippedNickEffect }
  return { ...slot, ...look, name: mask.name, avatar: mask.avatar, isInvisible: true }
}
