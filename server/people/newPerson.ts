import type { SessionUser } from '@protocol/auth'

/** What every account begins with. */
export const newPerson = (_id: string, playerId: number, details: Partial<SessionUser>): SessionUser => ({
  _id,
  playerId,
  profileCompleted: false,
  isBanned: false,
  isAdvancedBanned: false,
  role: 'user',
  createdAt: new Date().toISOString(),
  businessRoles: [],
  vip: { level: 0, isVip: false },
  levelInfo: { wealthLevel: 1, charmingLevel: 1 },
  wallets: { yuvoCoins: 0, diamonds: 0 },
  following: [],
  ...details,
})
