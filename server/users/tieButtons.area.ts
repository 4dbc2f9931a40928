/*
 * Lets the operator change the ties of a chosen person: one deed toward somebody else, a batch of
 * visits by simulated people, or a wanted number of friends.
 */
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { befriend, friendsOf, part } from '../people/friends'
import { idOf } from '../people/samplePeople'
import { visitsTo } from '../people/visits'
import { accept, ask, endRequest, startFollowing, stopFollowing } from './ties'

const deeds = {
  follow: startFollowing,
  unfollow: stopFollowing,
  'ask to be friends': ask,
  'take it back': endRequest,
  accept,
} as const
/**
 * The compiler rejects a name that deeds lacks, but a new deed that is missing here goes unnoticed
 * and isn't offered.
 */
const names = [
  'follow',
  'unfollow',
  'ask to be friends',
  'take it back',
  'accept',
] as const satisfies (keyof typeof deeds)[]

/** What the operator makes people do to each other. */
export const area: Area = (service) => {
  const { clock, control, db } = service

  control.add({
    area: 'People',
    label: 'Reach out to somebody',
    fields: () => ({ how: names, whom: 'ayse' }),
    runFor(user, { how, whom }) {
      const other = db.people.get(idOf(whom))
      if (!other || other === user) return refuse('NO_PERSON', `They can't do this to "${whom}".`)
      deeds[how](service, user, other)
    },
  })
  control.add({
    area: 'People',
    label: 'Visits by simulated people',
    fields: () => ({ count: 10 }),
    runFor(user, { count }) {
      const guests = [...db.crowd.keys()]
      const now = clock.now()
      // Guests take turns: with 4 of them, the first makes visits 0, 4 and 8. Each visit lies a
      // second before the previous one, so the newest stand first.
      const visits = Array.from({ length: count }, (_, i) => ({
        by: guests[i % guests.length] ?? '',
        at: now - i * 1000,
        isSeen: false,
      }))
      db.visits.set(user._id, [...visits, ...visitsTo(service, user._id)])
    },
  })
  control.add({
    area: 'People',
    label: 'Number of friends',
    fields: () => ({ count: 600 }),
    runFor(user, { count }) {
      const friends = friendsOf(db, user._id)
      for (const friend of friends.slice(count)) part(db, user, friend)
      const others = [...db.crowd.values()].filter((person) => person !== user && !friends.includes(person))
      // Going from 40 friends to 600 takes 560 others, or fewer if the crowd runs out. From 650
      // the difference is -50, and without Math.max slice(0, -50) would befriend nearly everybody
      // left in the crowd.
      for (const other of others.slice(0, Math.max(0, count - friends.length))) befriend(db, user, other)
    },
  })
}
