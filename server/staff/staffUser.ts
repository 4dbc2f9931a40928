/*
 * Builds what the staff see of a person and finds people by a typed text. The short row holds what
 * lists need; the full record spreads that row and adds presence, level and game rules, read from
 * the database at the moment of the call. The search hands back the stored people themselves, so a
 * caller still has to turn them into rows or records.
 */
import type { SessionUser } from '@protocol/auth'
import type { StaffUser } from '@protocol/staff'
import { plainText } from '@/ui/text/plainText'
import { isBannedAt } from '../core/bans'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { findByNumber } from '../people/findExactly'
import { isOnline } from '../room/presence'

/** Somebody in a list. Nobody hides from the staff. */
export const staffRow = ({ clock }: Service, user: SessionUser): StaffUser => ({
  _id: user._id,
  username: user.username,
  fullName: user.fullName,
  playerId: String(user.playerId ?? ''),
  profilePicture: user.profilePicture,
  role: user.role,
  isBanned: isBannedAt(user, clock.now()),
  micBanned: user.micBanned ?? false,
})

/** All that the staff decide by. */
export function staffRecord(service: Service, user: SessionUser): StaffUser {
  const { clock, db } = service
  const isHere = isOnline(service, user)
  // Whoever is here counts as active this very moment. For others the stored time may be missing,
  // and it then stays undefined below, because `toISOString` throws for an invalid date.
  const lastActive = isHere ? clock.now() : db.lastActive.get(user._id)
  return {
    ...staffRow(service, user),
    isActive: true,
    isOnline: isHere,
    vip: user.vip,
    levelInfo: user.levelInfo,
    specialId: user.specialId ?? null,
    createdAt: user.createdAt,
    lastActive: lastActive === undefined ? undefined : new Date(lastActive).toISOString(),
    gamesEnabled: user.gamesEnabled ?? null,
    gamblingBanExempt: db.gameRules.exemptFromLaw.has(user._id),
    funGamesEnabled: db.gameRules.funOffFor.has(user._id) ? false : null,
    location: user.location,
  }
}

/** By ID or a part of the name. Whoever is meant exactly comes first; without a text, everybody comes. */
export function findPeople(db: Db, text: string): SessionUser[] {
  // Names go through `plainText` too, so both sides are compared in the same form. The number
  // search gets the text as it was typed.
  const wanted = plainText(text)
  if (!wanted) return [...db.people.values()]
  const byNumber = findByNumber(db, text)
  // 2 for an exact match, 1 for a part, 0 for none: for "can", the plain names "can", "canan" and
  // "elif" give 2, 1 and 0.
  const rankOf = (user: SessionUser): number => {
    // A missing name becomes an empty text, which can't match, since `wanted` isn't empty here.
    const names = [user.username, user.fullName].map((name) => plainText(name ?? ''))
    if (user === byNumber || names.includes(wanted)) return 2
    return Number(names.some((name) => name.includes(wanted)))
  }
  const ranked = [...db.people.values()].map((user) => ({ user, rank: rankOf(user) }))
  // The sort is stable, so people of equal rank keep their order from `db.people`.
  return ranked
    .filter(({ rank }) => rank > 0)
    .toSorted((one, other) => other.rank - one.rank)
    .map(({ user }) => user)
}
