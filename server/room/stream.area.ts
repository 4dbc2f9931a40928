/*
 * Adds three controls that put load on a room: one sets how many people are in it, one sends
 * events at a steady rate, and one sends a fixed number as fast as apps take them. Each looks up
 * its room by the chosen name, and the steady stream is remembered between runs so that the next
 * run can end it.
 */
import type { Area, Service } from '../core/service'
import { anyStanding, changeSeats } from './guests'
import { namedRooms } from './namedRooms'
import { bringIn, leaveRoom } from './places'
import type { Room } from './rooms'
import { createStream, mixtures } from './stream'

/** Busy rooms, to see how apps bear them. */
export const area: Area = (service) => {
  const { control, db } = service
  const { find, names } = namedRooms(db)
  let end = () => {}

  control.add({
    area: 'Busy rooms',
    label: 'Fill a room',
    fields: () => ({ room: names(), people: 500 }),
    run: ({ room, people }) => fill(service, find(room), people),
  })
  control.add({
    area: 'Busy rooms',
    label: 'Stream of events',
    // 0 ends it.
    fields: () => ({ room: names(), perSecond: 50, of: mixtures }),
    run({ room, perSecond, of }) {
      // The last stream ends first, whichever room it was in, so two never run side by side.
      end()
      end = createStream(service, find(room), of).start(perSecond)
    },
  })
  control.add({
    area: 'Busy rooms',
    label: 'Send events as fast as they are taken',
    fields: () => ({ room: names(), events: 1500 }),
    run: ({ room, events }) => createStream(service, find(room)).send(events),
  })
}

/** Brings simulated people in or sends them away, and seats them on two thirds of the seats. */
function fill(service: Service, room: Room, count: number): void {
  const { crowd, rooms } = service.db
  const hosts = new Set([...rooms.values()].map(({ host }) => host._id))
  for (const id of crowd.keys()) {
    if (room.people.size >= count) break
    if (!hosts.has(id)) bringIn(service, room, id)
  }
  // Stops early when `anyStanding` finds nobody, so more than `count` may stay.
  for (let guest = anyStanding(service, room); guest && room.people.size > count; ) {
    leaveRoom(service, room, guest)
    guest = anyStanding(service, room)
  }
  // With 12 seats it goes on while more than 4 are free, which leaves 8 taken.
  const isRoomLeft = () => room.seats.filter(({ userId }) => !userId).length > room.maxSeats / 3
  for (let i = 0; i < room.maxSeats && isRoomLeft(); i++) changeSeats(service, room)
}
