/*
 * Lets one habit at a time act in the rooms where `push.inRoom` finds somebody, and leaves the
 * others still.
 */
import type { Area } from '../../core/service'
import { anyOf, changeSeats, moveSomebody, reactSomehow, turnMicrophone } from '../guests'

/**
 * Names listed twice have two chances in six if the pick is even, the others one.
 */
const habits = [changeSeats, changeSeats, moveSomebody, turnMicrophone, reactSomehow, reactSomehow]

/** Simulated people don't sit still where somebody watches them. */
export const area: Area = (service) => {
  const { bots, db, push } = service
  bots.add(
    () => 1500 + Math.random() * 2500,
    () => {
      for (const room of db.rooms.values()) {
        if (push.inRoom(room._id).length > 0) anyOf(habits)?.(service, room)
      }
    },
  )
}
