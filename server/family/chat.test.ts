/*
 * Tests the family chat from outside, through the HTTP routes and sockets of a server that is
 * started anew for each test with two people signed in. `listen` collects what a connection hears,
 * and `open` also joins the chat. What arrives by push is polled for, because it may come later
 * than the answer to the one who sent it.
 */
import type { FamilyChatMessage } from '@protocol/family'
import sharp from 'sharp'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
/**
 * Empty only until `beforeEach` fills it; the cast spares the tests a check for undefined.
 */
let [ayse, can] = [] as unknown as [Visitor, Visitor]

beforeEach(async () => {
  ;({ server, ayse, can } = await startForTwo())
})
afterEach(() => server.stop())

/** What somebody's app hears of the family. */
function listen(visitor: Visitor) {
  const socket = visitor.connect()
  const news: [event: string, data: FamilyChatMessage & { messageId?: string }][] = []
  // Keeps the family events in the order they arrive, so a test can compare the whole list and
  // notice an event too many.
  socket.onAny((event, data) => event.startsWith('family:') && news.push([event, data]))
  return { socket, news, texts: () => news.flatMap(([, { message }]) => message ?? []) }
}

async function open(visitor: Visitor) {
  const line = listen(visitor)
  // Waiting for the answer matters: a message sent before the connection has joined would not
  // reach it.
  await line.socket.emitWithAck('family:join_chat')
  return line
}

const history = async (who: Visitor, before = ''): Promise<FamilyChatMessage[]> =>
  (await who.send('GET', `/family/chat/history?limit=30&before=${before}`)).data.messages

test('a message stands once with everybody and in order; a deleted one stays deleted', async () => {
  const [one, other] = [await open(ayse), await open(can)]
  // The `tempId` comes from the text, so the second "bir" carries `t_bir` again and counts as a
  // repeat, not as a new message.
  const send = (message: string) => one.socket.emitWithAck('family:send_message', { message, tempId: `t_${message}` })
  // Sent again through a broken line.
  for (const message of ['bir', 'iki', 'bir', 'üç']) expect(await send(message)).toEqual({ ok: true })
  await expect.poll(other.texts).toEqual(['bir', 'iki', 'üç'])
  // Only the sender gets the `tempId` back, live as well as in the history.
  expect([one, other].map(({ news }) => news[0]?.[1].tempId)).toEqual(['t_bir', undefined])
  const [last, second] = await history(ayse)
  expect([last?.tempId, (await history(can))[0]?.tempId]).toEqual(['t_üç', undefined])
  // `before` leaves out the message of that very time, so the page begins with the one before it.
  expect((await history(can, last?.createdAt))[0]?._id).toBe(second?._id)

  await one.socket.emitWithAck('family:delete_message', { messageId: last?._id })
  await expect.poll(() => other.news.at(-1)).toMatchObject(['family:message_deleted', { messageId: last?._id }])
  // The same `tempId` as the deleted message: it is still known, so nothing is written and "iki"
  // remains the newest.
  await send('üç')
  expect((await history(can)).map(({ message }) => message).slice(0, 2)).toEqual(['iki', 'bir'])

  // Blanks are trimmed to nothing, and 501 characters are one more than allowed.
  const refused = ['   ', 'a'.repeat(501)].map((message) => one.socket.emitWithAck('family:send_message', { message }))
  expect((await Promise.all(refused)).map(({ error }) => error)).toEqual(['MESSAGE_EMPTY', 'MESSAGE_TOO_LONG'])
  for (const { socket } of [one, other]) socket.close()
})

test('people send photos that they have uploaded, and no others', async () => {
  const line = await open(can)
  const form = new FormData()
  const pixel = sharp({ create: { width: 1, height: 1, channels: 3, background: '#18d6e8' } })
  form.append('images', new Blob([new Uint8Array(await pixel.jpeg().toBuffer())]), 'photo.jpg')
  const { imageUrl } = (await can.send('POST', '/family/chat/image', form)).data
  const send = (visitor: Visitor) => {
    const socket = visitor.connect()
    const sent = socket.emitWithAck('family:send_message', { type: 'image', imageUrl, message: '', tempId: 't_1' })
    return sent.finally(() => socket.close())
  }
  // The picture was uploaded by `can`, so the same address is refused when `ayse` sends it.
  expect(await send(ayse)).toMatchObject({ ok: false, error: 'WRONG_PICTURE' })
  expect(await send(can)).toEqual({ ok: true })
  // The list must hold exactly one event, which also shows that the refused picture reached
  // nobody.
  await expect.poll(() => line.news).toMatchObject([['family:new_message', { type: 'image', imageUrl }]])
  line.socket.close()
})

test('who has left is told, and hears and says nothing more', async () => {
  const [one, other] = [await open(ayse), await open(can)]
  await ayse.send('POST', `/family/${idOf('Gece Kuşları')}/kick`, { userId: can.id })
  await expect.poll(() => other.news.at(-1)?.[0]).toBe('family:membership_ended')
  // Sent after the kick, while the other connection is still open. The empty `texts` below prove
  // that it no longer gets what the family writes.
  await one.socket.emitWithAck('family:send_message', { message: 'gitti' })
  expect(await other.socket.emitWithAck('family:send_message', { message: 'hey' })).toMatchObject({
    ok: false,
    error: 'NOT_MEMBER',
  })
  expect(await other.socket.emitWithAck('family:join_chat')).toMatchObject({ ok: false, error: 'NOT_MEMBER' })
  expect(other.texts()).toEqual([])
  // Without a family the history is an empty list, not an error.
  expect(await history(can)).toEqual([])
  for (const { socket } of [one, other]) socket.close()
})

test('messages are counted for those who are elsewhere, until they have seen them', async () => {
  const unseen = async () => (await can.send('GET', '/family/chat/unread')).data.count
  const { socket, news } = listen(can)
  await socket.emitWithAck('family:watch')
  const write = () => server.control.press('Messages in the family chat', { person: 'can', from: 'ayse', count: 1 })
  await write()
  // The press returns before its timer has written anything, so the count is polled.
  await expect.poll(unseen).toBe(1)
  // Somebody who only watches gets a notice without data: neither the text nor the sender.
  expect(news).toEqual([['family:message_notify', {}]])
  await can.send('POST', '/family/chat/read')
  expect(await unseen()).toBe(0)
  await socket.emitWithAck('family:join_chat')
  await write()
  // Once the chat is open the message itself arrives. The last event would be another notice if
  // readers were still treated as watchers.
  await expect.poll(() => news.at(-1)?.[0]).toBe('family:new_message')
  socket.close()
})
