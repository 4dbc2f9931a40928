import type { FamilyRole } from '@protocol/rules/familyRights'
import { colors } from '@/ui/theme'
import { FAMILY_GOLD } from './familyArt'

/** In the order in which people of a family stand. */
const roleColors: Record<FamilyRole, string> = {
  patriarch: FAMILY_GOLD,
  admin: colors.primary,
  member: colors.textMuted,
  apply: colors.textMuted,
}

const order: readonly unknown[] = Object.keys(roleColors)
const isKnown = (role: unknown): role is FamilyRole => order.includes(role)

/** Roles that this app doesn't know yet look like "member", and stand last. */
export const shownRole = (role: unknown): FamilyRole => (isKnown(role) ? role : 'member')
export const roleColor = (role: unknown): string => roleColors[shownRole(role)]
export const roleRank = (role: unknown): number => (isKnown(role) ? order.indexOf(role) : order.length)
