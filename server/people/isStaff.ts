import type { SessionUser } from '@protocol/auth'

/** Whoever works for the service, whatever their areas. */
export const isStaff = ({ role }: SessionUser): boolean => role === 'admin' || role === 'moderator'
