/*
 * Seeds the tables about people. The `people` map joins the written-out cast with the simulated
 * crowd, so its seed reads `crowd`, and the last activity is worked out from `people` in turn.
 */
import type { Area } from '../core/service'
import { type Crowd, makeCrowd } from './crowd'
import { sampleAccounts } from './sampleAccounts'
import { samplePeople } from './samplePeople'
import { sampleFollows, sampleFriends, sampleLastActive } from './sampleTies'

declare module '../core/db' {
  interface Db {
    /** The simulated ones among the people. */
    crowd: Crowd
  }
}

export const area: Area = ({ clock, seed }) => {
  seed('crowd', makeCrowd)
  seed('deletedPeople', () => new Set())
  seed('people', ({ crowd }) => {
    const cast = [...samplePeople(), ...sampleAccounts(clock.now())]
    const people = new Map([...cast.map((user) => [user._id, user] as const), ...crowd])
    // Looks Ayşe and Can up in the map and does nothing without them, so the map has to be filled
    // first.
    sampleFollows(people, crowd)
    return people
  })
  seed('friends', sampleFriends)
  seed('lastActive', ({ people }) => sampleLastActive(people, clock.now()))
}
