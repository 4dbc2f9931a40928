/*
 * Builds the families that exist at the start, out of the simulated people. A single pool serves
 * them all and gives nobody away twice, so the order of building matters: the owls choose first
 * because they want guests from certain rooms, then come the families by country, and the largest
 * takes from whoever is left. settle fills in members and earnings so that they add up to the
 * planned heat. The sample battle refers to two families by ids made from their names, so a name
 * changed in one place has to change in the other.
 */
import type { SessionUser } from '@protocol/auth'
import { codeOf } from '../art/emoji'
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import { newBattle, type StoredBattle } from './battles'
import { newFamily, newMember, type StoredFamily } from './families'
import { sampleTalk } from './sampleTalk'

const MONTH = 30 * 24 * 3_600_000

/** By country, with the sign on their emblem. Some have none. */
const others: Record<string, string[]> = {
  Turkey: [
    'Anadolu 🦁',
    'Boğaziçi 🌉',
    'Kartallar 🦅',
    'Mavi Ay 🐬',
    'Yıldızlar 🌟',
    'Deli Kurtlar 🐺',
    'Çay Keyfi 🫖',
    'Sazlı Sözlü 🪕',
    'Ege Rüzgârı ⛵',
    'Lavanta 🪻',
    'Kara Kedi 🐈',
    'Uykusuzlar',
    'Fıstıklar 🥜',
    'Nostalji 📻',
    'Karadeniz 🐟',
    'Papatyalar 🌼',
    'Gezginler 🧭',
    'Son Vapur',
    'Simitçiler 🥯',
    'Çılgınlar 🤪',
    'Kahveciler ☕',
  ],
  Azerbaijan: ['Odlar Yurdu 🔥', 'Xəzər 🌊', 'Qarabağ 🐴'],
  Germany: [
    'Nachteulen 🎷',
    'Kiez Crew 🐻',
    'Polarfüchse 🦊',
    'Laut & Leise 🎧',
    'Die Brezeln 🥨',
    'Wolkenkinder',
    'Nordlichter 🌌',
    'Radlerhelden 🚲',
  ],
  Iraq: ['أسود بغداد 🐯', 'نجوم دجلة 💫', 'نخيل 🌴', 'صقور', 'ليالي الأنس 🪔', 'أهل الكرم', 'أغاني 🎶'],
  Syria: ['الفرسان 🐎', 'ياسمين 💐', 'حلب 🏰', 'أصدقاء'],
}

/** Of ten in a row: all grades are there, the lower ones more often. */
const heats = [52_000, 11_000, 2400, 2400, 520, 520, 520, 280, 280, 280]
/**
 * Read at the same place as heats, so the hottest families are also the largest.
 */
const sizes = [30, 20, 11, 11, 7, 7, 7, 4, 4, 4]

/**
 * With the three named people that makes twelve, the number a line in sampleTalk mentions.
 */
const GUESTS = 9
/** Some of them are there at the start. */
const meetingPlaces = ['Gece Sohbeti', 'Gece Sohbeti', 'Gece Sohbeti', 'Şiir ve Gitar', 'Bağlama Dinletisi']

type Plan = { people: string[]; heat: number; admins?: number; now: number }

/** The first one leads. The earlier somebody came, the more they have brought; a third of it in the last days. */
function settle(family: StoredFamily, { people, heat, admins = 0, now }: Plan): StoredFamily {
  // The weights are 1/4, 1/5, 1/6 and so on. Three people with a heat of 100 bring 41, 32 and 27.
  const shares = people.map((_id, place) => 1 / (place + 4))
  const all = shares.reduce((sum, share) => sum + share, 0)
  let rest = heat
  for (const [place, by] of people.entries()) {
    const role = place === 0 ? 'patriarch' : place <= admins ? 'admin' : 'member'
    family.members.set(by, newMember(family._id, by, role, now))
    // The last one takes what is left, so rounding never changes the total. The owls need that:
    // their 490 has to stay just below 500.
    const brought = place === people.length - 1 ? rest : Math.round((heat * (shares[place] ?? 0)) / all)
    rest -= brought
    const lately = Math.round(brought / 3)
    // The older part lies outside the seven days of the weekly lists and counts only in the total.
    // Of 41, 27 are old and 14 recent.
    family.earnings.push({ by, heat: brought - lately, at: now - MONTH }, { by, heat: lately, at: now })
  }
  return family
}

