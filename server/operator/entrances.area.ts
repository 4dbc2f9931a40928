/*
 * Gives the operator buttons for entrances: a vehicle for one person, a crowd that comes in
 * together, and a whole staged evening. Rooms are chosen by name and looked up again when the
 * button is pressed.
 */
import type { Area } from '../core/service'
import { allVehicles } from '../mall/vehicles'
import { strangersTo } from '../room/guests'
import { namedRooms } from '../room/namedRooms'
import { bringIn } from '../room/places'
import { grandEvening } from './grandEvening'

/** How people come in, for all to see. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const { find, names } = namedRooms(db)

  control.add({
    area: 'Entrances',
    label: 'Vehicle',
    fields: () => ({ vehicle: Object.keys(allVehicles) }),
    // Copies the vehicle's fields onto the person's own record, replacing those of the one before.
    runFor: (user, { vehicle }) => void Object.assign(user, allVehicles[vehicle]),
  })
  control.add({
    area: 'Entrances',
    label: 'People enter at once',
    fields: () => ({ room: names(), people: 10 }),
    run({ room: name, people }) {
      const room = find(name)
      // If fewer strangers are left than asked for, those few come.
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
      // Start times add up. If the first scene lasts 3000 ms and the second 3500, the third begins
      // 6500 ms from now.
      let at = clock.now()
      for (const { lastsMs, run } of grandEvening(service, room, strangersTo(service, room))) {
        clock.at(at, run)
        at += lastsMs
      }
    },
  })
}
