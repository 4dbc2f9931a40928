import type { SessionUser } from '@protocol/auth'

export type StaffRights = { answersSupport: boolean }

/** What somebody may do as staff of the service. */
export function staffRights(user: SessionUser | null): StaffRights {
  return { answersSupport: user?.role === 'admin' }
}
