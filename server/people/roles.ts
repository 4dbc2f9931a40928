/*
 * Grants or withdraws a business role by giving the user a new list, and recognises coin dealers
 * by that same list.
 */
import type { BusinessRole, SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'

/** Apps learn of it by a notice about roles. */
export function setRole({ people }: Db, userId: string, role: BusinessRole, isHeld: boolean): void {
  const user = people.get(userId)
  if (!user) return
  // Taking the role out first means that granting it twice still leaves one entry.
  const others = (user.businessRoles ?? []).filter((held) => held !== role)
  user.businessRoles = isHeld ? [...others, role] : others
}

type CoinDealer = SessionUser & Required<Pick<SessionUser, 'businessRoles'>>

export const isDealer = (user: SessionUser | undefined): user is CoinDealer =>
  user?.businessRoles?.includes('coindealer') ?? false
