import type { BusinessRole, SessionUser } from '@protocol/auth'
import { person } from './samplePeople'

/** Enough to fill a room with a thousand. */
const SIZE = 1100
/** The last of them have signed up in these weeks. */
const NEWCOMERS = 60
const DAY_MS = 86_400_000

export type Crowd = Map<string, SessionUser>

/** The first of them sell coins, and the next one does so for Burak. */
const DEALERS = 11
const roleOf = (place: number): BusinessRole[] => {
  if (place < DEALERS) return ['coindealer']
  return place === DEALERS ? ['coindealer_seller'] : []
}

const arabic = {
  female: ['نور', 'مريم', 'سارة', 'زهراء', 'ليلى', 'رنا', 'هبة', 'دعاء'],
  male: ['علي', 'حيدر', 'مصطفى', 'كرار', 'عمر', 'يوسف', 'سيف', 'أحمد'],
}

/** The more rooms a country has, the more people come from there. */
const countries = [
  {
    name: 'Turkey',
    share: 23,
    female: 'Elif Zehra Melis Ece Buse İrem Derya Sude Naz Ceren Gizem Aslı Yağmur Beren Hazal Ezgi'.split(' '),
    male: 'Kaan Emir Barış Ozan Tuna Alp Yiğit Umut Furkan Berk Koray Serkan Arda Efe Rüzgar Doruk'.split(' '),
  },
  {
    name: 'Germany',
    share: 9,
    female: 'Lena Mia Jule Hannah Greta Lotte Nele Frieda'.split(' '),
    male: 'Jonas Finn Lukas Moritz Ben Felix Anton Theo'.split(' '),
  },
  { name: 'Iraq', share: 7, ...arabic },
  { name: 'Syria', share: 4, ...arabic },
  {
    name: 'Azerbaijan',
    share: 2,
    female: ['Aysel', 'Nigar', 'Günel', 'Leyla'],
    male: ['Elvin', 'Rəşad', 'Tural', 'Orxan'],
  },
]
const homes = countries.flatMap((country) => Array<typeof country>(country.share).fill(country))

/** Nicknames exist once, so names that are taken get something added. */
const endings = ['🌙', '✨', '_34', '07', '🌸', '🔥', '99', '🎧', '_x', '🦋', '21', '⭐', '_01', '💫', '55', '🍀']

/** Ten from farther away, most of them Ayşe's friends: lists and chats show every kind of letters. */
const travellers = new Map([
  [4, 'さくら'],
  [14, '王丽'],
  [45, '민준'],
  [85, 'Дмитрий'],
  [132, 'प्रिया'],
  [1088, 'نورة'],
  [1090, 'Анастасия'],
  [1093, 'अर्जुन'],
  [1095, '陽翔'],
  [1097, '李伟'],
])

/** Simulated people, the same ones at each start. They can be signed in too: "guest-17". */
export function makeCrowd(): Crowd {
  const taken = new Map<string, number>()
  const crowd = Array.from({ length: SIZE }, (_, i): SessionUser => {
    const home = homes[(i * 7) % homes.length] as (typeof homes)[number]
    const gender = i % 2 ? 'male' : 'female'
    const names = home[gender]
    const name = names[(i * 5 + Math.floor(i / 45)) % names.length] ?? ''
    const bearer = taken.get(name) ?? 0
    taken.set(name, bearer + 1)
    // Each name begins at another one.
    const ending = endings[(bearer + names.indexOf(name) * 3) % endings.length]
    const round = Math.floor(bearer / endings.length) || ''
    return person(`guest-${i}`, 2_000_000 + i, {
      username: travellers.get(i) ?? `${name}${ending}${round}`,
      fullName: travellers.get(i) ?? name,
      gender,
      age: 19 + ((i * 11) % 24),
      location: home.name,
      businessRoles: roleOf(i),
      levelInfo: { wealthLevel: (i * i) % 90, charmingLevel: (i * 13) % 90 },
      vip: i % 9 ? { level: 0, isVip: false } : { level: 1 + (i % 5), isVip: true },
      ...(i >= SIZE - NEWCOMERS && { createdAt: new Date(Date.now() - (10 + (i % 18)) * DAY_MS).toISOString() }),
    })
  })
  return new Map(crowd.map((user) => [user._id, user]))
}
