import { DEFAULT_AVATAR } from '@/features/people/hiddenNames'
import { type Person, toPerson } from '@/features/people/toPerson'
import { FAMILY_ART } from './familyArt'

/** Somebody on a family's lists. They go by their name there, and whoever has no picture gets the golden ring. */
export function familyPerson(user: unknown): Person {
  const person = toPerson(user, { byName: true, name: '—' })
  const hasPicture = person.avatar && person.avatar !== DEFAULT_AVATAR
  return hasPicture ? person : { ...person, frame: FAMILY_ART.avatarBg }
}
