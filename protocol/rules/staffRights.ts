import type { SessionUser } from '../auth'

/** What the staff's work is divided into. */
export const ALL_STAFF_AREAS = [
  'users',
  'grants',
  'games_access',
  'reports',
  'rooms',
  'agencies',
  'support',
  'approvals',
  'content',
  'banners',
] as const

export type StaffRights = {
  /** See `staffAreasOf`. */
  areas: readonly string[]
  isAdmin: boolean
  /** Answers for the whole service: decides on large transfers, and may ban devices. */
  isOwner: boolean
  /** Hears how many people wait for support. */
  answersSupport: boolean
  /** Looks after order in every room. */
  isAppStaff: boolean
  /** May take people out of rooms, and nothing else. */
  isSecurity: boolean
  /** The longest ban they may give. Null: any, also one without an end. */
  maxBanDays: number | null
}

type Staff =
  Pick<SessionUser, 'role' | 'moderatorPermissions' | 'canDeviceBan' | 'roomSecurity' | 'maxBanDays'> | null | undefined

const permissionsOf = (user: Staff): readonly string[] =>
  Array.isArray(user?.moderatorPermissions) ? user.moderatorPermissions : []

/** The areas somebody works in. Admins have all of them, unless theirs are listed. */
export function staffAreasOf(user: Staff): readonly string[] {
  const listed = permissionsOf(user)
  if (user?.role === 'admin') return listed.length > 0 ? listed : ALL_STAFF_AREAS
  return user?.role === 'moderator' ? listed : []
}

/** What somebody may do as staff of the service. Asked by every page, and by the server. */
export function staffRights(user: Staff): StaffRights {
  const isAdmin = user?.role === 'admin'
  const mayAs = (area: string) => isAdmin || (user?.role === 'moderator' && permissionsOf(user).includes(area))
  return {
    areas: staffAreasOf(user),
    isAdmin,
    isOwner: user?.canDeviceBan === true,
    answersSupport: mayAs('support'),
    isAppStaff: mayAs('security_guard'),
    isSecurity: Boolean(user?.roomSecurity?.enabled),
    maxBanDays: typeof user?.maxBanDays === 'number' && user.maxBanDays > 0 ? user.maxBanDays : null,
  }
}
