import type { SessionUser } from '@protocol/auth'

export type StaffRights = {
  answersSupport: boolean
  /** Looks after order in every room. */
  isAppStaff: boolean
}

/** What somebody may do as staff of the service. */
export function staffRights(user: SessionUser | null): StaffRights {
  const { role, moderatorPermissions } = user ?? {}
  const may = (area: string) => Array.isArray(moderatorPermissions) && moderatorPermissions.includes(area)
  const mayAs = (area: string) => role === 'admin' || (role === 'moderator' && may(area))
  return { answersSupport: mayAs('support'), isAppStaff: mayAs('security_guard') }
}
