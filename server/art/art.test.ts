/*
 * Checks the pictures over HTTP, and that everything the covers, photos and shop refer to can be
 * drawn. Each test gets a server of its own, so a fault queued in one can't reach the next.
 */
import { io } from 'socket.io-client'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { sampleItems } from '../mall/sampleItems'
import { type RunningServer, startServer } from '../startServer'
import { tags } from './covers/covers'
import { codeOf, readEmoji } from './emoji'
import { places } from './photos/places'

let server: RunningServer

beforeEach(async () => {
  // Port 0 lets the system pick a free one, so the tests must take the address from the server.
  server = await startServer({ port: 0 })
})
afterEach(() => server.stop())

const statusOf = async (path: string) => (await fetch(server.address + path)).status

// The slashes in the ways out are written %2F because fetch would resolve a plain `../` itself and
// the server would never see it.
test.each<[string, string, number]>([
  ['a face', 'art/avatar/ayse.webp', 200],
  ['a face for a crowd', 'art/avatar/guest-17.webp', 200],
  ['a room cover', 'art/cover/music-3.webp', 200],
  ['two people in a photo', 'art/photo/cafe_ayse_can.webp', 200],
  ['a photo from nowhere', 'art/photo/moon_can.webp', 404],
  ['a small copy of a tall photo', 'art/small/tall-beach_guest-17.webp', 200],
  ['something said by somebody', 'art/clip/guest-17-3.wav', 200],
  ['something said by nobody', 'art/clip/3.wav', 404],
  ['an emoji', 'art/emoji/1f989.webp', 200],
  ['an emoji filed under its coloured form', 'art/emoji/2764.webp', 200],
  ['a way out of the folder', 'art/emoji/..%2Fassets%2F1f989.webp', 404],
  ['a way out of the frames', 'art/frames/..%2F..%2F..%2Fpackage.json', 404],
  ['a picture that is gone', 'art/deleted/kerem.webp', 404],
])('%s', async (_name, path, status) => expect(await statusOf(path)).toBe(status))

test('the shop has a picture of everything it sells', async () => {
  const paths = sampleItems().flatMap(({ imageUrl, animationUrl }) => [imageUrl, animationUrl].filter((url) => url))
  const missing = await Promise.all(
    paths.map(async (path = '') => ((await statusOf(path.slice(1))) === 200 ? [] : path)),
  )
  expect(missing.flat()).toEqual([])
})

test('every thing on a cover can be drawn, and stands on no other', async () => {
  const things = Object.values(tags).flatMap(({ covers }) => covers.flatMap(([, emojis]) => emojis.split(' ')))
  // indexOf gives the first place of a thing, so whatever is left here is a repeat.
  expect(things.filter((thing, i) => things.indexOf(thing) !== i)).toEqual([])
  const inPhotos = Object.values(places).flatMap((place) => [...place.things, ...place.near].map(({ emoji }) => emoji))
  // There is no expect: one emoji that can't be read rejects the whole and fails the test.
  await Promise.all([...things, ...inPhotos].map((thing) => readEmoji(codeOf(thing))))
})

test('the operator spoils one picture, and faults of calls spoil none', async () => {
  await server.control.press('Next picture fails')
  expect(await statusOf('art/avatar/can.webp')).toBe(500)
  await server.control.press('Answer in place of a call', { call: '*' })
  // The fault for '*' is still waiting at this point. The picture passes it by, and the settings
  // call below is the one that gets it.
  expect(await statusOf('art/avatar/can.webp')).toBe(200)
  expect(await statusOf('api/v1/app/settings')).toBe(500)
})

test('pictures come with the address by which the app reached the server, in answers and events', async () => {
  // As a phone would: by number, not by name.
  const address = server.address.replace('localhost', '127.0.0.1')
  const answer = await fetch(`${address}api/v1/auth/login`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ emailOrPhone: 'ayse@example.com', password: 'Yuvo1234', deviceId: 'phone' }),
  })
  const { tokens, user } = (await answer.json()).data
  expect(user.profilePicture).toBe(`${address}art/avatar/ayse.webp`)

  const socket = io(address, { auth: { token: tokens.accessToken }, transports: ['websocket'] })
  await new Promise<void>((resolve) => socket.on('connect', resolve))
  // Listens before the button is pressed, or the event could arrive with nobody waiting for it.
  const message = new Promise((resolve) => socket.on('chat_message_receive', resolve))
  await server.control.press('Send one message', { person: 'ayse' })
  expect(await message).toMatchObject({ senderProfilePicture: `${address}art/avatar/can.webp` })
  socket.disconnect()
})
