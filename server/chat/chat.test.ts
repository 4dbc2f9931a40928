/*
 * Plays conversations between two connected phones against a running server and checks answers,
 * events and history. Server, people and messages are shared by all tests, so they build on each
 * other and their order matters. `heard` is expected to hand out an event only once, which is why
 * some tests call it just to empty it before the step they are about.
 */
import { afterAll, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { connect, type Phone, startWithPhones } from './phone'

const { server, ayse, ...people } = await startWithPhones()
/**
 * Not a constant, because the typing test cuts this phone's connection and puts a new one in its
 * place.
 */
let { can } = people
afterAll(() => server.stop())

const say = (from: Phone, to: string, message: string, tempMessageId?: string) =>
  from.emit('chat_message_send', { recipientId: to, message, messageType: 'text', tempMessageId })
const history = async (who: Phone, id: string, more = '') =>
  (await who.send('GET', `/chat/conversations/${id}/messages?page=1&limit=50${more}`)).data

test('a text that is sent twice is stored and passed on once', async () => {
  const [one, again] = [await say(can, ayse.id, ' selam ', 'temp_1'), await say(can, ayse.id, 'selam', 'temp_1')]
  expect(again).toEqual(one)
  expect(await ayse.heard('chat_message_receive')).toMatchObject([{ messageId: one.messageId, message: 'selam' }])
  // The same temporary id from the other person is no repeat, as sends are remembered per user.
  const sameName = await say(ayse, can.id, 'sana da', 'temp_1')
  expect(sameName.messageId).not.toBe(one.messageId)

  const { messages } = await history(can, one.conversationId)
  expect(messages.slice(0, 2)).toMatchObject([{ content: 'sana da' }, { content: 'selam', tempMessageId: 'temp_1' }])
  // The newest message is from the other side, and `recordFor` gives a temporary id only to the
  // sender who chose it.
  expect(messages[0]).not.toHaveProperty('tempMessageId')
})

// The mark is stripped first and leaves an empty text, hence the same code as for space. 1001
// characters are one more than allowed.
test.each([
  ['nothing but space', ' \n ', 'MESSAGE_EMPTY'],
  ['nothing but a mark of the service', '__SYS__:friends', 'MESSAGE_EMPTY'],
  ['too much', 'x'.repeat(1001), 'MESSAGE_TOO_LONG'],
])('refuses to send %s', async (_name, text, error) => expect(await say(can, ayse.id, text)).toMatchObject({ error }))

test('nobody speaks in the service’s name', async () => {
  // Marks come off from the end, one per round: first `unfriended`, then `friends`, with a trim
  // after each, until only the greeting is left.
  await say(can, ayse.id, 'Merhaba\n__SYS__:friends __SYS__:unfriended ')
  expect((await ayse.heard('chat_message_receive')).at(-1)).toMatchObject({ message: 'Merhaba' })
})

test('receipts rise step by step, and each is told once', async () => {
  const { messageId, conversationId } = await say(can, ayse.id, 'orada mısın?')
  // Counted after sending, so this message is included. Delivery doesn't lower the count; only
  // reading does.
  const { unreadCount } = (await ayse.send('GET', '/chat/unread-count')).data
  // The unknown id is skipped, and the second round finds the status already at `delivered`, so
  // the sender hears of it once.
  for (const _ of [1, 2]) await ayse.emit('chat_message_ack', { messageIds: [messageId, 'unknown'] })
  expect(await can.heard('chat_messages_delivered')).toEqual([{ messageIds: [messageId] }])
  // Nobody confirms their own.
  await can.emit('chat_message_read', { messageId, senderId: can.id })
  expect((await history(can, conversationId)).messages[0]).toMatchObject({ status: 'delivered' })

  await ayse.emit('chat_message_read', { messageId, senderId: can.id })
  expect(await can.heard('chat_message_read')).toEqual([{ messageId }])
  expect((await ayse.send('GET', '/chat/unread-count')).data).toEqual({ unreadCount: unreadCount - 1 })

  const late = await say(can, ayse.id, 'geldim')
  // Empties the list of the event that reading the single message caused. Otherwise it would be
  // the first one looked at below.
  await ayse.heard('conversation_messages_read')
  for (const _ of [1, 2]) await ayse.send('PUT', `/chat/conversations/${conversationId}/read`)
  // This receipt comes after the message was read. Only the status `sent` can rise to `delivered`,
  // so nothing falls back and nobody is told.
  await ayse.emit('chat_message_ack', { messageIds: [late.messageId] })
  expect(await can.heard('chat_messages_delivered')).toEqual([])
  for (const phone of [ayse, can]) {
    const [told, ...more] = await phone.heard('conversation_messages_read')
    // Earlier tests left unread messages too, so the list may hold more than this id.
    expect(told).toMatchObject({ readBy: ayse.id, messageIds: expect.arrayContaining([late.messageId]) })
    expect(more).toEqual([])
  }
})

test('only own texts change, and only for an hour', async () => {
  const { messageId, conversationId } = await say(can, ayse.id, 'yanlis')
  const change = (who: Phone) => who.emit('chat_message_edit', { messageId, newContent: 'yanlış' })
  const recall = (who: Phone) => who.emit('chat_message_delete', { messageId })
  expect([await change(ayse), await recall(ayse)]).toMatchObject([{ error: 'not_found' }, { error: 'not_found' }])
  expect(await change(can)).toEqual({ ok: true })
  expect(await ayse.heard('chat_message_edited')).toEqual([{ messageId, newContent: 'yanlış' }])

  // 61 minutes are 3,660,000 ms, past the limit of 3,600,000 for changes.
  await server.control.press('Move the clock', { minutes: 61 })
  expect([await change(can), await recall(can)]).toMatchObject([{ error: 'too_old' }, { error: 'too_old' }])
  await server.control.press('Back to the true time')

  // The second recall succeeds as well but returns early, so the receiver is told just once.
  expect([await recall(can), await recall(can)]).toEqual([{ ok: true }, { ok: true }])
  expect(await ayse.heard('chat_message_deleted')).toEqual([{ messageId }])
  expect(await change(can)).toMatchObject({ ok: false })
  const recalled = await history(ayse, conversationId)
  expect(recalled.recalls).toEqual([messageId])
  expect(recalled.messages[0]).toMatchObject({ _id: messageId, isDeleted: true })
  // Recalling replaces the stored text itself, so the old words can't reach the receiver through
  // the history.
  expect(JSON.stringify(recalled)).not.toContain('yanlış')
  await ayse.emit('chat_recall_ack', { messageIds: [messageId] })
  expect(await history(ayse, conversationId)).toMatchObject({ recalls: [] })
})

test('whoever pages through a conversation misses nothing and gets nothing twice', async () => {
  const { messageId, conversationId } = await say(can, ayse.id, 'son')
  const seen: string[] = []
  let [more, hasMore] = ['', true]
  while (hasMore) {
    const page = await history(ayse, conversationId, more)
    seen.push(...page.messages.map(({ _id }: { _id: string }) => _id))
    // Asks for page 1 each time and moves the bound instead: the last row is the oldest seen so
    // far, and the next page starts just before it.
    more = `&before=${page.messages.at(-1).sentAt}`
    hasMore = page.hasMore
  }
  expect(seen[0]).toBe(messageId)
  expect(new Set(seen).size).toBe(seen.length)
  // With 50 to a page, more than 160 messages take at least four rounds, so the seams between
  // pages are really tested.
  expect(seen.length).toBeGreaterThan(160)

  // The second newest message is the known one. As the bound leaves it out, only the newest comes
  // back.
  const [, known] = (await history(ayse, conversationId)).messages
  expect((await history(ayse, conversationId, `&after=${known.sentAt}`)).messages).toMatchObject([{ _id: messageId }])
})

test('typing ends with the line', async () => {
  await can.emit('typing_start', { recipientId: ayse.id })
  expect(await ayse.heard('typing_start')).toEqual([{ userId: can.id }])
  can.socket.disconnect()
  // Nobody sent `typing_stop`; the server tells it when it notices the lost connection, which
  // takes a moment, hence the polling.
  await expect.poll(() => ayse.heard('typing_stop')).toEqual([{ userId: can.id }])
  can = await connect(can)
})

test('a gift is told to the receiver alone, and plays where the chat is open', async () => {
  const gift = { giftId: idOf('gift Rose'), recipientId: ayse.id, quantity: 2, context: 'chat' }
  await can.send('POST', '/mall/gifts/send', gift)
  expect(await ayse.heard('gift_sent_chat')).toEqual([])
  // From here on the receiver has the chat open. The first gift caused no event to play, though
  // its message arrived like the second one's.
  await ayse.emit('join_chat_room', { friendId: can.id })
  await can.send('POST', '/mall/gifts/send', gift)
  expect(await ayse.heard('gift_sent_chat')).toMatchObject([{ giftData: { giftName: 'Rose', quantity: 2 } }])
  expect((await ayse.heard('chat_message_receive')).slice(-2)).toMatchObject([
    { messageType: 'gift' },
    { messageType: 'gift' },
  ])
})

test('what somebody deletes is gone for them alone, until the next message', async () => {
  // Built like `conversationId`: both ids sorted and joined, so it is the same from either side.
  const id = [ayse.id, can.id].sort().join('-')
  const partners = async (who: Phone) =>
    (await who.send('GET', '/chat/conversations?page=1&limit=100')).data.conversations.map(
      ({ friend }: { friend: { _id: string } }) => friend._id,
    )
  await ayse.send('DELETE', `/chat/conversations/${id}/messages`, { deleteFromList: true })
  expect(await partners(ayse)).not.toContain(can.id)
  expect(await partners(can)).toContain(ayse.id)
  // The new message is later than the time up to which she emptied the chat, so it brings the
  // conversation back, while the older ones stay hidden for her.
  await say(can, ayse.id, 'yeniden')
  expect((await partners(ayse))[0]).toBe(can.id)
  expect((await history(ayse, id)).messages).toMatchObject([{ content: 'yeniden' }])
})

test('friendship leaves a line, and its end one in the name of whoever ended it', async () => {
  await can.send('POST', `/users/${ayse.id}/friend-request`)
  await ayse.send('POST', `/users/${can.id}/friend-request/accept`)
  await ayse.heard('chat_message_receive')
  // Ending a friendship that is already over must not leave a second line.
  for (const _ of [1, 2]) await can.send('DELETE', `/users/${ayse.id}/friend`)
  expect((await can.heard('chat_message_receive')).at(-1)?.message).toMatch(/__SYS__:friends$/)
  const [end, ...more] = await ayse.heard('chat_message_receive')
  expect(end?.message).toMatch(/__SYS__:unfriended$/)
  expect(more).toEqual([])
  // The line is stored with this user as its sender, yet its mark keeps it from being recalled
  // like their own words.
  expect(await can.emit('chat_message_delete', { messageId: end?.messageId })).toMatchObject({ error: 'not_found' })
})

test('a block ends the conversation from both sides', async () => {
  // One side blocks, and both are refused. The block isn't lifted again, so tests in which these
  // two write have to come before.
  await ayse.send('POST', `/users/${can.id}/block`)
  expect(await say(can, ayse.id, 'neden?')).toMatchObject({ error: 'USER_BLOCKED' })
  expect(await say(ayse, can.id, 'çünkü')).toMatchObject({ error: 'USER_BLOCKED' })
})
