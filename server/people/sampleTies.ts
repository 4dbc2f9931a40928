import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { follow } from './follows'
import { befriend } from './friends'
import { idOf } from './samplePeople'
import type { Visit } from './visits'

const MINUTE = 60_000
const FOLLOWERS = 120
/** Ayşe's friends, beside the hosts: those she met in rooms, and those she follows back. */
const MET = 5
const FOLLOWED_BACK = 15
const REQUESTS = 25
const VISITS = 160
const UNSEEN = 150
/** 160 of them fill three days. */
const BETWEEN_VISITS = 26 * MINUTE

const roomsOfFriends = ['Gece Sohbeti', 'Evde Spor: 20 dakika', 'Feierabend mit Freunden 🍻']

/** Those without a place in a room. The first people of the crowd have one. */
const followersOfAyse = (crowd: Db['crowd']): SessionUser[] => [...crowd.values()].slice(-FOLLOWERS)

/** Ayşe is well known, and one of her followers is close to Can. */
export function sampleFollows(people: Db['people'], crowd: Db['crowd']): void {
  const [ayse, can] = [people.get(idOf('ayse')), people.get(idOf('can'))]
  const followers = followersOfAyse(crowd)
  if (!ayse || !can || !followers[0]) return
  for (const follower of followers) follow(follower, ayse)
  for (const follower of followers.slice(-FOLLOWED_BACK)) follow(ayse, follower)
  follow(can, followers[0])
  follow(followers[0], can)
}

/** Some of them are in rooms, and three have rooms of their own. */
export function sampleFriends({ crowd, people, rooms }: Db): Db['friends'] {
  const friends: Db['friends'] = new Map()
  const [ayse, can] = [people.get(idOf('ayse')), people.get(idOf('can'))]
  const followers = followersOfAyse(crowd)
  if (!ayse || !can || !followers[0]) return friends
  befriend({ friends }, can, followers[0])

  const theirs = roomsOfFriends.flatMap((name) => rooms.get(idOf(name)) ?? [])
  const guests = [...rooms.values()].flatMap(({ host, people: [...ids] }) =>
    ids.filter((id) => id !== host._id && crowd.has(id)).slice(0, 1),
  )
  const met = guests.slice(0, MET).flatMap((id) => people.get(id) ?? [])
  // The latest come last.
  for (const friend of [...followers.slice(-FOLLOWED_BACK), ...theirs.map(({ host }) => host), ...met]) {
    befriend({ friends }, ayse, friend)
  }
  return friends
}

/** Minutes to weeks ago. */
export function sampleLastActive(people: Db['people'], now: number): Db['lastActive'] {
  const minutesAgo = [2, 14, 55, 190, 700, 1500, 4000, 9000, 13_000, 40_000]
  return new Map([...people.keys()].map((id, i) => [id, now - (minutesAgo[i % minutesAgo.length] ?? 0) * MINUTE]))
}

/** Who waits for Ayşe's answer. */
export function sampleRequests({ crowd }: Db): Db['friendRequests'] {
  const asking = followersOfAyse(crowd).slice(10, 10 + REQUESTS)
  return new Map([[idOf('ayse'), new Set(asking.map(({ _id }) => _id))]])
}

/** Who came by to see Ayşe, some of them again and again. */
export function sampleVisits({ crowd }: Db, now: number): Db['visits'] {
  const guests = [...crowd.keys()].slice(-VISITS / 2)
  const visits = Array.from({ length: VISITS }, (_, i): Visit => {
    const by = (i === 2 ? idOf('can') : guests[(i * 7) % guests.length]) ?? ''
    return { by, at: now - (i + 1) * BETWEEN_VISITS, isSeen: i >= UNSEEN }
  })
  return new Map([[idOf('ayse'), visits]])
}
