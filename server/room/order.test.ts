/*
 * Plays one long scene on a real server, with ayse as host and can as guest, through HTTP calls
 * and socket events. The steps build on each other: can is first a plain guest, then an admin,
 * then sent out, blocked, let in again and finally there when the room closes. Moving a step
 * changes the counts and lists that later ones expect. Pushed events arrive in their own time, so
 * they are polled for, while answers are checked directly.
 */
import type { ServerEventName } from '@protocol/events'
import { expect, test } from 'vitest'
import { startServer } from '../startServer'
import { enterRoom, signIn } from './visitor'

test('what a host and an admin do to keep order, and what they may not', async () => {
  // Port 0 lets the system pick a free one, so that test files can run side by side.
  const server = await startServer({ port: 0 })
  try {
    const [ayse, can] = [await signIn(server.address, 'ayse'), await signIn(server.address, 'can')]
    // Twelve seats, so that seat 11 exists first and is lost when the room shrinks to 8.
    const cafe = { roomName: 'Café', roomTag: 'music', isPublic: true, maxSeats: 12 }
    const roomId: string = (await ayse.send('POST', '/voice/rooms', cafe)).data.room._id
    const host = await enterRoom(ayse, roomId)
    const guest = await enterRoom(can, roomId)
    const put = (settings: object) => ayse.send('PUT', `/voice/rooms/${roomId}/settings`, settings)
    // The expected list has to match in length too, so it names all events of that kind heard so
    // far, not just the newest.
    const hears = <Name extends ServerEventName>({ about }: typeof host, event: Name, expected: object[]) =>
      expect.poll(() => about(event)).toMatchObject(expected)
    const [aboutCan, aboutAyse] = [{ targetUserId: can.id }, { targetUserId: ayse.id }]

    // A guest moves nobody and nothing.
    const refusals = [
      await guest.send('voice:kick_from_room', aboutAyse),
      await guest.send('voice:kick_from_seat', aboutAyse),
      await guest.send('voice:toggle_seat_lock', { seatNumber: 4, isLocked: true }),
      await guest.send('voice:change_mic_mode', { maxSeats: 2 }),
      await guest.send('voice:invite_to_seat', { ...aboutAyse, seatNumber: 4 }),
    ]
    // Compared as a list, so that a failure shows which of the five commands got through.
    expect(refusals.map(({ ok }) => ok)).toEqual(refusals.map(() => false))

    // An invitation keeps the seat until it is declined.
    expect(await host.send('voice:invite_to_seat', { ...aboutCan, seatNumber: 4 })).toEqual({ ok: true })
    await hears(guest, 'voice:seat_invitation', [{ seatNumber: 4, expiresAt: expect.any(String) }])
    await guest.send('voice:decline_seat_invitation', { seatNumber: 4 })
    await hears(guest, 'voice:seat_pending_cleared', [{ seatNumber: 4 }])

    // A smaller room takes the seat away, a removal too. Neither is lost on the one it is about.
    await can.send('POST', `/voice/rooms/${roomId}/seats/take`, { seatNumber: 11 })
    await host.send('voice:change_mic_mode', { maxSeats: 8 })
    await hears(guest, 'voice:mic_mode_changed', [{ maxSeats: 8, kickedUserIds: [can.id] }])
    await can.send('POST', `/voice/rooms/${roomId}/seats/take`, { seatNumber: 5 })
    await host.send('voice:kick_from_seat', aboutCan)
    await hears(guest, 'voice:kicked_from_seat', [{ userId: can.id }])

    // Admins keep order, but not with the host.
    await ayse.send('POST', `/voice/rooms/${roomId}/admins`, aboutCan)
    // The same command was refused above; being an admin makes the difference.
    expect(await guest.send('voice:toggle_seat_lock', { seatNumber: 4, isLocked: true })).toEqual({ ok: true })
    expect(await guest.send('voice:kick_from_room', aboutAyse)).toMatchObject({ ok: false })
    expect(await can.send('PUT', `/voice/rooms/${roomId}/settings`, { isPublic: true })).toMatchObject({ status: 403 })

    // Only a locked room can hide, and nobody is told its password.
    expect(await put({ isHidden: true })).toMatchObject({ error: 'ROOM_NOT_LOCKED' })
    // Two requests, because hiding looks at the password the room already has.
    await put({ password: 'geheim' })
    await put({ isHidden: true })
    const hidden = { settings: { isHidden: true }, room: { isPublic: false } }
    await expect.poll(() => guest.about('room:updated').at(-1)).toMatchObject(hidden)
    // Checked once the last update has arrived; earlier, the password could be missing just
    // because the news was still on its way.
    expect(JSON.stringify(guest.news)).not.toContain('geheim')
    // Opening drops password and hiding together. The null changes nothing, since only text sets a
    // password.
    await put({ isPublic: true, password: null })

    // Whoever is sent out still hears of it, and stays outside for a minute.
    expect(await host.send('voice:kick_from_room', aboutCan)).toEqual({ ok: true })
    // They hear it because the room is told before they leave it.
    await hears(guest, 'voice:kicked_from_room', [{ userId: can.id }])
    await hears(host, 'room:user_left', [{ userId: can.id, memberCount: 1 }])
    expect(await guest.send('voice:join_room')).toMatchObject({ ok: false })
    expect(await can.join(roomId)).toMatchObject({ status: 403, error: 'REJOINING_NOT_ALLOWED' })
    // 1.1 minutes are 66 seconds, just past the 60 that somebody sent out has to wait.
    await server.control.press('Move the clock', { minutes: 1.1 })
    expect(await can.join(roomId)).toMatchObject({ status: 200 })

    // A block counts at once, until it is lifted.
    await guest.send('voice:join_room')
    await ayse.send('POST', `/users/${can.id}/block`)
    await hears(guest, 'voice:banned_from_room', [{ userId: can.id }])
    // The first entry is still that of the removal above, the second comes from the block.
    await hears(host, 'room:user_left', [{ userId: can.id }, { userId: can.id, memberCount: 1 }])
    // The removal starts the minute outside as well, but the block is looked at first and names
    // the reason.
    expect(await can.join(roomId)).toMatchObject({ status: 403, error: 'USER_BANNED' })
    await host.send('voice:get_banned_users')
    await hears(host, 'voice:banned_users', [{ bannedUsers: [{ kickedUser: { _id: can.id } }] }])
    await host.send('voice:unban_user', aboutCan)
    // No clock is moved here: lifting the block also clears the minute outside.
    expect(await can.join(roomId)).toMatchObject({ status: 200 })
    await guest.send('voice:join_room')

    await ayse.send('PUT', `/voice/rooms/${roomId}`, { isActive: false })
    for (const visitor of [host, guest]) await hears(visitor, 'room:closed', [{ roomId }])
  } finally {
    // Runs after a failed expectation too, so no server is left behind.
    await server.stop()
  }
})