/** The largest family has just won. */
export const sampleBattles = (now: number): StoredBattle[] => [
  newBattle(idOf('Ay Işığı'), idOf('family Anadolu'), {
    status: 'finished',
    scoreA: 48_200,
    scoreB: 31_750,
    endAt: now - 10 * 60_000,
    winner: idOf('Ay Işığı'),
    transferred: 7995,
  }),
]

/** Gives simulated people away, each of them once. */
function createPool(crowd: Db['crowd']) {
  const free = new Set(crowd.values())
  const take = (isWanted: (person: SessionUser) => boolean): string[] => {
    // Takes the first free person who fits. If nobody does, the list is empty and flatMap skips
    // it, so families may turn out smaller than planned.
    const found = [...free].find(isWanted)
    if (found) free.delete(found)
    return found ? [found._id] : []
  }
  return {
    take,
    takeMany: (count: number, country?: string): string[] =>
      Array.from({ length: count }).flatMap(() => take(({ location }) => !country || location === country)),
  }
}
type Pool = ReturnType<typeof createPool>

/** One task lifts it to its second grade. */
function makeOwls({ take, takeMany }: Pool, rooms: Db['rooms'], now: number): StoredFamily {
  const owls = newFamily(idOf('Gece Kuşları'), 'Gece Kuşları', {
    announcement: 'Her akşam 22.00’de buluşuyoruz 🌙 Geç kalan çay demler.',
    emblem: '/art/emblem/1f989-3.webp',
  })
  // A room named three times can give three guests. Its host is never taken, and a room that
  // doesn't exist gives nobody.
  const guests = meetingPlaces.flatMap((name) => {
    const room = rooms.get(idOf(name))
    return take((person) => person !== room?.host && room?.people.has(person._id) === true)
  })
  // Whoever couldn't be found in the rooms is made up for from the pool, up to nine.
  const people = [...['ayse', 'can', 'elif'].map(idOf), ...guests, ...takeMany(GUESTS - guests.length, 'Turkey')]
  settle(owls, { people, heat: 490, now })
  // They come after settle, so they have brought nothing and stand behind the members in the map.
  for (const id of takeMany(3, 'Turkey')) owls.members.set(id, newMember(owls._id, id, 'apply', now))
  // Needs the members to be in place, since the talk picks its speakers from them.
  owls.messages = sampleTalk(owls, now)
  return owls
}

function makeOthers({ takeMany }: Pool, now: number): StoredFamily[] {
  const all = Object.entries(others).flatMap(([country, names]) => names.map((called) => ({ country, called })))
  // The rows of ten repeat while the factor sinks from 1.6 to just above 1: place 0 gets 83,200,
  // place 10 gets 75,944. No family leaves the grade of its listed heat that way; 280 stays below
  // 448, short of the 500 for the next.
  return all.map(({ country, called }, place) => {
    // A name without a sign doesn't match, so it is used whole and the family has no emblem.
    const [, name = called, sign] = /^(.+) (\p{Extended_Pictographic})$/u.exec(called) ?? []
    const emblem = sign && `/art/emblem/${codeOf(sign)}-${(place * 3) % 10}.webp`
    // No two have the same.
    const heat = Math.round((heats[place % 10] ?? 0) * (1.6 - (0.6 * place) / all.length))
    const people = takeMany(sizes[place % 10] ?? 1, country)
    // One admin for every eight people: 30 give three, 11 give one, 7 give none.
    return settle(newFamily(idOf(`family ${name}`), name, { emblem }), {
      people,
      heat,
      admins: Math.floor(people.length / 8),
      now,
    })
  })
}

export function sampleFamilies({ crowd, rooms }: Db, now: number): Map<string, StoredFamily> {
  const pool = createPool(crowd)
  const owls = makeOwls(pool, rooms, now)
  const rest = makeOthers(pool, now)
  const moon = newFamily(idOf('Ay Işığı'), 'Ay Işığı', {
    announcement: 'Birlikte parlıyoruz ✨ Savaşlara hazır olun!',
    emblem: '/art/emblem/1f319-5.webp',
  })
  // Together 480 people if the pool has enough left, which fits the 500 places that a heat of
  // 86,400 brings.
  settle(moon, { people: [idOf('zeynep'), ...pool.takeMany(479)], heat: 86_400, admins: 6, now })
  // Lists that sort by grade or score fall back on this order among equals.
  return new Map([owls, moon, ...rest].map((family) => [family._id, family]))
}
