/*
 * Adds control actions that show people coming in: one puts a vehicle on a user, one brings some
 * simulated people into a room, and one plays a whole evening there. The last two find the room by
 * its name and draw from the same pool: simulated people who are not in it and host no room. Once
 * that pool is empty, nobody more is brought in.
 */
import type { SessionUser } from '@protocol/auth'
import type { Area, Service } from '../core/service'
import { allVehicles } from '../mall/vehicles'
import { grandEvening } from './grandEvening'
import { namedRooms } from './namedRooms'
import { bringIn } from './places'
import type { Room } from './rooms'

/** How people come in, for all to see. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const { find, names } = namedRooms(db)

  control.add({
    area: 'Entrances',
    label: 'Vehicle',
    fields: () => ({ vehicle: Object.keys(allVehicles) }),
    runFor: (user, { vehicle }) => void Object.assign(user, allVehicles[vehicle]),
  })
  control.add({
    area: 'Entrances',
    label: 'People enter at once',
    fields: () => ({ room: names(), people: 10 }),
    run({ room: name, people }) {
      const room = find(name)
      for (const { _id } of strangersTo(service, room).slice(0, people)) bringIn(service, room, _id)
    },
  })
  control.add({
    area: 'Entrances',
    label: 'Grand evening',
    // Ribbons, vehicles, couples, guardians, a win, and everybody laughs.
    fields: () => ({ room: names() }),
    run({ room: name }) {
      const room = find(name)
      // Steps are lined up end to end: after two that last 3000 and 5000 ms, the third starts 8000
      // ms from now.
      let at = clock.now()
      for (const { lastsMs, run } of grandEvening(service, room, strangersTo(service, room))) {
        clock.at(at, run)
        at += lastsMs
      }
    },
  })
}

/** Simulated people who are elsewhere. Hosts stay where they are. */
function strangersTo({ db }: Service, room: Room): SessionUser[] {
  // Hosts are compared as objects, not by id, so a host has to be the very object that the crowd
  // holds.
  const hosts = new Set([...db.rooms.values()].map(({ host }) => host))
  return [...db.crowd.values()].filter((person) => !room.people.has(person._id) && !hosts.has(person))
}
