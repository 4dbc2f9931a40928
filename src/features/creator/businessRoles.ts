import type { BusinessRole } from '@protocol/auth'
import type { IconName } from '@/ui/Icon'
import { colors } from '@/ui/theme'

type BusinessRoleLook = { role: BusinessRole; icon: IconName; color: string }

/** What people can be beside a guest, in the order of the hub. */
export const BUSINESS_ROLES: readonly BusinessRoleLook[] = [
  { role: 'broadcaster', icon: 'mic-outline', color: colors.genderFemale },
  { role: 'coindealer', icon: 'cash-outline', color: colors.warning },
  { role: 'coindealer_seller', icon: 'cart-outline', color: colors.warning },
  { role: 'agency_owner', icon: 'business-outline', color: colors.primary },
  { role: 'agency_assistant', icon: 'people-outline', color: colors.genderOther },
]

/** Those that somebody has. What nobody here knows is no business role. */
export const heldRoles = (held: unknown): BusinessRoleLook[] =>
  BUSINESS_ROLES.filter(({ role }) => Array.isArray(held) && held.includes(role))

/**
 * Whose dashboard shows. What people have chosen stays, even when the role is taken from them, until they choose
 * another; only with a single role there is nothing to choose.
 */
export const shownRole = (
  held: readonly BusinessRoleLook[],
  chosen: BusinessRole | undefined,
): BusinessRole | undefined => (held.length === 1 ? held[0]?.role : (chosen ?? held[0]?.role))
