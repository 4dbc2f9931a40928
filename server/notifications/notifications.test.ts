/*
 * Tries notifications from outside, against a running server with Ayşe and Can signed in and
 * connected. Deeds go in by request, socket event or operator button; what comes out is read from
 * the inbox, the count and the events that their phones heard. Each test starts its own server, so
 * none depends on what another left behind.
 */
import type { AppNotification } from '@protocol/notifications'
import { beforeEach, expect, test } from 'vitest'
import { connect, type Phone } from '../chat/phone'
import { idOf } from '../people/samplePeople'
import { signIn, startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'
import { sampleTypes } from './sampleNews'

let server: RunningServer
/**
 * Empty until beforeEach has run; the cast spares the tests a check for undefined.
 */
let [ayse, can] = [] as unknown as [Phone, Phone]

beforeEach(async () => {
  const people = await startForTwo()
  server = people.server
  ayse = await connect(people.ayse)
  can = await connect(people.can)
  // Vitest runs a function returned from beforeEach after the test. Phones hang up before the
  // server stops.
  return async () => {
    for (const { socket } of [ayse, can]) socket.disconnect()
    await server.stop()
  }
})

const inbox = async (person: Visitor, query = 'page=1&limit=100'): Promise<AppNotification[]> =>
  (await person.send('GET', `/notifications?${query}`)).data.notifications
const unread = async (person: Visitor) => (await person.send('GET', '/notifications/count')).data.unreadCount
/**
 * Asking also empties what was heard: a second call gives just the events since the first, which
 * the tests below rely on.
 */
const news = async (person: Phone) =>
  (await person.heard('notification_new')).map(({ type, sender }) => [type, sender?._id])

test('Ayşe’s inbox holds every type, and something of Can’s on each page', async () => {
  const all = await inbox(ayse)
  const waiting = all.filter(({ isRead }) => !isRead)
  // Holds as long as the whole inbox fits into the 100 rows that inbox asks for.
  expect(await unread(ayse)).toBe(waiting.length)
  expect(new Set(all.map(({ type }) => type))).toEqual(new Set(sampleTypes))
  // Finds words with gaps left in them: a placeholder still in braces or a value that was
  // undefined.
  expect(all.every(({ title, message }) => title && message && !/{{|undefined/.test(title + message))).toBe(true)
  for (const page of [1, 2, 3]) {
    const rows = await inbox(ayse, `page=${page}&limit=20`)
    expect(rows.filter(({ sender }) => sender?._id === can.id)).toHaveLength(2)
  }
  // The filter has to work before the pages are cut: page 2 is the 21st to 40th unread one, not
  // the unread ones among rows 21 to 40.
  expect(await inbox(ayse, 'page=2&limit=20&isRead=false')).toEqual(waiting.slice(20, 40))
})

test('people hear what others do to them, and nothing of their own', async () => {
  const room = idOf('Gece Sohbeti')
  for (const person of [ayse, can]) await person.join(room)
  const rose = { giftId: idOf('gift Rose'), quantity: 1, context: 'room', roomId: room }
  const [post] = (await can.send('GET', `/posts/user/${ayse.id}?page=1&limit=1`)).data.posts

  await can.send('POST', `/users/${ayse.id}/follow`)
  await can.send('POST', `/users/${ayse.id}/friend-request`)
  await ayse.send('POST', `/users/${can.id}/friend-request/accept`)
  await can.emit('chat_message_send', { recipientId: ayse.id, message: 'Selam', tempMessageId: 'one' })
  // Can is among the receivers himself, and below Ayşe likes a post of her own. Neither may show
  // up as news to the one who did it.
  await can.send('POST', '/mall/gifts/send', { ...rose, recipientId: [ayse.id, can.id] })
  for (const person of [ayse, can]) await person.send('POST', `/posts/${post._id}/like`)
  await server.control.press('Give or take', { person: 'ayse', coins: 5, from: 'can' })

  // Compares the whole list in order, so one notification too many fails as well.
  expect(await news(ayse)).toEqual(
    ['follow', 'friend_request', 'chat_message', 'gift_received', 'like_post', 'coins_received'].map((type) => [
      type,
      can.id,
    ]),
  )
  expect(await news(can)).toEqual([['friend_accepted', ayse.id]])
  // The coins came last and stand first, so the like is second.
  expect((await inbox(ayse))[1]).toMatchObject({ type: 'like_post', relatedPost: post._id, relatedUser: ayse.id })

  // An open chat is news enough, and from blocked people nobody wants any.
  await ayse.emit('join_chat_room', { friendId: can.id })
  await can.emit('chat_message_send', { recipientId: ayse.id, message: 'Orada mısın?', tempMessageId: 'two' })
  await ayse.send('POST', `/users/${can.id}/block`)
  // The button goes through notify like real news, so it must be silent for a blocked sender, too.
  await server.control.press('Notify', { person: 'ayse', from: 'can' })
  expect(await news(ayse)).toEqual([])
})

test('a gift of somebody invisible doesn’t tell whose it is', async () => {
  await server.control.press('Give a gift', { person: 'leyla', to: 'ayse' })
  const [{ sender, message } = {}] = await inbox(ayse)
  // toEqual allows no further fields, so an _id that slipped through would fail here.
  expect(sender).toEqual({ username: 'Hidden User 48213' })
  expect(message).toMatch(/^Hidden User 48213 gave you/)
})

test('all devices of a person count with each other', async () => {
  // A second connection of the same person: it does nothing itself and only listens to what the
  // phone causes.
  const tablet = await connect(ayse)
  const before = await inbox(ayse)
  const [one, two, ...rest] = before.filter(({ isRead }) => !isRead)
  const counts = async () => (await tablet.heard('notification_count_update')).map(({ unreadCount }) => unreadCount)

  await ayse.emit('notification_read', { notificationId: one?._id })
  await ayse.send('PUT', `/notifications/read/${one?._id}`)
  for (const _twice of [1, 2]) expect((await ayse.send('DELETE', `/notifications/${two?._id}`)).status).toBe(200)
  // Reading one leaves two and the rest; doing it again changes nothing but still tells the count.
  // The same goes for deleting two. With five unread, rest is three and the counts are 4, 4, 3, 3.
  expect(await counts()).toEqual([1, 1, 0, 0].map((more) => rest.length + more))

  await ayse.emit('notification_clear_all', {})
  expect(await tablet.heard('notification_clear_all')).toEqual([{ success: true }])
  expect(await counts()).toEqual([0])
  // Clearing marks as read and deletes nothing; only the one deleted above is gone.
  expect(await inbox(ayse)).toHaveLength(before.length - 1)
  tablet.socket.disconnect()
})

test('people are found by name or number, unless they are blocked or don’t want it', async () => {
  const search = async (who: Visitor, text: string) =>
    (await who.send('GET', `/users/search?query=${encodeURIComponent(text)}&page=1&limit=10`)).data.users.map(
      ({ fullName }: { fullName: string }) => fullName,
    )
  // Typed without the Turkish letter and with only the start of the surname, it must still find
  // her.
  expect(await search(can, 'ayse y')).toEqual(['Ayşe Yılmaz'])
  expect(await search(can, '1000001')).toEqual(['Ayşe Yılmaz'])
  expect(await search(can, 'LEYLA D')).toEqual(['Leyla Doğan'])
  expect(await search(can, 'Arda Polat')).toEqual([])
  // Blank text must find nobody, not everybody.
  expect(await search(can, ' ')).toEqual([])
  await ayse.send('POST', `/users/${can.id}/block`)
  expect(await search(can, 'ayse y')).toEqual([])
  const elif = await signIn(server.address, 'elif')
  // The block hides Ayşe from Can alone; a third person still finds her.
  expect(await search(elif, 'ayse y')).toEqual(['Ayşe Yılmaz'])
})
