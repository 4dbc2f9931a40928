/*
 * Checks who gets, keeps and loses a seat by driving a running server over HTTP and live sockets,
 * as an app would. Each test has its own server and a 12-seat room opened by `ayse`, so seats,
 * mutes and places don't carry over. Requests change the state, `seated` reads it back over HTTP,
 * and `about` lists the events that one socket has heard. Events arrive in their own time, so
 * tests poll for them unless an awaited answer already proves that they are there.
 */
import type { SeatRecord } from '@protocol/room'
import type { RoomRecord } from '@protocol/rooms'
import { getUserId } from '@protocol/rules/roomRoles'
import { beforeEach, expect, test } from 'vitest'
import type { RunningServer } from '../../startServer'
import { enterRoom, signIn, startWithRoom, type Visitor } from '../visitor'

let server: RunningServer
let ayse: Visitor
let can: Visitor
let roomId: string

beforeEach(async () => {
  ;({ server, ayse, can, roomId } = await startWithRoom('Café', 12))
  // Vitest runs a function returned from `beforeEach` after the test, so the server stops even
  // when the test fails.
  return () => server.stop()
})

const enter = (visitor: Visitor) => enterRoom(visitor, roomId)

const take = (visitor: Visitor, seatNumber: number) =>
  visitor.send('POST', `/voice/rooms/${roomId}/seats/take`, { seatNumber })

/** Seat number → who sits there. */
async function seated() {
  // Asked as `ayse` in every test, also in those where she never enters the room.
  const seats: SeatRecord[] = (await ayse.send('GET', `/voice/rooms/${roomId}`)).data.seats
  // Free seats give an empty list and drop out: with only seat 3 taken the result is `{ 3: id }`,
  // and with nobody seated it is `{}`.
  return Object.fromEntries(seats.flatMap(({ seatNumber, user }) => (user ? [[seatNumber, getUserId(user)]] : [])))
}

/** Somebody else's room. */
async function createGarden(): Promise<string> {
  const leyla = await signIn(server.address, 'leyla')
  const garden = { roomName: 'Bahçe', roomTag: 'music', isPublic: true, maxSeats: 5 }
  return (await leyla.send('POST', '/voice/rooms', garden)).data.room._id
}

test('one of two gets the seat both want; the other stays where they sat', async () => {
  const { about } = await enter(ayse)
  await enter(can)
  await take(ayse, 1)
  await take(can, 2)

  const answers = await Promise.all([take(ayse, 3), take(can, 3)])
  // `sort` puts `undefined` last, so this holds whoever won.
  expect(answers.map(({ error }) => error).sort()).toEqual(['SEAT_OCCUPIED', undefined])
  const [winner, loser] = answers[0].error ? [can, ayse] : [ayse, can]
  // The loser still has their old seat, 1 for `ayse` or 2 for `can`, because `sitDown` refuses
  // before it changes any seat.
  expect(await seated()).toEqual({ 3: winner.id, [loser === ayse ? 1 : 2]: loser.id })
  await expect.poll(() => about('room:seat_moved')).toMatchObject([{ seatNumber: 3, user: { _id: winner.id } }])
})

test('a locked seat is open to the one guest it is kept for', async () => {
  const host = await enter(ayse)
  await enter(can)
  for (const seatNumber of [1, 2]) await host.send('voice:toggle_seat_lock', { seatNumber, isLocked: true })
  await host.send('voice:invite_to_seat', { targetUserId: can.id, seatNumber: 2 })
  // The two awaits run in order. Seat 1 is locked and kept for nobody, so it is refused; seat 2 is
  // locked too, but its `keptFor` is the one who asks.
  expect([await take(can, 1), await take(can, 2)]).toMatchObject([{ error: 'SEAT_LOCKED' }, { status: 200 }])
  expect(await seated()).toEqual({ 2: can.id })
})

test('two pages of the same person in two rooms hear of one room each', async () => {
  const first = await enter(can)
  const other = await createGarden()
  const second = await enterRoom(can, other)
  await can.send('POST', `/voice/rooms/${other}/seats/take`, { seatNumber: 1 })
  // Waiting for the page that should hear it comes first; checked earlier, the silence of the
  // other page would prove nothing.
  await expect.poll(() => second.about('room:seat_taken')).toHaveLength(1)
  expect(first.about('room:seat_taken')).toEqual([])
})

test('somebody in two rooms sits in one of them', async () => {
  const { about } = await enter(can)
  await take(can, 5)
  const other = await createGarden()
  await can.join(other)
  await expect.poll(() => about('room:seat_left')).toMatchObject([{ seatNumber: 5, userId: can.id }])

  await can.send('POST', `/voice/rooms/${other}/seats/take`, { seatNumber: 1 })
  // By now `can` has a place in both rooms, so taking a seat here has to free the one there
  // without another join.
  await take(can, 6)
  expect((await can.send('GET', `/voice/rooms/${other}`)).data.seats[0].user).toBeNull()
  expect(await seated()).toEqual({ 6: can.id })
})

test('a join that is carried out late, and the leave after it, cost nobody their seat in the next room', async () => {
  await server.control.press('Late joins', { room: 'Gece Sohbeti', seconds: 0.2 })
  const { rooms } = (await can.send('GET', '/voice/rooms/hot?page=1&limit=50')).data
  const before = rooms.find(({ roomName }: RoomRecord) => roomName === 'Gece Sohbeti')._id
  // Not awaited, because the server holds this join for 0.2 seconds while the leave and the next
  // room go ahead. When it is carried out, the join from `enter` is the newer knock, so
  // `standUpElsewhere` is skipped and seat 5 stays taken.
  const late = can.join(before)
  await can.leave(before)
  await enter(can)
  await take(can, 5)
  expect(await late).toMatchObject({ status: 200 })
  await can.leave(before)
  expect(await seated()).toEqual({ 5: can.id })
})

