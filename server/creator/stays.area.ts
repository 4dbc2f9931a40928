/*
 * Keeps the stays of people outside the crowd up to date. Entries and the room events listed below
 * lead to follow, which compares the open stays of a room with those in it and lets nextStays
 * decide what begins, goes on or ends.
 */
import type { ServerEventName } from '@protocol/events'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { onEntry } from '../room/places'
import type { Room } from '../room/rooms'
import { onRoomNews } from '../room/tellRoom'
import { sampleCareer } from './sampleCareer'
import { kindIn, nextStays } from './stays'

const telling = new Set<ServerEventName>(['room:seat_taken', 'room:seat_left', 'room:user_left', 'room:closed'])

/** Notes who is live, where and how long. Simulated people look at no records. */
export const area: Area = (service) => {
  const { clock, db, seed } = service
  seed('career', (known) => sampleCareer(known, clock.now()))
  // Reads the career, so that must be seeded first.
  seed('stays', ({ career }) => new Map([[idOf('deniz'), career.stays]]))

  function follow(room: Room): void {
    // Those who have left are no longer among the room's people. Only their open stay shows that
    // it has to be ended.
    const wereHere = [...db.stays].filter(([, stays]) =>
      stays.some(({ roomId, end }) => roomId === room._id && end === undefined),
    )
    const areHere = [...room.people].filter((id) => !db.crowd.has(id))
    for (const id of new Set([...areHere, ...wereHere.map(([userId]) => userId)])) {
      db.stays.set(id, nextStays(db.stays.get(id) ?? [], room._id, kindIn(room, id), clock.now()))
    }
  }

  onEntry(service, ({ room }) => follow(room))
  onRoomNews(service, ({ room, event }) => {
    if (telling.has(event)) follow(room)
  })
  // Some are in a room from the start.
  clock.at(clock.now(), () => {
    for (const room of db.rooms.values()) follow(room)
  })
}
