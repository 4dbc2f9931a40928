/*
 * Runs the room service as its apps use it: visitors send HTTP requests, hold sockets and compare
 * answers with the `room:list_update` news they receive. Each test has its own server, so rooms
 * and clock changes don't carry over. Operator controls are pressed by their labels to move the
 * clock, raise a VIP level, delay joins or approve covers, so renaming a control breaks the tests
 * that press it. Several expected numbers come straight from the sample rooms and change with
 * them.
 */
import type { RoomListUpdate, RoomRecord } from '@protocol/rooms'
import sharp from 'sharp'
import type { Socket } from 'socket.io-client'
import { beforeEach, expect, test } from 'vitest'
import { type RunningServer, startServer } from '../startServer'
import { signIn as signInAt, type Visitor } from './visitor'

let server: RunningServer

beforeEach(async () => {
  // Port 0 lets the system choose a free port, which is why addresses are read from
  // `server.address`.
  server = await startServer({ port: 0 })
  // Vitest runs a function returned from `beforeEach` after the test, so the server stops even
  // when an expectation fails.
  return () => server.stop()
})

const signIn = (name: string) => signInAt(server.address, name)

/** Connected, with the home tab in front. */
async function watch(visitor: Visitor): Promise<{ socket: Socket; news: RoomListUpdate[] }> {
  const socket = visitor.connect()
  const news: RoomListUpdate[] = []
  // Listening starts before the server is asked to send, and the acknowledgement is awaited, so no
  // update falls between the two.
  socket.on('room:list_update', (update) => news.push(update))
  await socket.emitWithAck('home:watch')
  return { socket, news }
}

const cafe = { roomName: ' Ayşe’s Café ', roomTag: 'music', isPublic: true, maxSeats: 12 }

test('everybody has one room, also when two requests come at once; its host closes and opens it', async () => {
  const [ayse, can] = [await signIn('ayse'), await signIn('can')]
  const { socket, news } = await watch(can)

  // Sent together, so it isn't settled which of the two wins. Sorting the errors makes the check
  // independent of that, as `sort` puts undefined last.
  const answers = await Promise.all([ayse.send('POST', '/voice/rooms', cafe), ayse.send('POST', '/voice/rooms', cafe)])
  expect(answers.map(({ error }) => error).sort()).toEqual(['ROOM_EXISTS', undefined])
  const { room } = (await ayse.send('GET', '/voice/rooms/me/active')).data
  expect(room).toMatchObject({ roomName: 'Ayşe’s Café', isActive: true, isPublic: true, location: 'Turkey' })

  const open = (isActive: boolean) => ({ isActive })
  expect(await can.send('PUT', `/voice/rooms/${room._id}`, open(false))).toMatchObject({ status: 403 })
  await ayse.send('PUT', `/voice/rooms/${room._id}`, open(false))
  expect(await can.join(room._id)).toMatchObject({ status: 400, error: 'ROOM_CLOSED' })
  await ayse.send('PUT', `/voice/rooms/${room._id}`, open(true))
  // Polled, because socket news may arrive after the HTTP answers. Exactly three entries also show
  // that the refused second room, the refused PUT and the refused join told the lists nothing.
  await expect.poll(() => news.map(({ type }) => type)).toEqual(['created', 'closed', 'created'])
  socket.disconnect()
})

test('a private room asks everybody but its host and those inside, and never tells its password', async () => {
  const [ayse, can] = [await signIn('ayse'), await signIn('can')]
  // The spaces around the password are deliberate: joining with 'geheim' below works only if they
  // are trimmed.
  const created = await ayse.send('POST', '/voice/rooms', { ...cafe, isPublic: false, password: ' geheim ' })
  const { _id } = created.data.room
  expect(await ayse.join(_id)).toMatchObject({ status: 200 })
  expect(await can.join(_id)).toMatchObject({ status: 400, error: 'PASSWORD_REQUIRED' })
  expect(await can.join(_id, 'wrong')).toMatchObject({ status: 400, error: 'INVALID_PASSWORD' })
  expect(await can.join(_id, 'geheim')).toMatchObject({ status: 200 })
  // No password this time: whoever is inside already isn't asked again.
  expect(await can.join(_id)).toMatchObject({ status: 200 })

  const answers = [created, await can.join(_id), await can.send('GET', '/voice/rooms/hot?page=1&limit=50')]
  expect(JSON.stringify(answers)).toContain('"hasPassword":true')
  // '1234' is the password of a sample room in Germany, so the check covers rooms in the list as
  // well as the one created here.
  expect(JSON.stringify(answers)).not.toMatch(/geheim|1234|phoneNumber/)
})

