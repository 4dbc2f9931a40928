import { tags } from '../art/covers/covers'
import type { Service } from '../core/service'
import { anyOf } from './guests'
import { enterRoom } from './places'
import { newRoom, openRoom, ownRoom, type Room } from './rooms'

/** What people call the rooms they open on the spur of the moment, and their category. */
export const ideas: Record<string, [roomName: string, roomTag: string][]> = {
  Turkey: [
    ['Kahve Molası ☕', 'chat'],
    ['Akustik Saatler 🎸', 'music'],
    ['Tavla Turnuvası', 'gaming'],
    ['Gülmek Serbest', 'happy'],
    ['Doğum Günüm Bugün! 🎂', 'party'],
    ['Film Önerisi Ver', 'art'],
  ],
  Germany: [
    ['Kurz mal quatschen', 'chat'],
    ['Wunschkonzert 🎶', 'music'],
    ['Quizabend', 'gaming'],
  ],
  Iraq: [
    ['شاي وسوالف', 'chat'],
    ['طرب أصيل 🎻', 'music'],
  ],
  Syria: [['صباح الياسمين 🌼', 'happy']],
  Azerbaijan: [['Axşam Söhbəti', 'chat']],
}

/** A simulated person of that country opens a room and enters it, if somebody is free. */
export function openSomeRoom(service: Service, country: string, details: Partial<Room> = {}): Room | undefined {
  const { crowd, rooms } = service.db
  const open = [...rooms.values()]
  const host = [...crowd.values()].find(
    ({ _id, location }) =>
      location === country && !ownRoom(service.db, _id) && !open.some(({ people }) => people.has(_id)),
  )
  const known = ideas[country] ?? []
  const [roomName, roomTag] =
    anyOf(known.filter(([name]) => !open.some((room) => room.roomName === name))) ?? anyOf(known) ?? []
  if (!host || !roomName || !roomTag) return undefined

  // None that stands on the same page already.
  const covers = (tags[roomTag]?.covers ?? []).map((_, i) => `/art/cover/${roomTag}-${i}.webp`)
  const taken = open.filter(({ host }) => host.location === country).map((room) => room.coverImage)
  const coverImage = anyOf(covers.filter((cover) => !taken.includes(cover))) ?? anyOf(covers)
  const room = newRoom({ host, roomName, roomTag, coverImage, ...details })
  openRoom(service, room)
  enterRoom(service, room, host._id)
  return room
}
