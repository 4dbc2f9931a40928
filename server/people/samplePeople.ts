import { createHash } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'

export const SAMPLE_PASSWORD = 'Yuvo1234'

/** The same for ever, so that people stay signed in when this server restarts. */
const idOf = (name: string) => createHash('sha256').update(name).digest('hex').slice(0, 24)

function person(name: string, playerId: number, details: Partial<SessionUser>): SessionUser {
  return {
    _id: idOf(name),
    playerId,
    email: `${name}@example.com`,
    profileCompleted: true,
    isBanned: false,
    isAdvancedBanned: false,
    role: 'user',
    businessRoles: [],
    vip: { level: 0, isVip: false },
    levelInfo: { wealthLevel: 1, charmingLevel: 1 },
    followerCount: 0,
    followingCount: 0,
    friendCount: 0,
    profileVisitorCount: 0,
    wallets: { yuvoCoins: 1000, diamonds: 0 },
    following: [],
    ...details,
  }
}

/** The people everybody tries things with. */
export const samplePeople = (): SessionUser[] => [
  person('ayse', 1000001, {
    username: 'Ayşe',
    fullName: 'Ayşe Yılmaz',
    gender: 'female',
    dateOfBirth: '1998-04-12T00:00:00.000Z',
    location: 'Turkey',
  }),
  person('can', 1000002, {
    username: 'Can',
    fullName: 'Can Schneider',
    gender: 'male',
    dateOfBirth: '1995-09-30T00:00:00.000Z',
    location: 'Germany',
  }),
  // Has just signed up.
  person('yeni', 1000003, { username: 'Yeni', profileCompleted: false }),
]

/** "ayse" for ayse@example.com: what `?as=` and the operator's page call somebody. */
export const shortName = (user: SessionUser) => user.email?.split('@')[0] ?? user._id
