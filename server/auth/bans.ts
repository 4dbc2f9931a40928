import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import { countsOf } from '../users/counts'

/** Bans for some time lift themselves. */
export const isBannedAt = ({ isBanned, banExpiresAt }: SessionUser, now: number): boolean =>
  Boolean(isBanned) && !(Date.parse(banExpiresAt ?? '') <= now)

/** The person with the ban flags and counts of now. A banned device is banned for every account on it. */
export function withBanFlags(db: Db, user: SessionUser, device: string, now: number): SessionUser {
  return {
    ...user,
    ...countsOf(db, user),
    isBanned: isBannedAt(user, now),
    isAdvancedBanned: user.isAdvancedBanned || db.auth.bannedDevices.has(device),
  }
}

/** Ends a call that a banned person, or anybody on a banned device, may not make. */
export function refuseBanned(db: Db, user: SessionUser, device: string, now: number): void {
  const { isAdvancedBanned, isBanned } = withBanFlags(db, user, device, now)
  if (isAdvancedBanned) refuse('DEVICE_BANNED', 'This device is banned. Contact support for assistance.', 403)
  if (isBanned) refuse('ACCOUNT_BANNED', 'Your account has been banned. Contact support for assistance.', 403)
}
