import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'

declare module '../core/db' {
  interface Db {
    /** Whose friends are whose, by id, the latest last. Always from both sides. */
    friends: Map<string, Set<string>>
  }
}

type Friends = Db['friends']

/** Following each other makes no friends: somebody has to ask, and the other to accept. */
export const areFriends = ({ friends }: Db, one: SessionUser, other: SessionUser): boolean =>
  friends.get(one._id)?.has(other._id) ?? false

export function befriend({ friends }: { friends: Friends }, one: SessionUser, other: SessionUser): void {
  friends.set(one._id, (friends.get(one._id) ?? new Set()).add(other._id))
  friends.set(other._id, (friends.get(other._id) ?? new Set()).add(one._id))
}

export function part({ friends }: Db, one: SessionUser, other: SessionUser): void {
  friends.get(one._id)?.delete(other._id)
  friends.get(other._id)?.delete(one._id)
}

/** The latest first. */
export const friendsOf = ({ friends, people }: Db, userId: string): SessionUser[] =>
  [...(friends.get(userId) ?? [])].reverse().flatMap((id) => people.get(id) ?? [])