test('counts are the people inside: late and repeated joins, repeated leaves, a lost connection', async () => {
  const [ayse, can] = [await signIn('ayse'), await signIn('can')]
  const { _id } = (await ayse.send('POST', '/voice/rooms', cafe)).data.room
  const home = await watch(ayse)
  const line = await watch(can)
  // Takes the counts out of all updates without looking at the room, so a change in another room
  // that reached this socket would show up here too.
  const counts = () => home.news.flatMap((update) => (update.type === 'count_updated' ? update.count : []))

  await ayse.join(_id)
  await Promise.all([can.join(_id), can.join(_id)])
  await can.leave(_id)
  await can.leave(_id)
  // 1 is ayse, 2 is can in spite of two joins at once, and 1 again after the first leave. The
  // second leave adds no further 1.
  await expect.poll(() => counts()).toEqual([1, 2, 1])

  // Carried out after they have left again: the place stands until the app ends it too.
  await server.control.press('Late joins', { room: 'Ayşe’s Café', seconds: 1 })
  // Not awaited yet, so that the leave is sent while this join is still held back.
  const late = can.join(_id)
  await can.leave(_id)
  expect((await late).data.room.stats.currentListeners).toBe(2)

  line.socket.disconnect()
  const people = async () => (await (await fetch(`${server.address}operator/state`)).json()).people
  // The clock is moved only once the server has noticed the lost connection; otherwise the time
  // that passes might not count towards the absence.
  await expect.poll(people).toContainEqual(expect.objectContaining({ name: 'can', isConnected: false }))
  // 0.4 minutes are 24 seconds, after which the place is still held. The 0.2 added below make
  // about 36 seconds in all, and by then it is gone.
  await server.control.press('Move the clock', { minutes: 0.4 })
  const count = async () => (await ayse.send('GET', `/voice/rooms/${_id}`)).data.room.stats.currentListeners
  expect(await count()).toBe(2)
  await server.control.press('Move the clock', { minutes: 0.2 })
  await expect.poll(() => count()).toBe(1)
  home.socket.disconnect()
})

test('pages show each room once while people move; new rooms stand below the pinned ones', async () => {
  const ayse = await signIn('ayse')
  const page = async (number: number, rest = ''): Promise<RoomRecord[]> =>
    (await ayse.send('GET', `/voice/rooms/hot?page=${number}&limit=20${rest}`)).data.rooms
  const first = await page(1)
  expect(first.map(({ pinnedTop, isOfficial }) => [pinnedTop, isOfficial]).slice(0, 3)).toEqual([
    [true, false],
    [true, false],
    [false, true],
  ])
  // Moves a count between fetching the pages, which must not shift rooms from one page to another.
  await ayse.join((await page(3))[0]?._id ?? '')
  const all = [...first, ...(await page(2)), ...(await page(3))]
  // The 46 are 45 sample rooms from the country lists and the open one added for zeynep. Pages of
  // 20, 20 and 6 reach 46 different ids only if no room appears twice.
  expect(new Set(all.map(({ _id }) => _id)).size).toBe(46)
  expect(await page(1, '&country=Germany')).toHaveLength(9)
  expect((await ayse.send('GET', '/voice/rooms/friends?page=1&limit=20')).data.rooms).toHaveLength(3)

  const { room } = (await ayse.send('POST', '/voice/rooms', cafe)).data
  const place = async () => (await page(1)).findIndex(({ _id }) => _id === room._id)
  // Index 2 comes right after the two pinned rooms at 0 and 1, so the new room stands above the
  // official one.
  expect(await place()).toBe(2)
  // Also when the others are ranked anew.
  await server.control.press('Move the clock', { minutes: 2 })
  expect(await place()).toBe(2)
})

test('a GIF becomes a moving cover of the chosen part, from VIP 5; it may have to wait for the staff', async () => {
  const ayse = await signIn('ayse')
  // The left half is black, SVG's default fill, and the right half has the given colour. The crop
  // below keeps just the right half, so black in the result would mean a wrong crop.
  const frame = (right: string) =>
    Buffer.from(`<svg width="40" height="20"><rect width="20" height="20"/>
      <rect x="20" width="20" height="20" fill="${right}"/></svg>`)
  const gif = await sharp([frame('#f00'), frame('#0f0')], { join: { animated: true } })
    .gif()
    .toBuffer()
  const form = (content: BlobPart) => {
    const fields = { ...cafe, cropX: 0.5, cropY: 0, cropW: 0.5, cropH: 1 }
    const made = new FormData()
    for (const [name, value] of Object.entries(fields)) made.append(name, String(value))
    // The name says JPEG whatever the content is, so the different answers below depend on the
    // bytes and not on the extension.
    made.append('coverImage', new Blob([content]), 'cover.jpg')
    return made
  }
  const create = (content: BlobPart) => ayse.send('POST', '/voice/rooms', form(content))

  // Neither refused attempt may leave a room behind: with one room for each person, the third
  // would then fail with ROOM_EXISTS.
  expect(await create('<svg/>')).toMatchObject({ error: 'WRONG_FILE_TYPE' })
  expect(await create(gif)).toMatchObject({ error: 'VIP_REQUIRED' })
  await server.control.press('Set VIP level', { person: 'ayse', level: 5 })
  await server.control.press('New covers wait for approval', { wait: true })
  const { room, coverPendingApproval } = (await create(gif)).data
  expect([room.coverImage, coverPendingApproval]).toEqual([undefined, true])

  await server.control.press('Approve all covers')
  const { coverImage } = (await ayse.send('GET', `/voice/rooms/${room._id}`)).data.room
  const cover = Buffer.from(await (await fetch(coverImage)).arrayBuffer())
  expect(await sharp(cover).metadata()).toMatchObject({ format: 'webp', width: 512, height: 512, pages: 2 })
  // Page 1 is the second frame, the green one. It shows at once that the animation survived and
  // that the right half was cut out.
  const { dominant } = await sharp(cover, { page: 1 }).stats()
  expect(dominant.g).toBeGreaterThan(200)
  expect(dominant.r).toBeLessThan(50)
})
