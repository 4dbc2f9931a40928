import { createHash } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import { newPerson } from './newPerson'

export const SAMPLE_PASSWORD = 'Yuvo1234'

/** The same for ever, so that people stay signed in when this server restarts. */
export const idOf = (name: string) => createHash('sha256').update(name).digest('hex').slice(0, 24)

/** As somebody of that age, this year and every other. */
const aged = (age: number): Partial<SessionUser> => ({
  age,
  dateOfBirth: `${new Date().getFullYear() - age}-01-01T00:00:00.000Z`,
})

const levels = (wealthLevel: number, charmingLevel = 1): Partial<SessionUser> => ({
  levelInfo: { wealthLevel, charmingLevel },
})

const vip = (level: number): Partial<SessionUser> => ({ vip: { level, isVip: true } })

const YEAR = 365 * 24 * 3_600_000

export const person = (name: string, playerId: number, details: Partial<SessionUser>): SessionUser =>
  newPerson(idOf(name), playerId, {
    email: `${name}@example.com`,
    profilePicture: `/art/avatar/${name}.webp`,
    location: 'Turkey',
    profileCompleted: true,
    createdAt: new Date(Date.now() - YEAR).toISOString(),
    wallets: { yuvoCoins: 1000, diamonds: 0 },
    ...details,
  })

/** The people everybody tries things with. Each shows something that the others don't. What they wear is in their inventory. */
export const samplePeople = (): SessionUser[] => [
  // These two stay ordinary users: mostly host and guest.
  person('ayse', 1000001, {
    username: 'Ayşe',
    fullName: 'Ayşe Yılmaz',
    phoneNumber: '+905550000001',
    bio: 'Her akşam 22.00’de mikrofonun başındayım 🎤 Müzik, kahve ve iyi insanlar.',
    gender: 'female',
    ...aged(23),
    ...levels(62, 115),
  }),
  person('can', 1000002, {
    username: 'Can',
    fullName: 'Can Schneider',
    gender: 'male',
    ...aged(27),
    bio: 'Berlin · Gitarre, Radtouren, schlechte Witze 🎸',
    location: 'Germany',
    ...levels(50),
  }),

  // Has just signed up, and is too young to go on.
  person('yeni', 1000003, {
    username: 'Yeni',
    ...aged(17),
    profilePicture: undefined,
    location: undefined,
    profileCompleted: false,
  }),

  // Staff: with support, without it, and the one who may do everything.
  person('elif', 1000004, {
    username: 'Elif',
    fullName: 'Elif Kaya',
    gender: 'female',
    ...aged(31),
    role: 'moderator',
    moderatorPermissions: ['support'],
  }),
  person('mert', 1000005, {
    username: 'Mert',
    fullName: 'Mert Demir',
    gender: 'male',
    ...aged(29),
    ...levels(51),
    role: 'moderator',
    moderatorPermissions: ['rooms', 'reports'],
  }),
  person('emre', 1000006, {
    username: 'Emre',
    fullName: 'Emre Aydın',
    gender: 'male',
    ...aged(35),
    ...vip(9),
    ...levels(291, 291),
    role: 'admin',
    canDeviceBan: true,
    businessRoles: ['broadcaster'],
  }),

  // Business roles.
  person('zeynep', 1000007, {
    username: 'Zeynep',
    specialId: { value: 'TR8800' },
    fullName: 'Zeynep Arslan',
    gender: 'female',
    wallets: { yuvoCoins: 1_000_000, diamonds: 0 },
    ...aged(33),
    ...vip(5),
    businessRoles: ['agency_owner', 'agency_assistant'],
    bio: 'Yayıncılarım ailem gibi. Ajansa katılmak isteyen yazsın ✨',
  }),
  person('deniz', 1000008, {
    username: 'Deniz',
    fullName: 'Deniz Çelik',
    gender: 'other',
    wallets: { yuvoCoins: 1000, diamonds: 125_000 },
    age: 0,
    ...levels(290),
    businessRoles: ['broadcaster'],
  }),
  person('burak', 1000009, {
    username: 'Burak',
    fullName: 'Burak Şahin',
    gender: 'male',
    ...aged(38),
    ...vip(4),
    wallets: { yuvoCoins: 250_000, diamonds: 0 },
    businessRoles: ['coindealer'],
  }),
  person('selin', 1000010, {
    username: 'Selin',
    fullName: 'Selin Koç',
    gender: 'female',
    ...aged(26),
    ...vip(1),
    createdAt: new Date().toISOString(),
    profilePicture: undefined,
    businessRoles: ['coindealer_seller'],
  }),

  // Pictures that no longer exist.
  person('kerem', 1000011, {
    username: 'Kerem',
    fullName: 'Kerem Öztürk',
    gender: 'male',
    ...aged(24),
    profilePicture: '/art/deleted/kerem.webp',
    equippedFrameUrl: '/art/deleted/frame.webp',
  }),
  // Two who hide: from everybody, and from those who look for them.
  person('leyla', 1000013, {
    username: 'Leyla',
    fullName: 'Leyla Doğan',
    gender: 'female',
    ...aged(30),
    ...vip(7),
    hiddenId: 48213,
    vipSettings: { isInvisible: true },
  }),
  person('arda', 1000014, {
    username: 'Arda',
    fullName: 'Arda Polat',
    gender: 'male',
    ...aged(28),
    ...vip(5),
    vipSettings: { disableFindMe: true },
  }),
  // Signs in with her number, and has no address.
  person('nazli', 1000015, {
    username: 'Nazlı',
    fullName: 'Nazlı Yıldız',
    email: undefined,
    phoneNumber: '+905550000002',
    gender: 'female',
    ...aged(25),
  }),
  // Nothing to say about them.
  person('nehir', 1000012, { username: 'Nehir', fullName: 'Nehir Aksoy', ...levels(0, 0) }),
]
