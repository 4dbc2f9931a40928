import { go } from '@/core/pages/navigation'
import type { Person } from '@/features/people/toPerson'
import { enterRoom } from '@/features/visit/roomVisit'
import type { LeaderboardRow } from './boardRows'

type Opening = (() => void) | undefined

/** Nobody gets to the page of whoever hides. */
export const profileOf = (person: Person | null): Opening =>
  person?.id && !person.hidden ? () => go('UserProfile', { userId: person.id }) : undefined

/** What a press on a row does. */
export function openingOf({ id, pair, person, type }: LeaderboardRow): Opening {
  if (type === 'room') return id ? () => enterRoom(id) : undefined
  return profileOf(type === 'pair' ? pair[1] : person)
}
