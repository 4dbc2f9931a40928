import type { SessionUser } from '@protocol/auth'

export type StaffRights = { answersSupport: boolean }

/** What somebody may do as staff of the service. */
export function staffRights(user: SessionUser | null): StaffRights {
  const { role, moderatorPermissions } = user ?? {}
  const may = (area: string) => Array.isArray(moderatorPermissions) && moderatorPermissions.includes(area)
  return { answersSupport: role === 'admin' || (role === 'moderator' && may('support')) }
}
