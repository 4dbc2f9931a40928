/*
 * Answers with followers, following, friends, friend requests, visitors and search results. The
 * list routes gather people from db, cut out one page with pageOf and then build the rows, so
 * look-ups made per row are done for that page alone. In the lists of a given person, rowFor
 * decides how much the viewer gets to see; requests and visitors are the asking user's own and
 * come with names.
 */
import type { SessionUser } from '@protocol/auth'
import type { FriendRow, UserRow } from '@protocol/users'
import { plainText } from '@/ui/text/plainText'
import { pageOf } from '../core/pages'
import type { Area } from '../core/service'
import { isBlockBetween } from '../people/blocks'
import { followersOf } from '../people/follows'
import { friendsOf } from '../people/friends'
import { isVerified } from '../people/publicPerson'
import { visitsTo } from '../people/visits'
import { presenceOf, roomToFind } from '../room/presence'
import { isHidden, namedRecord, roomUser } from '../room/roomUser'
import { countsOf } from './counts'

/** The lists people have of each other, the latest first. */
export const area: Area = (service) => {
  const { db, route } = service

  /** Whoever has the list knows the people in it. For others, those who hide stay hidden. */
  const rowFor = (viewer: SessionUser, ownerId: string) => (person: SessionUser) =>
    viewer._id === ownerId ? namedRecord(person) : { ...roomUser(person), _id: person._id }

  route('GET /users/:id/followers', ({ user, params }) => {
    const { rows, pagination } = pageOf(followersOf(db, params.id), params)
    const rowOf = rowFor(user, params.id)
    const followers = rows.map((follower): UserRow => {
      // This goes through all people again for each follower on the page: 20 rows mean 20 scans.
      const ids = followersOf(db, follower._id).map(({ _id }) => _id)
      return { ...rowOf(follower), followers: ids }
    })
    return { followers, pagination }
  })

  route('GET /users/:id/following', ({ user, params }) => {
    // follow appends new ids, so the latest stand last and the list is turned round. Ids without a
    // person drop out before paging, so they take no place on a page.
    const ids = db.people.get(params.id)?.following ?? []
    const { rows, pagination } = pageOf(
      ids.toReversed().flatMap((id) => db.people.get(id) ?? []),
      params,
    )
    return { following: rows.map(rowFor(user, params.id)), pagination }
  })

  route('GET /users/:id/friends', ({ user, params }) => {
    const { rows, pagination } = pageOf(friendsOf(db, params.id), params)
    const rowOf = rowFor(user, params.id)
    const friends = rows.map((friend): FriendRow => {
      // A hidden friend gets a bare row, with no presence and no room, unless the list is the
      // viewer's own.
      if (user._id !== params.id && isHidden(friend)) return rowOf(friend)
      const room = roomToFind(service, friend, user)
      const currentRoom = room ? { roomId: room._id, roomName: room.roomName, coverImage: room.coverImage } : null
      return { ...rowOf(friend), ...presenceOf(service, friend, user), currentRoom }
    })
    return { friends, pagination }
  })

  route('GET /users/friend-requests', ({ user, params }) => {
    // The spread makes a copy, so reverse doesn't touch the stored requests.
    const asking = [...(db.friendRequests.get(user._id) ?? [])].reverse().flatMap((id) => db.people.get(id) ?? [])
    const { rows, pagination } = pageOf(asking, params)
    const requests = rows.map((person) => ({
      ...namedRecord(person),
      followerCount: countsOf(db, person).followerCount,
    }))
    return { requests, total: pagination.total }
  })

  route('GET /users/visitors', ({ user, params }) => {
    // Kept as a whole, since opening page 1 marks the entire list as seen, not just the rows
    // shown. A missing page becomes NaN, which isn't above 1, so it counts as page 1.
    const visits = visitsTo(service, user._id)
    const { rows, pagination } = pageOf(visits, params)
    // Whoever sees the latest knows of the others.
    if (!(Number(params.page) > 1)) for (const visit of visits) visit.isSeen = true
    const visitors = rows.flatMap(({ by, at }) => {
      const visitor = db.people.get(by)
      return visitor ? { user: namedRecord(visitor), visitedAt: new Date(at).toISOString() } : []
    })
    return { visitors, totalVisitors: visits.length, pagination }
  })
  route('GET /users/visitors/unseen-count', ({ user }) => ({
    count: visitsTo(service, user._id).filter(({ isSeen }) => !isSeen).length,
  }))

  route('GET /users/search', ({ user, params }) => {
    // A query that comes out empty finds nobody. Without that check below, includes would match
    // every name.
    const wanted = plainText(params.query ?? '')
    const mayBeFound = (person: SessionUser) =>
      person !== user && !person.vipSettings?.disableFindMe && !isBlockBetween(db, user._id, person._id)
    // Names match in part, ids as a whole: "12" finds a name that contains it, but doesn't match
    // the id 123.
    const isMeant = ({ username = '', fullName = '', playerId, specialId }: SessionUser) =>
      [username, fullName].some((name) => plainText(name).includes(wanted)) ||
      [playerId, specialId?.value].some((id) => plainText(String(id)) === wanted)
    const found = wanted ? [...db.people.values()].filter((person) => mayBeFound(person) && isMeant(person)) : []
    return {
      users: pageOf(found, params).rows.map((person) => ({ ...namedRecord(person), isVerified: isVerified(person) })),
    }
  })
}
