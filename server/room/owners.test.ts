/*
 * Checks what owners and co-owners may do and see: edits, locked rooms, blocks, the log of
 * removals and the ranking of gifts. Each test gets a fresh server, on which ayse hosts an open
 * room called Kahve and can is a visitor. Co-owners, removals and gifts come from the control
 * panel, the rest from the calls an app would make.
 */
import type { Contribution, KickLogEntry } from '@protocol/roomOrder'
import { beforeEach, expect, test } from 'vitest'
import { type RunningServer, startServer } from '../startServer'
import { enterRoom, signIn, type Visitor } from './visitor'

let server: RunningServer
/**
 * Empty until beforeEach has run; the cast spares the tests a check for undefined.
 */
let [ayse, can] = [] as unknown as [Visitor, Visitor]
let room = ''

beforeEach(async () => {
  server = await startServer({ port: 0 })
  ;[ayse, can] = [await signIn(server.address, 'ayse'), await signIn(server.address, 'can')]
  const details = { roomName: 'Kahve', roomTag: 'music', isPublic: true, maxSeats: 8 }
  room = (await ayse.send('POST', '/voice/rooms', details)).data.room._id
  // Vitest calls the returned function after each test, so every server is stopped.
  return () => server.stop()
})

test('an edit tells the room only what has changed, and never what its editor may do', async () => {
  await can.join(room)
  const line = can.connect()
  const news: unknown[] = []
  // Listens before joining by socket, so that no update can slip by.
  line.on('room:updated', (update) => news.push(update))
  await line.emitWithAck('voice:join_room', { roomId: room })
  const edit = (who: Visitor, fields: object) => {
    const form = new FormData()
    // Sends the whole form each time, with the given fields laid over the room's first values. The
    // server has to find out by itself what changed.
    for (const [name, value] of Object.entries({ roomName: 'Kahve', roomTag: 'music', announcement: '', ...fields })) {
      form.append(name, value)
    }
    return who.send('PUT', `/voice/rooms/${room}/edit`, form)
  }

  expect(await edit(can, { roomName: 'Çay' })).toMatchObject({ status: 403 })
  await server.control.press('Make co-owner', { person: 'can', room: 'Kahve' })
  expect((await edit(can, { announcement: '21:00' })).data.room).toMatchObject({ ownerPowers: true })
  // The announcement is the same as before, so this edit must stay silent. If it did not, there
  // would be three updates instead of two.
  await edit(ayse, { announcement: '21:00' })
  await edit(ayse, { announcement: '21:00', roomTag: 'dj' })
  await expect.poll(() => news).toHaveLength(2)
  expect(news).toMatchObject([{ updates: { announcement: '21:00' } }, { updates: { roomTag: 'dj' } }])
  // The name was part of each form but never changed. The powers belong in the editor's own
  // answer, as checked above, not in news for everybody.
  expect(JSON.stringify(news)).not.toMatch(/ownerPowers|roomName/)
  line.disconnect()
})

test('of a locked room, only strangers are asked for the password', async () => {
  const deniz = await signIn(server.address, 'deniz')
  await ayse.send('PUT', `/voice/rooms/${room}/settings`, { isPublic: false, password: '1234' })
  await server.control.press('Make co-owner', { person: 'can', room: 'Kahve' })
  // Joins without a password, as deniz does next; only being a co-owner sets them apart.
  expect(await can.join(room)).toMatchObject({ status: 200 })
  expect(await deniz.join(room)).toMatchObject({ error: 'PASSWORD_REQUIRED' })
})

test('whom any owner has blocked stays outside, and each sees and lifts only their own blocks', async () => {
  const [emre, deniz] = [await signIn(server.address, 'emre'), await signIn(server.address, 'deniz')]
  await server.control.press('Make co-owner', { person: 'can', room: 'Kahve' })
  const coOwner = await enterRoom(can, room)
  await can.send('POST', `/users/${emre.id}/block`)
  await ayse.send('POST', `/users/${deniz.id}/block`)
  // One was blocked by the co-owner and one by the host, and either block closes the room.
  for (const guest of [emre, deniz]) expect(await guest.join(room)).toMatchObject({ error: 'USER_BANNED' })

  // One list of blocked ids for each message received, in order of arrival.
  const blocked = () =>
    coOwner.about('voice:banned_users').map((news) => news.bannedUsers?.map((row) => row.kickedUser?._id))
  const logged = async () => (await can.send('GET', `/voice/rooms/${room}/kick-logs`)).data.logs
  await coOwner.send('voice:get_banned_users')
  // Ayse's block of deniz is missing here, because can sees only their own.
  expect(await logged()).toMatchObject([{ user: { _id: emre.id }, by: { _id: can.id }, isActive: true }])
  // Can never blocked deniz, so the first call lifts nothing and the list comes back unchanged.
  // The second empties it, which makes three lists with the one asked for above.
  for (const { id } of [deniz, emre]) await coOwner.send('voice:unban_user', { targetUserId: id })
  await expect.poll(blocked).toEqual([[emre.id], [emre.id], []])
  expect(await deniz.join(room)).toMatchObject({ error: 'USER_BANNED' })
  expect(await emre.join(room)).toMatchObject({ status: 200 })
  coOwner.socket.disconnect()
})

test('lifting a lock keeps its record; asked again, the record goes', async () => {
  const log = async (): Promise<KickLogEntry[]> => (await ayse.send('GET', `/voice/rooms/${room}/kick-logs`)).data.logs
  // Reads the log anew and takes its first row, so pressing twice hits the same record in its two
  // states.
  const press = async () => ayse.send('DELETE', `/voice/rooms/${room}/kick-logs/${(await log())[0]?._id}`)
  await can.join(room)
  await server.control.press('Keep order', { person: 'can', room: 'Kahve', how: 'remove from the room' })
  // A second or two may have passed.
  const remainingSeconds = expect.closeTo(60, -1)
  // A precision of -1 allows a difference of less than 5 seconds. The control panel acts in the
  // host's name, hence Ayşe.
  expect(await log()).toMatchObject([{ type: 'kick', by: { username: 'Ayşe' }, isActive: true, remainingSeconds }])
  expect(await can.join(room)).toMatchObject({ error: 'REJOINING_NOT_ALLOWED' })

  await press()
  expect(await log()).toMatchObject([{ isActive: false }])
  // Lifting the lock lets them in at once, with the minute not yet over.
  expect(await can.join(room)).toMatchObject({ status: 200 })
  await press()
  expect(await log()).toEqual([])
})

test('the ranking counts every gift by its day, and hidden givers have no name', async () => {
  await server.control.press('Fill the sheets of a room', { room: 'Kahve' })
  const ranking = async (period: string): Promise<Contribution[]> =>
    (await can.send('GET', `/voice/rooms/${room}/diamond-contribution?period=${period}`)).data.contributors
  const all = await ranking('total')
  expect(all.map(({ totalDiamonds }) => totalDiamonds).slice(0, 3)).toEqual([1_000_000, 999_999, 250_000])
  // Exactly one giver is hidden: they keep their place in the ranking but show no name.
  expect(all.filter(({ user }) => !user.username)).toHaveLength(1)
  // All 25 givers count in total, but only 20 of them within the last 24 hours.
  expect([all.length, (await ranking('24h')).length]).toEqual([25, 20])
})
