import type { SessionUser } from '@protocol/auth'

/** "ayse" for ayse@example.com: what `?as=` and the operator's page call somebody. Who has no address goes by nickname. */
export const shortName = (user: SessionUser) => user.email?.split('@')[0] ?? user.username ?? user._id
