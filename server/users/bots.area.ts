/*
 * Records a random simulated person as visitor of a random connected user, who may then be
 * followed or asked to be friends. With nobody connected, an empty crowd or a block between the
 * two, the turn ends before the visit.
 */
import type { Area } from '../core/service'
import { isBlockBetween } from '../people/blocks'
import { isFollowing } from '../people/follows'
import { areFriends } from '../people/friends'
import { recordVisit } from '../people/visits'
import { anyOf } from '../room/guests'
import { ask, hasAsked, startFollowing } from './ties'

/** Simulated people look who is there, and now and then they like somebody. */
export const area: Area = (service) => {
  const { bots, connections, db } = service

  bots.add(
    () => 20_000 + Math.random() * 40_000,
    () => {
      const user = anyOf(connections.all())?.data.user
      const guest = db.people.get(anyOf([...db.crowd.keys()]) ?? '')
      if (!user || !guest || isBlockBetween(db, user._id, guest._id)) return
      recordVisit(service, guest, user)
      // One draw decides: 0.2 may follow, 0.9 may ask, and 0.5 leaves it at the visit.
      const mood = Math.random()
      if (mood < 0.3 && !isFollowing(guest, user)) startFollowing(service, guest, user)
      else if (mood > 0.85 && !areFriends(db, guest, user) && !hasAsked(service, guest, user)) ask(service, guest, user)
    },
  )
}
