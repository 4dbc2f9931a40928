/*
 * Serves the room lists that apps browse, plus the lookup of one person's room. Both lists and the
 * countries start from the single ranking that createHotRooms holds, and are narrowed only after
 * it is ordered. The filtered rooms then go through pageOf, while the two lookups share
 * answerWith. The watch events only set a flag on the socket.
 */
import type { RoomPage } from '@protocol/rooms'
import type { Area } from '../core/service'
import { areFriends } from '../people/friends'
import { createHotRooms } from './hotRooms'
import { isSecretTo, roomToFind } from './presence'
import { ownRoom, type Room, recordOf } from './rooms'
import { roomUser } from './roomUser'
import { sampleRooms } from './sampleRooms'

const LONGEST_PAGE = 50

/** Page and limit come as texts. */
function pageOf(rooms: Room[], { page, limit }: { page: string; limit: string }): RoomPage {
  // A limit of "0" or "abc" falls back to 20, "-5" becomes 1 and "500" becomes 50.
  const size = Math.min(Math.max(Number(limit) || 20, 1), LONGEST_PAGE)
  // Page 2 of 20 ends at 40 and slices 20 to 40. With 40 rooms in all, hasMore is then false.
  // Pages below 1 count as 1.
  const end = Math.max(Number(page) || 1, 1) * size
  return { rooms: rooms.slice(end - size, end).map(recordOf), pagination: { hasMore: rooms.length > end } }
}

export const area: Area = (service) => {
  const { clock, db, onEvent, route, seed } = service
  seed('rooms', sampleRooms)
  const hotRooms = createHotRooms(db, clock.now)

  route('GET /voice/rooms/hot', ({ params }) => {
    const { country } = params
    return pageOf(
      hotRooms().filter(({ host }) => !country || roomUser(host).location === country),
      params,
    )
  })

  route('GET /voice/rooms/friends', ({ user, params }) =>
    pageOf(
      hotRooms().filter(({ host }) => areFriends(db, user, host) && !isSecretTo(db, host, user)),
      params,
    ),
  )

  // Where most rooms are comes first.
  route('GET /voice/rooms/countries', () => {
    // Rooms whose host has no location are not counted, so they add no country.
    const counts = new Map<string, number>()
    for (const { host } of hotRooms()) {
      const { location } = roomUser(host)
      if (location) counts.set(location, (counts.get(location) ?? 0) + 1)
    }
    return { countries: [...counts].sort(([, a], [, b]) => b - a).map(([country]) => ({ country })) }
  })

  route('GET /voice/rooms/me/active', ({ user }) => answerWith(ownRoom(db, user._id)))

  route('GET /voice/rooms/user/:userId/active', ({ user, params }) => {
    const person = db.people.get(params.userId)
    // An unknown user ID is no error: it answers the same as somebody without a room to find.
    return answerWith(person && roomToFind(service, person, user))
  })

  onEvent('home:watch', (_user, _data, socket) => {
    socket.data.isWatchingRooms = true
  })
  onEvent('home:unwatch', (_user, _data, socket) => {
    socket.data.isWatchingRooms = false
  })
}

const answerWith = (room?: Room) => (room ? { hasActiveRoom: true, room: recordOf(room) } : { hasActiveRoom: false })
