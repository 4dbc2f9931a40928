import type { SessionUser } from '@protocol/auth'

/** Whether somebody has been through the profile form, where their age is asked. A country alone doesn't prove it. */
export const hasProfile = ({ location, profileCompleted }: SessionUser): boolean =>
  Boolean(location) && profileCompleted !== false
