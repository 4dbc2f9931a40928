/*
 * Plays family battles and family calls through a running server, as visitors would. The first
 * test takes one battle from the invitation to its end and moves the server's clock instead of
 * waiting half an hour; the second uses up the calls of a day. The steps build on each other, so
 * their order matters.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { enterRoom, signIn, startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

const [owls, moon] = ['Gece Kuşları', 'Ay Işığı'].map(idOf)

let server: RunningServer
/**
 * Empty until `beforeEach` fills them; the cast spares each test a check for undefined.
 */
let [ayse, can] = [] as unknown as [Visitor, Visitor]

// Every test starts anew, so an open battle or used calls do not reach the next one.
beforeEach(async () => {
  ;({ server, ayse, can } = await startForTwo())
})
afterEach(() => server.stop())

const battle = async (who: Visitor, family = owls) => (await who.send('GET', `/family/${family}/battle`)).data.battle
const heat = async (who: Visitor) => (await who.send('GET', `/family/${owls}`)).data.family.heat

test('two families fight with gifts until the clock ends it', async () => {
  const zeynep = await signIn(server.address, 'zeynep')
  const respond = async (who: Visitor, accept: boolean) =>
    (await who.send('POST', `/family/battle/${(await battle(who))._id}/respond`, { accept })).error
  expect((await zeynep.send('POST', `/family/${owls}/battle`)).data.battle).toMatchObject({ status: 'pending' })
  // The invited family counts as busy too, even before it has answered.
  expect((await ayse.send('POST', `/family/${idOf('family Kartallar')}/battle`)).error).toBe('BATTLE_OPEN')
  // The first belongs to the family that invited, the second has no right to manage the invited
  // one.
  expect([await respond(zeynep, true), await respond(can, true)]).toEqual(['FORBIDDEN', 'FORBIDDEN'])
  // The first answer closes the invitation, so the second finds nothing pending.
  expect([await respond(ayse, true), await respond(ayse, false)]).toEqual([undefined, 'BATTLE_CLOSED'])

  // The gift goes to a member of the invited family, which is side B, so its 5000 coins land in
  // `scoreB` although the other side paid.
  const gift = { giftId: idOf('gift Crown'), recipientId: can.id, quantity: 1, context: 'chat' }
  await zeynep.send('POST', '/mall/gifts/send', gift)
  expect(await battle(zeynep, moon)).toMatchObject({ status: 'active', scoreA: 0, scoreB: 5000 })

  const before = await heat(ayse)
  // As long as a battle lasts, so its end falls due.
  await server.control.press('Move the clock', { minutes: 30 })
  // Gives the end a moment to run before the clock goes back.
  await wait(20)
  await server.control.press('Back to the true time', {})
  // A tenth of 0 + 5000 is 500, and the winner's heat rises by just that.
  expect(await battle(zeynep, moon)).toMatchObject({ status: 'finished', winner: owls, transferred: 500 })
  expect(await heat(ayse)).toBe(before + 500)
  // After the end a gift no longer scores: `scoreB` stays at 5000.
  await zeynep.send('POST', '/mall/gifts/send', gift)
  expect(await battle(ayse)).toMatchObject({ scoreB: 5000 })
})

test('a call reaches members who are elsewhere, three times a day', async () => {
  const { data } = await ayse.send('POST', '/voice/rooms', {
    roomName: 'Yuva',
    roomTag: 'music',
    isPublic: true,
    maxSeats: 8,
  })
  const roomId = data.room._id
  const host = await enterRoom(ayse, roomId)
  // Sits in another room, as a call is meant for those who are elsewhere.
  const guest = await enterRoom(can, idOf('Sekiz'))
  const call = async () => (await ayse.send('POST', '/family/call', { roomId })).data
  expect((await ayse.send('GET', '/family/call/quota')).data).toEqual({ allowed: true, remaining: 3, limit: 3 })
  expect(await call()).toEqual({ notified: 10, remaining: 2 })
  // The message comes over the socket, maybe later than the answer to the request, hence the
  // polling.
  await expect.poll(() => guest.about('family:call')).toMatchObject([{ roomId, callerName: 'Ayşe' }])
  await call()
  await call()
  expect((await ayse.send('POST', '/family/call', { roomId })).error).toBe('NO_CALLS_LEFT')
  // The host is in the room already and must not be called.
  expect(host.about('family:call')).toEqual([])
  for (const { socket } of [host, guest]) socket.close()
})
