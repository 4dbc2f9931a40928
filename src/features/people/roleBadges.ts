export type RoleKey = 'admin' | 'moderator' | 'agency_owner' | 'agency_assistant' | 'broadcaster' | 'coindealer'

export type RoleStyle = {
  color: string
  /** Path of a bundled picture. */
  emblem: string
  /** Top and bottom of the capsule, in place of shades of `color`. */
  fill?: readonly [string, string]
  rim?: string
  text?: string
}

const emblemOf = (role: RoleKey) => `assets/images/badges/role_em_${role}.webp`

export const ROLE_STYLE: Record<RoleKey, RoleStyle> = {
  admin: {
    color: '#e0a800',
    emblem: emblemOf('admin'),
    fill: ['#2a2418', '#050505'],
    rim: '#e8b84a',
    text: '#ffd36b',
  },
  moderator: { color: '#0090c8', emblem: emblemOf('moderator') },
  agency_owner: { color: '#8b45d6', emblem: emblemOf('agency_owner') },
  agency_assistant: { color: '#6c5fc7', emblem: emblemOf('agency_assistant') },
  broadcaster: { color: '#d93636', emblem: emblemOf('broadcaster') },
  coindealer: { color: '#22a565', emblem: emblemOf('coindealer') },
}

/** The badge of a user's highest role: one at most, though callers draw a list. */
export function roleBadgesFor(
  role: string | null | undefined,
  businessRoles: unknown,
  { isModerator = false, isBroadcaster = false }: { isModerator?: boolean; isBroadcaster?: boolean } = {},
): RoleKey[] {
  const has = (key: RoleKey) => Array.isArray(businessRoles) && businessRoles.includes(key)

  if (role === 'admin') return ['admin']
  if (role === 'moderator' || isModerator) return ['moderator']
  if (has('agency_owner')) return ['agency_owner']
  if (has('agency_assistant')) return ['agency_assistant']
  if (has('broadcaster') || isBroadcaster) return ['broadcaster']
  return has('coindealer') ? ['coindealer'] : []
}
