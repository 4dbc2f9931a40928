/*
 * Plays two visitors, Ayşe and Can, against a server started anew for each test, and checks what
 * they may do to each other and what each gets to see. Calls go through the HTTP routes, and live
 * news is read from sockets. The expected numbers build on the data the server starts with, such
 * as Ayşe's 120 followers, so a change to that data moves them.
 */
import type { FriendRow, Visit } from '@protocol/users'
import { beforeEach, expect, test } from 'vitest'
import { enterRoom, startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
/**
 * Empty until `beforeEach` fills it; the cast only spares the tests a check for undefined.
 */
let [ayse, can] = [] as unknown as [Visitor, Visitor]

beforeEach(async () => {
  ;({ server, ayse, can } = await startForTwo())
  // Vitest runs a function returned from `beforeEach` after the test, which stops the server even
  // when the test fails.
  return () => server.stop()
})

/**
 * The first is who looks, the second whose profile it is. What comes back depends on both.
 */
const profile = async (viewer: Visitor, { id }: Visitor, query = '') =>
  (await viewer.send('GET', `/users/${id}${query}`)).data.user
const counts = async (person: Visitor) => (await person.send('GET', '/auth/me')).data.user
const list = async (person: Visitor, name: string) =>
  (await person.send('GET', `/users/${person.id}/${name}?page=1&limit=100`)).data

/** What the answers say, in order: a code, or nothing when it was done. */
async function tries(...calls: [who: Visitor, method: string, whom: Visitor, what: string][]) {
  const errors = []
  // One after the other, since each call builds on what the one before it left.
  for (const [who, method, { id }, what] of calls) errors.push((await who.send(method, `/users/${id}/${what}`)).error)
  return errors
}

test('friends are made by asking and accepting, never by following each other', async () => {
  const done = undefined
  expect(
    await tries(
      [can, 'POST', can, 'friend-request'],
      [can, 'POST', ayse, 'follow'],
      [can, 'POST', ayse, 'follow'],
      [ayse, 'POST', can, 'follow'],
      [can, 'POST', ayse, 'friend-request'],
      [can, 'POST', ayse, 'friend-request'],
    ),
  ).toEqual(['CANNOT_SEND_TO_SELF', done, 'ALREADY_FOLLOWING', done, done, 'REQUEST_ALREADY_SENT'])
  const seen = await profile(ayse, can)
  // By now they follow each other and one request is open, yet they aren't friends. The request
  // counts as received because Ayşe is the one looking.
  expect(seen.relationship).toMatchObject({ isFollowing: true, isFriend: false, hasReceivedFriendRequest: true })
  // Searches the whole answer as text, so private data is found however deep it is nested.
  expect(JSON.stringify(seen)).not.toMatch(/example.com|phoneNumber|wallets/)

  // Too late to take it back once it is accepted, and nothing to accept once it is taken back.
  const accept = 'friend-request/accept'
  const cancel = 'friend-request/cancel'
  // Can takes the request back, so the first accept finds nothing. He asks again, the next accept
  // counts and the one after it changes nothing, without an error. Then it is too late to cancel,
  // and the unfollow at the end leaves the friendship alone.
  expect(
    await tries(
      [can, 'DELETE', ayse, cancel],
      [ayse, 'POST', can, accept],
      [can, 'POST', ayse, 'friend-request'],
      [ayse, 'POST', can, accept],
      [ayse, 'POST', can, accept],
      [can, 'DELETE', ayse, cancel],
      [ayse, 'DELETE', can, 'follow'],
    ),
  ).toEqual([done, 'REQUEST_NOT_FOUND', done, done, done, 'ALREADY_FRIENDS', done])
  expect((await profile(can, ayse)).relationship).toMatchObject({ isFriend: true, hasSentFriendRequest: false })
  // One more of each than at the start: 23 friends and Can, 120 followers and Can. Ayşe's unfollow
  // took away only her own follow.
  expect(await counts(ayse)).toMatchObject({ friendCount: 24, followerCount: 121 })
  expect((await list(ayse, 'friends')).friends).toHaveLength(24)
  // 121 followers don't fit on a page of 100, hence `hasMore`.
  expect((await list(ayse, 'followers')).pagination).toEqual({ hasMore: true, total: 121 })
})

test('a block ends friendship, follows and requests, and nothing new begins until it is lifted', async () => {
  // Builds up every kind of tie before the block. The answers aren't checked here; the profiles
  // below show the outcome.
  await tries(
    [can, 'POST', ayse, 'friend-request'],
    [ayse, 'POST', can, 'friend-request/accept'],
    [can, 'POST', ayse, 'follow'],
    [ayse, 'POST', can, 'follow'],
    [ayse, 'POST', can, 'block'],
  )
  const nothing = { isFollowing: false, isFriend: false, hasSentFriendRequest: false, hasReceivedFriendRequest: false }
  // `isBlocked` tells what the viewer has done, so it is true for Ayşe only. Can merely sees her
  // as offline.
  expect((await profile(ayse, can)).relationship).toMatchObject({ ...nothing, isBlocked: true })
  expect(await profile(can, ayse)).toMatchObject({ isOnline: false, relationship: { ...nothing, isBlocked: false } })
  // The block stops both sides, also the one who set it. The last follow succeeds instead of
  // giving `ALREADY_FOLLOWING`, which shows that the old one didn't come back with the unblocking.
  expect(
    await tries(
      [can, 'POST', ayse, 'follow'],
      [can, 'POST', ayse, 'friend-request'],
      [ayse, 'POST', can, 'follow'],
      [ayse, 'DELETE', can, 'block'],
      [can, 'POST', ayse, 'follow'],
    ),
  ).toEqual(['USER_BLOCKED', 'USER_BLOCKED', 'USER_BLOCKED', undefined, undefined])
})

test('both sides hear of each change, with the new count and full names', async () => {
  const news: Record<string, unknown[]> = { ayse: [], can: [] }
  // In the same order as the names below, because the index pairs each socket with its list.
  const sockets = [ayse.connect(), can.connect()]
  for (const [i, name] of ['ayse', 'can'].entries()) {
    sockets[i]?.onAny((event, data) => {
      if (!/follow|friend/.test(event)) return
      // Keeps one telling value for each event: the new count, or else a name. A cancelled request
      // has neither and leaves undefined.
      news[name]?.push([event, data.newFollowersCount ?? data.senderName ?? data.accepterName])
    })
    // News sent before the socket is connected could be missed, so nothing begins until then.
    await expect.poll(() => sockets[i]?.connected).toBe(true)
  }
  await tries(
    [can, 'POST', ayse, 'follow'],
    [ayse, 'DELETE', can, 'follower'],
    [can, 'POST', ayse, 'friend-request'],
    [can, 'DELETE', ayse, 'friend-request/cancel'],
    [can, 'POST', ayse, 'friend-request'],
    [ayse, 'POST', can, 'friend-request/accept'],
  )
  // Both hear the same story apart from the request itself, which one has sent and the other
  // received. The count falls back from 121 to 120 when Ayşe removes her follower.
  const heard = (asked: string) => [
    ['user_followed', 121],
    ['user_unfollowed', 120],
    [asked, 'Can Schneider'],
    ['friend_request_cancelled', undefined],
    [asked, 'Can Schneider'],
    ['friend_request_accepted', 'Ayşe Yılmaz'],
  ]
  await expect.poll(() => news).toEqual({ ayse: heard('friend_request_received'), can: heard('friend_request_sent') })
  for (const socket of sockets) socket.disconnect()
})

test('one look at a profile is one visit, and the first page of visitors marks all as seen', async () => {
  const unseen = async () => (await ayse.send('GET', '/users/visitors/unseen-count')).data.count
  const visitors = async (page: number): Promise<{ visitors: Visit[]; totalVisitors: number }> =>
    (await ayse.send('GET', `/users/visitors?page=${page}&limit=20`)).data
  expect(await unseen()).toBe(150)
  await profile(can, ayse)
  await profile(can, ayse, '?recordVisit=true')
  await profile(can, ayse, '?recordVisit=true')
  await profile(ayse, ayse, '?recordVisit=true')
  // Four looks, one visit: the first didn't ask to be recorded, the third came too soon after the
  // second, and the fourth was Ayşe's own.
  expect(await unseen()).toBe(151)
  await server.control.press('Move the clock', { minutes: 11 })
  await profile(can, ayse, '?recordVisit=true')

  await visitors(2)
  // The visit after eleven minutes counts anew, and reading the second page has marked nothing as
  // seen.
  expect(await unseen()).toBe(152)
  const { visitors: latest, totalVisitors } = await visitors(1)
  // Each visit has a row of its own, so Can stands there twice.
  expect(latest.slice(0, 2).map(({ user }) => user?.username)).toEqual(['Can', 'Can'])
  expect([totalVisitors, await unseen()]).toEqual([162, 0])
})

test('friends learn where somebody sits, unless they hide: then only staff do', async () => {
  await tries([ayse, 'POST', can, 'friend-request'], [can, 'POST', ayse, 'friend-request/accept'])
  const viewer = ayse.connect()
  const places: unknown[] = []
  // Leaving or hiding comes as a change without a room, which adds undefined to the list.
  viewer.on('user_room_status_changed', ({ userId, room }) => userId === can.id && places.push(room?.roomName))
  await expect.poll(() => viewer.connected).toBe(true)
  const inList = async () => {
    const { friends }: { friends: FriendRow[] } = await list(ayse, 'friends')
    return friends.find(({ _id }) => _id === can.id)
  }
  const found = async (by: Visitor) => (await by.send('GET', `/voice/rooms/user/${can.id}/active`)).data.hasActiveRoom

  const [{ _id: roomId }] = (await can.send('GET', '/voice/rooms/hot?page=1&limit=1')).data.rooms
  const visit = await enterRoom(can, roomId)
  await expect.poll(() => places).toHaveLength(1)
  expect([(await inList())?.currentRoom?.roomId, await found(ayse)]).toEqual([roomId, true])

  await server.control.press('Come back hidden', { person: 'can', room: String(places[0]) })
  await expect.poll(() => places).toEqual([places[0], undefined])
  // Hiding takes away the place, not the friend: Can's row stays, with no room in it.
  expect([(await inList())?.username, (await inList())?.currentRoom, await found(ayse)]).toEqual(['Can', null, false])
  await server.control.press('Rights of staff', { person: 'ayse' })
  // Can is still in the room. Only Ayşe's rights have changed since the answer was false.
  expect(await found(ayse)).toBe(true)
  for (const socket of [visit.socket, viewer]) socket.disconnect()
})
