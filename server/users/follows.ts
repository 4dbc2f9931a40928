import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { befriend } from '../people/friends'
import { idOf } from '../people/samplePeople'

const FOLLOWERS_OF_AYSE = 120

export function follow(follower: SessionUser, other: SessionUser): void {
  if (follower.following?.includes(other._id)) return
  follower.following = [...(follower.following ?? []), other._id]
  follower.followingCount = (follower.followingCount ?? 0) + 1
  other.followerCount = (other.followerCount ?? 0) + 1
}

/** Friends follow each other, so this ends a friendship too. */
export function unfollow(follower: SessionUser, other: SessionUser): void {
  if (!follower.following?.includes(other._id)) return
  follower.following = follower.following.filter((id) => id !== other._id)
  follower.followingCount = Math.max(0, (follower.followingCount ?? 0) - 1)
  other.followerCount = Math.max(0, (other.followerCount ?? 0) - 1)
}

export const followersOf = (db: Db, userId: string): SessionUser[] =>
  [...db.people.values()].filter(({ following }) => following?.includes(userId))

/** Ayşe is well known, and one of her followers is Can's friend. */
export function seedFollowers(people: Db['people'], crowd: Db['crowd']): void {
  const [ayse, can] = [people.get(idOf('ayse')), people.get(idOf('can'))]
  // The first ones have rooms of their own.
  const followers = [...crowd.values()].slice(-FOLLOWERS_OF_AYSE)
  for (const follower of followers) if (ayse) follow(follower, ayse)
  if (can && followers[0]) befriend(can, followers[0])
}