test('a microphone that is muted: the one that was meant, on the next seat too', async () => {
  const host = await enter(ayse)
  const guest = await enter(can)
  await take(ayse, 1)
  await take(can, 2)
  expect(await host.send('voice:toggle_mic', { isMuted: true, targetUserId: can.id })).toEqual({ ok: true })
  expect(await guest.send('voice:toggle_mic', { isMuted: true, targetUserId: ayse.id })).toMatchObject({
    code: 'PERMISSION_DENIED',
  })
  await take(can, 3)
  const { seats } = (await ayse.send('GET', `/voice/rooms/${roomId}`)).data
  // `sitDown` carries `isMuted` over to seat 3 and `standUp` clears it on seat 2. Seat 1 is absent
  // because the guest's attempt was refused.
  expect(seats.flatMap((seat: SeatRecord) => (seat.isMuted ? seat.seatNumber : []))).toEqual([3])
})

test('a place outlives the line by half a minute, and longer only for those who claim it again', async () => {
  const { about } = await enter(ayse)
  const first = await enter(can)
  await take(can, 5)

  // Their app is back at once, and in the room a little later.
  first.socket.disconnect()
  const second = can.connect()
  await second.emitWithAck('home:watch')
  // 0.4 minutes are 24 seconds, within the 30 that a place is kept. The 0.2 after the claim make
  // it 36, so the end has come by then, and it spares the place because a connection is in the
  // room again.
  await server.control.press('Move the clock', { minutes: 0.4 })
  await second.emitWithAck('voice:join_room', { roomId })
  await server.control.press('Move the clock', { minutes: 0.2 })
  expect(await seated()).toEqual({ 5: can.id })

  // After a new start it shows its home page instead.
  second.disconnect()
  const third = can.connect()
  await third.emitWithAck('home:watch')
  // These 36 seconds pass without a claim: the third connection is live but never sends
  // `voice:join_room`.
  await server.control.press('Move the clock', { minutes: 0.6 })
  await expect.poll(() => about('room:user_left')).toMatchObject([{ userId: can.id, memberCount: 1 }])
  expect(await seated()).toEqual({})
})

test('whoever is removed from their seat hears it once, and as they come back if they were away', async () => {
  const host = await enter(ayse)
  await enter(can)
  await take(can, 5)
  await server.control.press('Line gone', { person: 'can', seconds: 0 })
  await host.send('voice:kick_from_seat', { targetUserId: can.id })
  const { about, send } = await enter(can)
  const removals = () => about('voice:kicked_from_seat').length
  // Needs no polling: the handler pushes the removal before it answers, and `enter` waits for that
  // answer.
  expect(removals()).toBe(1)

  await take(can, 5)
  await host.send('voice:kick_from_seat', { targetUserId: can.id })
  // This removal was heard at once, so claiming the place again must not repeat it. The awaited
  // answer also shows that nothing more is on its way.
  await send('voice:join_room')
  expect(removals()).toBe(2)
})

test('whoever knocks again and again has one place, and none behind a closed door', async () => {
  const { about } = await enter(ayse)
  const early = can.connect()
  expect(await early.emitWithAck('voice:join_room', { roomId })).toMatchObject({ code: 'NOT_IN_ROOM' })

  await Promise.all([can.join(roomId), can.join(roomId)])
  for (let time = 0; time < 3; time++) await early.emitWithAck('voice:join_room', { roomId })
  await can.leave(roomId)
  await expect.poll(() => about('room:user_left')).toMatchObject([{ userId: can.id, memberCount: 1 }])
  // The leave has arrived on this same socket, so the joins before it are all here: two joins and
  // three claims announced `can` once.
  expect(about('room:user_joined').map(({ user, memberCount }) => [user?._id, memberCount])).toEqual([
    [ayse.id, 1],
    [can.id, 2],
  ])
})

test('others never hear the name of somebody hidden, nor get their picture', async () => {
  const { news, about } = await enter(can)
  const leyla = { person: 'leyla', room: 'Café' }
  await server.control.press('In a room', { ...leyla, way: 'sit', seat: 8 })
  await server.control.press('Role in a room', { ...leyla, role: 'host' })
  const seen = [
    await can.send('GET', `/voice/rooms/${roomId}`),
    await can.send('GET', '/voice/rooms/hot?page=1&limit=50'),
    await can.join(roomId),
  ]
  await server.control.press('Change a name or frame', { ...leyla, name: 'Leyla II' })
  await server.control.press('React', { ...leyla, with: 'laugh' })
  await server.control.press('In a room', { ...leyla, way: 'leave' })
  // Once the leave is here, whatever was sent to this socket before it is in `news` too, so the
  // search below covers the new name and the reaction.
  await expect.poll(() => about('room:user_left')).toMatchObject([{ user: { hiddenId: 48213 } }])

  // Neither a frame nor anything else.
  const hidden = { _id: expect.any(String), hiddenId: 48213, vipSettings: { isInvisible: true } }
  expect(seen[0]?.data.seats[7].user).toEqual(hidden)
  // With the `g` flag, a failure lists each name or picture that got through.
  const secrets = /Leyla Doğan|"Leyla"|Leyla II|leyla\.webp/g
  expect(JSON.stringify([news, seen]).match(secrets)).toBeNull()
})
