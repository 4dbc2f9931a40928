/*
 * Seats a host and a guest in a fresh room before each test and lets them play songs over their
 * sockets. What counts is what the listeners are told: heard() boils the music news down to
 * strings such as 'play Rain'. Both sit first, since a role without a seat lets nobody play.
 */
import { beforeEach, expect, test } from 'vitest'
import type { RunningServer } from '../../startServer'
import { enterRoom, type Guest, startWithRoom, type Visitor } from '../visitor'

let server: RunningServer
let [ayse, can] = [] as unknown as [Visitor, Visitor]
let [host, guest] = [] as unknown as [Guest, Guest]
let roomId = ''

beforeEach(async () => {
  ;({ server, ayse, can, roomId } = await startWithRoom('Plak', 8))
  host = await enterRoom(ayse, roomId)
  guest = await enterRoom(can, roomId)
  await sit(ayse, 1)
  await sit(can, 2)
  // Vitest runs the returned function after each test.
  return () => server.stop()
})

const sit = (visitor: Visitor, seatNumber: number) =>
  visitor.send('POST', `/voice/rooms/${roomId}/seats/take`, { seatNumber })
const start = (player: Guest, title: string) => player.send('music:start_stream', { title })
const heard = (listener = guest) =>
  listener.about('voice:music_updated').map(({ action, title }) => [action, title].filter(Boolean).join(' '))

test('hosts and admins play, and the room reads the song that is left', async () => {
  expect(await start(guest, 'Ferry')).toMatchObject({ code: 'ERROR_PERMISSION' })
  await ayse.send('POST', `/voice/rooms/${roomId}/admins`, { targetUserId: can.id })
  await start(host, 'Rain')
  await start(guest, 'Ferry')
  await guest.send('music:pause', { title: 'Ferry' })
  await guest.send('music:resume', { title: 'Ferry' })
  await host.send('music:stop')
  // The first 'stop' greets whoever enters a silent room. Pausing Ferry leaves Rain as the last
  // song that plays, resuming puts Ferry at the end again, and stopping Rain tells Ferry once
  // more.
  const all = ['stop', 'play Rain', 'play Ferry', 'play Rain', 'play Ferry', 'play Ferry']
  await expect.poll(() => heard()).toEqual(all)
  expect(heard(await enterRoom(can, roomId))).toEqual(['play Ferry'])
})

test.each<[string, () => unknown]>([
  ['gets up', () => ayse.send('POST', `/voice/rooms/${roomId}/seats/leave`)],
  ['leaves', () => ayse.leave(roomId)],
  ['closes the tab', () => host.socket.disconnect()],
  ['loads the page anew', () => host.socket.disconnect().connect()],
])('music ends when its player %s', async (_name, go) => {
  await start(host, 'Rain')
  // The server changes nothing on this event, so the list below stays at two entries.
  await host.send('voice:host_reconnecting')
  expect(heard()).toEqual(['stop', 'play Rain'])
  await go()
  await expect.poll(() => heard()).toEqual(['stop', 'play Rain', 'stop'])
})

test('a role that is taken away ends the music too', async () => {
  await ayse.send('POST', `/voice/rooms/${roomId}/admins`, { targetUserId: can.id })
  await start(guest, 'Ferry')
  // Nobody gets up here: the lost role alone has to end the song.
  await ayse.send('DELETE', `/voice/rooms/${roomId}/admins/${can.id}`)
  await expect.poll(() => heard(host).at(-1)).toBe('stop')
})
