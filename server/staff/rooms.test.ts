/*
 * Plays a room through a running server, with its people connected as visitors and emre acting as
 * staff. The first test removes a guest, closes the room and opens it again; the second resets a
 * cover and a name. Both check the answers to emre as well as the events that those inside
 * receive. The steps build on each other, so their order matters.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { enterRoom, signIn, startWithRoom } from '../room/visitor'

// Two ways lead to the same deeds, /admin/voice/rooms and /mod/rooms, and the test mixes them to
// show that each sees what the other did.
test('the staff find every room, send people out and close it; those inside are told once, by whom', async () => {
  const { server, ayse, can, roomId } = await startWithRoom('Çatı', 8)
  const emre = await signIn(server.address, 'emre')
  const room = `/admin/voice/rooms/${roomId}`
  // undefined means that the call went through.
  const errorOf = async (path: string) => (await emre.send('POST', path)).error
  const listed = async (query: string) => (await emre.send('GET', `/admin/voice/rooms?page=1&limit=25&${query}`)).data

  const host = await enterRoom(ayse, roomId)
  const guest = await enterRoom(can, roomId)
  // Seats are taken by a number counted from 1, while the staff see them counted from 0, so this
  // one shows up as seatNumber 0 below.
  await ayse.send('POST', `/voice/rooms/${roomId}/seats/take`, { seatNumber: 1 })
  // Two people are inside but only one of them sits, which keeps the two counts apart.
  expect(await listed('search=cati&isLive=true')).toMatchObject({
    rooms: [{ roomName: 'Çatı', host: { username: 'Ayşe' }, currentStats: { currentMembers: 2, currentSeats: 1 } }],
    pagination: { page: 1, totalPages: 1, totalRooms: 1 },
  })
  expect((await emre.send('GET', room)).data.currentSeats).toMatchObject([
    { seatNumber: 0, user: { username: 'Ayşe' } },
  ])

  expect(await errorOf(`${room}/kick/${can.id}`)).toBeUndefined()
  // Already sent out by the call before, so the second way finds nobody to remove.
  expect(await errorOf(`/mod/rooms/${roomId}/kick/${can.id}`)).toBe('USER_LEFT')
  // Polled, because events come over their own connection and may arrive after the answer.
  await expect.poll(() => guest.about('voice:kicked_from_room')).toHaveLength(1)

  expect(await errorOf(`/mod/rooms/${roomId}/close`)).toBeUndefined()
  expect(await errorOf(`/mod/rooms/${roomId}/close`)).toBe('ROOM_CLOSED')
  await expect.poll(() => host.about('room:force_closed')).toHaveLength(1)
  // The host hears of the forced closing alone; a plain 'room:closed' beside it would tell them
  // twice.
  expect(host.about('room:closed')).toEqual([])
  // A closed room stays in the list for the staff, and only the filter for live ones hides it.
  expect(await listed('search=cati')).toMatchObject({ rooms: [{ isActive: false, isLive: false }] })
  expect(await listed('search=cati&isLive=true')).toMatchObject({ rooms: [] })

  expect(await errorOf(`${room}/toggle-status`)).toBeUndefined()
  // Joining again proves that the switch really opened the room.
  expect((await ayse.join(roomId)).error).toBeUndefined()
  await server.stop()
})

// The room is edited the way its host would do it, so the file is truly stored before it is taken
// away.
test('a cover and a name that break the rules are gone for everybody, and the file with them', async () => {
  const { server, ayse, roomId } = await startWithRoom('Çatı', 8)
  const emre = await signIn(server.address, 'emre')
  const { about } = await enterRoom(ayse, roomId)
  const reset = async (what: string) => (await emre.send('POST', `/mod/rooms/${roomId}/reset-${what}`)).error
  const shown = async () => (await emre.send('GET', `/admin/voice/rooms/${roomId}`)).data.room

  // Equal files share an address, so no other test may have this one.
  const background = { r: Math.random() * 255, g: Math.random() * 255, b: Math.random() * 255 }
  // A tiny PNG in one random colour, which gives the file content of its own.
  const picture = await sharp({ create: { width: 8, height: 8, channels: 3, background } })
    .png()
    .toBuffer()
  const form = new FormData()
  for (const [name, value] of Object.entries({ roomName: 'Kötü ad', roomTag: 'chat' })) form.append(name, value)
  form.append('coverImage', new Blob([new Uint8Array(picture)]), 'cover.png')
  await ayse.send('PUT', `/voice/rooms/${roomId}/edit`, form)
  const { coverImage } = await shown()
  // Shows that the file could be fetched before; without this the 404 below would prove nothing.
  expect((await fetch(coverImage)).status).toBe(200)

  // The calls run one after the other from left to right, so the second reset already finds the
  // cover gone.
  expect([await reset('cover'), await reset('cover'), await reset('name')]).toEqual([undefined, 'NO_COVER', undefined])
  expect((await fetch(coverImage)).status).toBe(404)
  const { roomName } = await shown()
  expect(roomName).not.toBe('Kötü ad')
  // The first update comes from the host's own edit and is skipped. The cover arrives under 'room'
  // and the name under 'updates', each exactly once.
  await expect
    .poll(() => about('room:updated').slice(1))
    .toEqual([{ room: { coverImage: null } }, { updates: { roomName } }])
  await server.stop()
})
