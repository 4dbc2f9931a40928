import type { SessionUser } from '@protocol/auth'
import type { Db } from './db'
import { refuse } from './refuse'

/** Bans for some time lift themselves. */
export const isBannedAt = ({ isBanned, banExpiresAt }: SessionUser, now: number): boolean =>
  Boolean(isBanned) && !(Date.parse(banExpiresAt ?? '') <= now)

/** A banned device is banned for every account on it. */
export const bansOf = (db: Db, user: SessionUser, device: string, now: number) => ({
  isBanned: isBannedAt(user, now),
  isAdvancedBanned: user.isAdvancedBanned || db.auth.bannedDevices.has(device),
})

/** Ends a call that a banned person, or anybody on a banned device, may not make. */
export function refuseBanned(db: Db, user: SessionUser, device: string, now: number): void {
  const { isAdvancedBanned, isBanned } = bansOf(db, user, device, now)
  if (isAdvancedBanned) refuse('DEVICE_BANNED', 'This device is banned. Contact support for assistance.', 403)
  if (isBanned) refuse('ACCOUNT_BANNED', 'Your account has been banned. Contact support for assistance.', 403)
}
