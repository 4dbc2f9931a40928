/*
 * Keeps whom somebody follows as ids on their own record, so finding followers means going through
 * everybody.
 */
import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'

export const isFollowing = (follower: SessionUser, { _id }: SessionUser): boolean =>
  follower.following?.includes(_id) ?? false

export function follow(follower: SessionUser, other: SessionUser): void {
  // A repeated follow changes nothing, so no id stands there twice.
  if (!isFollowing(follower, other)) follower.following = [...(follower.following ?? []), other._id]
}

export function unfollow(follower: SessionUser, { _id }: SessionUser): void {
  // Somebody without a list stays without one.
  follower.following = follower.following?.filter((id) => id !== _id)
}

export const followersOf = (db: Db, userId: string): SessionUser[] =>
  [...db.people.values()].filter(({ following }) => following?.includes(userId))
