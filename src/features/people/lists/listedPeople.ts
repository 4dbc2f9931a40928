import type { UserServerEvents } from '@protocol/users'
import { fieldsOf, isRecord, textIn } from '@/core/records'
import { type Person, toPerson } from '../toPerson'

export type PeopleKind = 'followers' | 'following' | 'friends'

/** Somebody among those who follow the viewer, whom the viewer follows, or the viewer's friends. */
export type ListedPerson = {
  person: Person
  bio?: string
  /** By the viewer. */
  isFollowing: boolean
  lastActive?: string
  /** Where they are right now. */
  room?: { id: string; name?: string; cover?: string }
}

export const idOfListed = ({ person }: ListedPerson): string => person.id

/** Followers bring the ids of their own followers, often thousands. Only whether the viewer is among them is kept. */
export function toListedPeople(records: unknown, kind: PeopleKind, viewerId: string): ListedPerson[] {
  if (!Array.isArray(records)) return []
  return records.flatMap((record) => {
    const person = toPerson(record, { byName: true })
    if (!isRecord(record) || !person.id) return []
    const { followers, lastActive } = record
    const isFollowed = kind === 'followers' && Array.isArray(followers) && followers.includes(viewerId)
    return {
      person,
      bio: textIn(record, 'bio'),
      isFollowing: kind === 'following' || isFollowed,
      lastActive: lastActive ? String(lastActive) : undefined,
      room: toRoom(record.currentRoom, 'roomId'),
    }
  })
}

function toRoom(record: unknown, idName: 'roomId' | '_id'): ListedPerson['room'] {
  // Some services name rooms by number.
  const named = fieldsOf(record)[idName]
  const id = typeof named === 'number' && named > 0 ? String(named) : textIn(record, idName)
  return id ? { id, name: textIn(record, 'roomName'), cover: textIn(record, 'coverImage') } : undefined
}

type Change = (listed: ListedPerson) => ListedPerson

/** All others stay the same objects, and so as they are drawn. */
export const changeListed =
  (userId: string | undefined, change: Change) =>
  (people: readonly ListedPerson[]): readonly ListedPerson[] =>
    people.some(({ person }) => person.id === userId)
      ? people.map((listed) => (listed.person.id === userId ? change(listed) : listed))
      : people

export const comeOnline: Change = (listed) => ({
  ...listed,
  person: { ...listed.person, online: true },
  lastActive: undefined,
})

/** Whoever has gone sits in no room either. */
export const goOffline =
  ({ lastActive, timestamp }: UserServerEvents['user_offline']): Change =>
  (listed) => ({
    ...listed,
    person: { ...listed.person, online: false },
    lastActive: lastActive ?? timestamp,
    room: undefined,
  })

export const changeRoom =
  ({ hasActiveRoom, room }: UserServerEvents['user_room_status_changed']): Change =>
  (listed) => ({ ...listed, room: hasActiveRoom ? toRoom(room, '_id') : undefined })
