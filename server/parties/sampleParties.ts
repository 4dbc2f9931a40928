/*
 * Makes the parties that a server with sample data starts out with. The plans give each room its
 * parties in hours from now, and make turns them into records through partyIn. A pass over the
 * announced ones then adjusts their subscribers, and pastParties adds ended ones for the rankings.
 * People and rooms have to be in the Db before, since hosts and subscribers are taken from there.
 */
import { posterNames, posterUrl } from '../art/posters/posters'
import type { Db } from '../core/db'
import { periodBefore, periodOf } from '../core/periods'
import { idOf } from '../people/samplePeople'
import type { Room } from '../room/rooms'
import { partyIn, type StoredParty, sampleRules } from './parties'

const HOUR_MS = 3_600_000
const MINUTE_MS = 60_000
const GUESTS = 60

/**
 * What each party has to bring along; make supplies the start and the other defaults.
 */
type Sample = Pick<StoredParty, 'topic' | 'posterUrl' | 'status'> & Partial<StoredParty>

/** By room: what goes on there, then what is to come. No two share a poster. */
const plans: Record<string, [topic: string, poster: string, inHours: number, more?: Partial<StoredParty>][]> = {
  'Cuma Partisi 🎉': [
    ['Maskeli Balo 🎭', 'masks', -1, { durationHours: 4, description: 'Maskeni tak, sesini kimse tanımasın!' }],
    ['90’lar Gecesi', 'tapes', 28, { description: 'Kasetler hazır. Herkes bir şarkı seçiyor.' }],
    ['Plajda Gün Batımı', 'beach', 76],
  ],
  'Düğün Havası 💃': [
    [
      'Gümüş Yıl: 25 yıldır birlikteyiz',
      'silver',
      2 / 3,
      { type: 'anniversary', description: 'Nikâh şahitleri de burada 🥂' },
    ],
    ['Kına Gecesi', 'henna', 50, { description: 'Türküler, mumlar ve biraz gözyaşı.' }],
    ['Halay Maratonu', 'stage', 99],
  ],
  'Feierabend mit Freunden 🍻': [
    ['Neonlichter & Lieblingslieder', 'neon', -0.5, { durationHours: 3 }],
    [
      'Jonas wird 30!',
      'birthday',
      26,
      { type: 'birthday', description: 'Wer singt, bekommt das größte Stück Kuchen.' },
    ],
    ['Kino im Hof', 'cinema', 72],
  ],
  'حفلة الخميس 🎉': [
    ['ليلة الفوانيس', 'lanterns', 6, { description: 'أغاني وضحك حتى الفجر' }],
    ['كاريوكي الأصدقاء 🎤', 'karaoke', 54],
  ],
  'Bakı Axşamları': [
    ['Xəzər Sahilində Caz', 'jazz', 30, { description: 'Saksofon, ay işığı və siz.' }],
    ['Aysel 25 yaşında', 'balloons', 102, { type: 'birthday' }],
  ],
}

/** Hers show every state. */
const ofZeynep: [topic: string, poster: string, inHours: number, more: Partial<StoredParty>][] = [
  ['Yaz Sinemasında Son Gece', 'cinema', -50, { status: 'ended' }],
  ['Sabaha Kadar Karaoke', 'karaoke', -30, { status: 'cancelled', cancelReason: 'low_subscribers', isRefunded: true }],
  ['Havuz Başı', 'beach', 40, { status: 'rejected', rejectReason: 'Afişte telefon numarası var.', isRefunded: true }],
  ['Yıldız Ajansı 5 yaşında', 'fireworks', -0.75, { type: 'anniversary', status: 'live', durationHours: 4 }],
  ['Çatıda Fener Gecesi', 'roof', 52, { description: 'Manzara bizden, şarkılar sizden.' }],
  ['Kış Masalı', 'winter', 120, { status: 'pending' }],
]

