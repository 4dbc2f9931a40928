import { isHiddenName } from '@/features/people/hiddenNames'

/** Somebody on a seat. Free and locked seats have no id. */
export type GiftSeat = { id?: string; name?: string; avatar?: string; isInvisible?: boolean } | null

/** Somebody in the room, on a seat or not. */
export type GiftMember = { id: string; name: string; isInvisible?: boolean }

export type Seated = NonNullable<GiftSeat> & { id: string }

/** Who could get a gift. */
export type GiftPeople = {
  /** Whom the panel was opened for. Without one they choose themselves. */
  recipientId?: string
  recipientName?: string
  /** By seat number minus one. */
  participants: readonly GiftSeat[]
  listenerMembers: readonly GiftMember[]
  /** The panel is open. */
  visible?: boolean
}

/** Each of them once: whoever is invited to another seat stands on both until they answer. */
export function seatedIn(seats: readonly GiftSeat[]): Seated[] {
  const seated = seats.filter((seat): seat is Seated => !!seat?.id)
  return [...new Map(seated.map((person) => [person.id, person])).values()]
}

/** While people choose, nobody moves under their finger: newcomers stand at the end, and whoever gets up stays. */
export function keepPlaces(before: readonly Seated[], seated: readonly Seated[]): readonly Seated[] {
  const now = new Map(seated.map((person) => [person.id, person]))
  const known = new Set(before.map(({ id }) => id))
  return [...before.map((person) => now.get(person.id) ?? person), ...seated.filter(({ id }) => !known.has(id))]
}

const idsOf = (people: readonly { id: string }[]) => people.map(({ id }) => id).filter(Boolean)

/** Everybody on a seat, and everybody in the room, but for the giver. */
export function groupsIn({ participants, listenerMembers }: GiftPeople, currentUserId?: string) {
  const isOther = (id: string) => id !== currentUserId
  const mic = idsOf(seatedIn(participants)).filter(isOther)
  return { mic, room: [...new Set([...mic, ...idsOf(listenerMembers).filter(isOther)])] }
}

export function hasAll(chosen: readonly string[], group: readonly string[]): boolean {
  // Hundreds in a full room.
  const all = new Set(chosen)
  return group.length > 0 && group.every((id) => all.has(id))
}

/** Adds those who are missing, or takes all of them away. */
export const toggleGroup = (chosen: readonly string[], group: readonly string[]): readonly string[] =>
  hasAll(chosen, group)
    ? chosen.filter((id) => !group.includes(id))
    : [...chosen, ...group.filter((id) => !chosen.includes(id))]

/** Who stays chosen when people come and go, or when the panel opens for others. */
export function keepChosen(chosen: readonly string[], before: GiftPeople, now: GiftPeople): readonly string[] {
  if (now.recipientId) return [now.recipientId]
  // The panel of one person chose them. Nobody would expect that of the next one.
  if (before.recipientId) return []
  const seated = idsOf(seatedIn(now.participants))
  const present = [...seated, ...idsOf(now.listenerMembers)]
  // A room without anybody is one that is loading.
  if (present.length === 0) return chosen
  // As it opens, people see only those on seats: nobody would pay for anybody else.
  const isOpening = now.visible && !before.visible
  const known = new Set(isOpening ? seated : present)
  const kept = chosen.filter((id) => known.has(id))
  return kept.length === chosen.length ? chosen : kept
}

/** Whom it is for, if that is one of them alone. */
export function onlyOne({ participants, listenerMembers }: GiftPeople, [id, ...others]: readonly string[]) {
  return others.length > 0 ? undefined : [...seatedIn(participants), ...listenerMembers].find((one) => one.id === id)
}

/** Who hides, by whatever is known of them. */
export const hiddenIn =
  ({ participants, listenerMembers, recipientId, recipientName }: GiftPeople) =>
  (userId: string): boolean => {
    const known = [...participants, ...listenerMembers].filter((person) => person?.id === userId)
    const names = known.length > 0 ? known.map((person) => person?.name) : [userId === recipientId && recipientName]
    return known.some((person) => person?.isInvisible) || names.some((name) => isHiddenName(name || ''))
  }
