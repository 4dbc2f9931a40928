/*
 * Builds the rooms a server starts with, out of the people already in the database. Hosts, guests
 * and the owners of closed rooms are all drawn from one shrinking list, so the order of the steps
 * decides who ends up where. Hosts for all the country lists are drawn first, then the guests and
 * seats of each room, then the closed rooms and two rooms with named hosts. Ids come from the room
 * names, and the result is a map by id.
 */
import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import { newRoom, type Room } from './rooms'

const DAY_MS = 86_400_000

type Sample = [roomName: string, roomTag: string, more?: Partial<Room>]

/** A new cover, for the staff to look at. */
const waiting = (image: string, hours: number): Partial<Room> => ({
  pendingCover: { image, since: Date.now() - (hours * DAY_MS) / 24 },
})

/**
 * The keys have to match both the `location` of people and the keys of `crowds`. The position in a
 * list matters too: the first room is the fullest. `coverImage: undefined` takes away the cover a
 * room would otherwise get.
 */
const samples: Record<string, Sample[]> = {
  Turkey: [
    ['Yuvo Sahne 🎤 Canlı Müzik', 'music', { pinnedTop: true, maxSeats: 15 }],
    ['Yeni misin? Gel tanışalım 👋', 'happy', { pinnedTop: true, maxSeats: 20 }],
    ['Yuvo Destek', 'chat', { isOfficial: true }],
    ['Gece Sohbeti', 'chat', { maxSeats: 12 }],
    ['Cuma Partisi 🎉', 'party', { coverImage: '/art/cover/moving-party-0.webp', maxSeats: 20 }],
    ['Şans Kesesi Saati', 'happy'],
    ['90’lar Türkçe Pop', 'music'],
    ['Vampir Köylü 🧛 Her akşam 22.00', 'gaming', { maxSeats: 15 }],
    ['Sekiz', 'chat'],
    ['On İki', 'music', { maxSeats: 12 }],
    ['Sessiz Kütüphane 🤫 KPSS', 'study'],
    ['Anne Eli Tarifler', 'cooking'],
    ['Otuz', 'happy', { maxSeats: 30 }],
    ['Evde Spor: 20 dakika', 'fitness'],
    ['Sanat Atölyesi', 'art', waiting('/art/cover/moving-art-1.webp', 4)],
    ['Yazılımcılar Kahvesi ☕', 'tech'],
    ['İstanbul’un en güzel sabah yayını: kahve, müzik ve siz', 'happy', { coverImage: undefined }],
    ['Okey Masası', 'gaming', { maxSeats: 5, flagReason: 'Parayla oyun şikâyeti (3 kişi)' }],
    ['Düğün Havası 💃', 'party', { flagReason: 'Kapakta telefon numarası' }],
    ['Şiir ve Gitar', 'art', waiting('/art/support/links.webp', 0.7)],
    ['Bağlama Dinletisi', 'music', waiting('/art/photo/stage.webp', 22)],
    ['Tatlı Krizi 🍰', 'cooking'],
    ['Yıldızlar ve Burçlar', 'chat', { coverImage: undefined }],
  ],
  Germany: [
    ['Feierabend mit Freunden 🍻', 'party'],
    ['Gaming bis spät 🎮', 'gaming'],
    ['Nur für Freunde', 'chat', { password: '1234' }],
    ['Deutsch üben: jeder darf Fehler machen', 'study'],
    ['Vinyl & Beats', 'music'],
    ['Lauftreff Berlin', 'fitness'],
    ['KI und Kaffee', 'tech'],
    ['Backen am Sonntag', 'cooking'],
    ['Ruhige Runde', 'happy', { coverImage: undefined }],
  ],
  Iraq: [
    ['سهرة بغداد 🌙', 'chat', { maxSeats: 12 }],
    ['أغاني عراقية 🎶', 'music'],
    ['ضحك وسوالف', 'happy'],
    ['ببجي مع الشباب', 'gaming'],
    ['حفلة الخميس 🎉', 'party'],
    ['مطبخ أم علي', 'cooking'],
    ['شعر وقهوة', 'art'],
  ],
  Syria: [
    ['ليالي الشام ✨', 'music'],
    ['قعدة أصحاب', 'happy'],
    ['دراسة البكالوريا 📚', 'study'],
    ['تقنية وبرمجة', 'tech', { coverImage: undefined }],
  ],
  Azerbaijan: [
    ['Bakı Axşamları', 'party'],
    ['Muğam və Çay', 'music'],
  ],
}

/** Closed at the moment. The boards still know them. */
const closed: [roomName: string, cover: string][] = [
  ['Uykusuzlar Kulübü 🦉', 'chat-1'],
  ['Pazar Kahvaltısı', 'cooking-1'],
  ['Arabesk Saati', 'music-2'],
  ['Kahkaha Molası', 'happy-1'],
  ['Satranç Kulübü ♟️', 'gaming-1'],
  ['Boğaz Esintisi', 'chat-2'],
  ['Köyümüzün Türküleri', 'music-3'],
  ['Balkon Sohbetleri', 'happy-2'],
  ['Ders Arası', 'study-1'],
  ['Sahur Sofrası 🌙', 'cooking-2'],
  ['Rock Bodrum', 'music-0'],
  ['Bil Bakalım', 'gaming-2'],
  ['Anılar Defteri', 'art-1'],
  ['Fasıl Gecesi', 'party-1'],
  ['Dert Köşesi', 'chat-0'],
]