/** At a full or half hour, or as soon as it says. */
function startOf(now: number, inHours: number): number {
  // A negative number of hours gives a start in the past.
  const start = now + inHours * HOUR_MS
  // Less than an hour away stays exact, so that rounding can't move it across now. Others go to
  // the nearest half hour: at 14:10, 28 hours ahead is 18:10, which becomes 18:00.
  return Math.abs(inHours) < 1 ? start : Math.round(start / (30 * MINUTE_MS)) * 30 * MINUTE_MS
}

export function sampleParties({ crowd, rooms }: Db, now: number): StoredParty[] {
  const guests = [...crowd.keys()]
  // The id of a party to come rests on its topic alone, so it doesn't change with the time of the
  // start. Others have their start in it, which tells apart the past parties of one room, all
  // named after it. Subscribers number 12 to 71 if the crowd is large enough: "Kino im Hof" has 11
  // letters and spaces, 187 % 60 is 7, and 12 + 7 makes 19.
  const make = (room: Room, startAt: number, { type = 'theme', ...more }: Sample): StoredParty =>
    partyIn(room, {
      _id: idOf(`party ${more.topic} ${startAt > now ? 'to come' : startAt}`),
      type,
      startAt,
      durationHours: 2,
      subscribers: new Set(guests.slice(0, 12 + ((more.topic.length * 17) % GUESTS))),
      fee: sampleRules.types.find(({ key }) => key === type)?.fee ?? 0,
      ...more,
    })

  const announced = [...rooms.values()].flatMap((room) => {
    // Plans are found by the exact room name, so a renamed room has none. Zeynep's go by host
    // instead.
    const own = room.host._id === idOf('zeynep') ? ofZeynep : (plans[room.roomName] ?? [])
    return own.map(([topic, poster, inHours, more = {}]) => {
      // Only a default, as a status in the plan is spread after it. A plan in the past without one
      // has to last longer than the hours gone by: -1 with a duration of 4 is still live.
      const status = inHours < 0 ? 'live' : 'upcoming'
      return make(room, startOf(now, inHours), { topic, posterUrl: posterUrl(poster), status, ...more })
    })
  })
  for (const party of announced) {
    const { cancelReason, status, topic } = party
    // One short. The silver wedding may still find it.
    const hasFew = topic.startsWith('Gümüş') || cancelReason === 'low_subscribers'
    // Nine, in place of the dozen or more from make.
    if (hasFew) party.subscribers = new Set(guests.slice(0, sampleRules.minSubscribers - 1))
    // Nobody has seen them on the list.
    if (status === 'pending' || status === 'rejected') party.subscribers.clear()
  }

  const ofCrowd = [...rooms.values()].filter(({ host }) => crowd.has(host._id))
  // Past ones first, in keeping with the map's order, latest announced last.
  return [...pastParties(ofCrowd, now, make), ...announced]
}

/** One in the room of every simulated host, in each period that is ranked: what they got there stands on the boards. */
function pastParties(rooms: Room[], now: number, make: (room: Room, at: number, sample: Sample) => StoredParty) {
  const [day, week, month] = [periodOf('day', now), periodOf('week', now), periodOf('month', now)]
  const [lastWeek, lastMonth] = [periodBefore('week', now), periodBefore('month', now)]
  // The middle of the part that is over. A week that began four days ago gives two days ago; a
  // finished month gives its own middle.
  const ends = [lastMonth, lastWeek, month, week, day].map(
    ({ startsAt, endsAt }) => (startsAt + Math.min(endsAt, now)) / 2,
  )
  // Periods that begin together have the same middle, such as day and month on the first. The Set
  // keeps one, or two parties would share an id.
  return [...new Set(ends)].flatMap((endAt) =>
    rooms.map((room, place) => {
      // Starts again from the first poster when there are more rooms than posters.
      const poster = posterNames[place % posterNames.length] ?? ''
      const sample = { topic: room.roomName, posterUrl: posterUrl(poster), status: 'ended' as const, endAt }
      // Two hours, to agree with the duration that make fills in.
      return make(room, endAt - 2 * HOUR_MS, sample)
    }),
  )
}
