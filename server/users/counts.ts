import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { followersOf } from '../people/follows'

/** Counted anew each time, so that no number differs from its list. */
export const countsOf = (db: Db, { _id, following = [] }: SessionUser) => ({
  followerCount: followersOf(db, _id).length,
  followingCount: following.length,
  friendCount: db.friends.get(_id)?.size ?? 0,
  profileVisitorCount: db.visits.get(_id)?.length ?? 0,
})