/** Takes the first who fits out of the list. */
function take(people: SessionUser[], country: string): SessionUser {
  const place = people.findIndex(({ location }) => location === country)
  // Changes the caller's own array, so later draws from it don't meet the same person again.
  const [person] = people.splice(place, 1)
  if (!person) throw new Error(`Too few people for the rooms in ${country}.`)
  return person
}

/** Whom one always meets there. */
const regulars: Record<string, string[]> = { 'On İki': ['emre', 'zeynep', 'kerem'] }

/** How many are in a country's first room. The others are ever quieter. */
const crowds: Record<string, number> = { Turkey: 40, Germany: 26, Iraq: 22, Syria: 12, Azerbaijan: 8 }

export function sampleRooms({ crowd, people }: Db): Map<string, Room> {
  const can = people.get(idOf('can'))
  // A copy, so that drawing people leaves the crowd in the database whole.
  const free = [...crowd.values()]
  const drawn = new Map<string, number>()

  const plans = Object.entries(samples).flatMap(([country, list]) =>
    list.map(([roomName, roomTag, more], place) => {
      const host = take(free, country)
      // Numbers the covers by tag across all countries: the first music room gets music-0, the
      // next music-1. A room that brings its own cover uses up a number too, so 'Düğün Havası'
      // gets party-1 after 'Cuma Partisi'.
      const cover = drawn.get(roomTag) ?? 0
      drawn.set(roomTag, cover + 1)
      // With 40 for Turkey, the first room gets 40 listeners, the second 40 / 1.5, rounded to 27,
      // and the third 20.
      const listeners = Math.round((crowds[country] ?? 0) / (1 + place / 2))
      const coverImage = `/art/cover/${roomTag}-${cover}.webp`
      // `more` is spread last, so what a sample states wins over the drawn cover, even when it
      // states undefined.
      return { listeners, host, roomName, roomTag, coverImage, ...more }
    }),
  )
  // Once every room has its host.
  const rooms = plans.map(({ listeners, ...plan }) => {
    // Regulars come on top of the listeners. A name that the database doesn't know is left out
    // without an error.
    const guests = (regulars[plan.roomName] ?? []).flatMap((name) => people.get(idOf(name)) ?? [])
    // The host stands first and so gets seat 1 below. When the free people run short, `splice`
    // returns fewer and the room is just emptier.
    const inside = [plan.host, ...guests, ...free.splice(0, listeners)]
    const room = newRoom({
      ...plan,
      _id: idOf(plan.roomName),
      people: new Set(inside.map(({ _id }) => _id)),
      peakListeners: inside.length,
    })
    // Half of the seats stay free.
    for (const [place, { _id }] of inside.slice(0, Math.ceil(room.maxSeats / 2)).entries()) {
      // Of 8 seats the first 4 are filled, of 5 the first 3. Places 1, 4, 7 and so on start muted,
      // which are seats 2, 5 and 8, as places count from 0.
      Object.assign(room.seats[place] ?? {}, { userId: _id, isMuted: place % 3 === 1 })
    }
    return room
  })
  for (const [roomName, cover] of closed) {
    // Drawn after the guests, from whoever they have left over.
    const host = take(free, 'Turkey')
    const coverImage = `/art/cover/${cover}.webp`
    // The tag is the part before the hyphen: 'chat-1' gives 'chat'.
    const [roomTag = ''] = cover.split('-')
    rooms.push(newRoom({ _id: idOf(roomName), host, roomName, roomTag, coverImage, isActive: false }))
  }
  const zeynep = people.get(idOf('zeynep'))
  if (zeynep) {
    const roomName = 'Teras Geceleri'
    // Nine from the crowd are inside and none of them gets a seat. The host isn't added to them,
    // unlike in the rooms above.
    const inside = free.splice(0, 9).map(({ _id }) => _id)
    const details = { host: zeynep, roomName, roomTag: 'party', coverImage: '/art/cover/party-2.webp' }
    rooms.push(newRoom({ ...details, _id: idOf(roomName), people: new Set(inside), peakListeners: 9 }))
  }
  if (can) {
    const roomName = 'Cans Wohnzimmer'
    const coverImage = '/art/cover/music-1.webp'
    // Closed and empty from the start, so it is in no list until it is opened.
    rooms.push(newRoom({ _id: idOf(roomName), host: can, roomName, roomTag: 'music', coverImage, isActive: false }))
  }
  // Spreads the ages by position: the first room becomes 3 days old, the second 6, the third 9.
  for (const [place, room] of rooms.entries()) room.createdAt -= (place + 1) * 3 * DAY_MS
  // Two rooms of the same name would share an id, and the later one would replace the earlier.
  return new Map(rooms.map((room) => [room._id, room]))
}
