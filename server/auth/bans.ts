import type { SessionUser } from '@protocol/auth'
import { bansOf } from '../core/bans'
import type { Db } from '../core/db'
import { countsOf } from '../users/counts'

/** The person with the ban flags and counts of now. */
export const withBanFlags = (db: Db, user: SessionUser, device: string, now: number): SessionUser => ({
  ...user,
  ...countsOf(db, user),
  ...bansOf(db, user, device, now),
})
