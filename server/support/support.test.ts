/*
 * Runs the support chat over real requests and sockets, with Ayşe and Can asking and Elif and Emre
 * answering. Requests return their outcome at once, but pushed news arrives later, so expectations
 * on news are polled while those on answers are not. Each test starts a server of its own and
 * builds on the seeded chats, which is where numbers such as a queue place of 4 come from. Within
 * a test the steps depend on each other, and moving one changes what later ones find.
 */
import type { SupportMessage, SupportSession } from '@protocol/support'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { signIn, startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
/**
 * The empty array only gives the four names their types; until beforeEach has run they are
 * undefined.
 */
let [ayse, can, elif, emre] = [] as unknown as [Visitor, Visitor, Visitor, Visitor]

beforeEach(async () => {
  ;({ server, ayse, can } = await startForTwo())
  elif = await signIn(server.address, 'elif')
  emre = await signIn(server.address, 'emre')
})
afterEach(() => server.stop())

/**
 * The text doubles as tempId, so writing the same text twice counts as sending one message again.
 * Tests that want two messages need two texts.
 */
const write = (who: Visitor, text: string, tempId = text) =>
  who.send('POST', '/support/chat/messages', { text, tempId })
/**
 * Notices of the system carry a code, what people write does not, so one list shows both in their
 * order.
 */
const codesOf = (messages: SupportMessage[]) => messages.map(({ code, text }) => code ?? text)
/**
 * Bound to one chat, then called with who acts and what they do. It gives the error code or 'ok',
 * so a refusal is compared like any other value.
 */
const asStaff =
  (id: string) =>
  async (who: Visitor, what: string, body = {}) => {
    const { error } = await who.send('POST', `/admin/support-chat/sessions/${id}/${what}`, body)
    return error ?? 'ok'
  }
const seenBy = async (who: Visitor, id: string) => (await who.send('GET', `/admin/support-chat/sessions/${id}`)).data

type News = Partial<SupportMessage & SupportSession & { sessionId: string }>

/** What somebody's app hears of support. */
async function listen(visitor: Visitor) {
  const socket = visitor.connect()
  const news: [event: string, data: News][] = []
  // Attached before waiting for the connection, so no event that comes right after it is missed.
  socket.onAny((event, data) => event.startsWith('support:') && news.push([event, data]))
  await new Promise<void>((resolve) => socket.on('connect', resolve))
  return {
    // Takes the name without its prefix and filters anew at each call, so a poll sees what has
    // arrived since.
    about: (name: string) => news.filter(([event]) => event === `support:${name}`).map(([, data]) => data),
    close: () => socket.close(),
  }
}

test('a chat goes from the assistant over the queue to a person, who alone writes, and ends with a rating', async () => {
  const [his, hers] = [await listen(can), await listen(elif)]
  const question = { faqId: 'payment-1', tempId: 't_1', lang: 'en' }
  const asked = (await can.send('POST', '/support/chat/faq', question)).data
  expect([asked.session.stage, asked.messages]).toMatchObject([
    'bot',
    [
      { from: 'user', faqId: 'payment-1', tempId: 't_1' },
      { from: 'bot', link: 'yuvo://recharge' },
    ],
  ])
  // Place 4 means that three seeded chats wait ahead.
  const connected = (await can.send('POST', '/support/chat/agent', {})).data
  expect([connected.session, codesOf(connected.messages)]).toMatchObject([
    { stage: 'queue', queuePosition: 4 },
    ['queued'],
  ])

  const id = connected.session._id
  const act = asStaff(id)
  expect(await act(ayse, 'claim')).toBe('NO_PERMISSION')
  // Elif never claimed the chat: answering out of the queue takes it, as the next check shows with
  // her right to write and Emre's lack of it.
  expect(await act(elif, 'messages', { text: 'Merhaba' })).toBe('ok')
  // The map yields an array of promises, one for each colleague, hence the await inside
  // Promise.all.
  const rights = async () => [elif, emre].map(async (who) => (await seenBy(who, id)).session.canWrite)
  expect(await Promise.all(await rights())).toEqual([true, false])
  expect(await act(emre, 'messages', { text: 'Selam' })).toBe('NOT_YOUR_SESSION')
  expect(await act(emre, 'claim')).toBe('ALREADY_CLAIMED')
  // Emre is an admin and Elif is not, so the same force that works for him fails for her in the
  // next step.
  expect(await act(emre, 'claim', { force: true })).toBe('ok')
  expect(await act(elif, 'claim', { force: true })).toBe('ALREADY_CLAIMED')
  expect(await act(emre, 'transfer', { staffId: can.id })).toBe('NOT_STAFF')
  expect(await act(emre, 'transfer', { staffId: elif.id })).toBe('ok')
  // A question asked of a person is answered, and changes nothing.
  const again = await can.send('POST', '/support/chat/faq', { ...question, tempId: 't_2' })
  expect(again.data.session.stage).toBe('human')

  expect(await act(elif, 'close', { note: 'Bitti', topic: 'payment' })).toBe('ok')
  expect(await act(elif, 'messages', { text: 'Bir şey daha' })).toBe('SESSION_CLOSED')
  // The news comes over the socket and may lag behind the answer to the close request, so it is
  // polled.
  await expect.poll(() => his.about('session').at(-1)).toMatchObject({ stage: 'closed', canRate: true })
  // The first two messages, the question and the assistant's answer, are skipped. Elif's first
  // answer brings 'agent_joined', and the two transfers are Emre's takeover and his handing back.
  expect(codesOf(his.about('message') as SupportMessage[]).slice(2)).toMatchObject([
    'queued',
    'agent_joined',
    'Merhaba',
    'transferred',
    'transferred',
    'I paid, but got no coins',
    expect.stringContaining('Add Coins'),
    'closed_staff',
  ])
  // Has to stand before Can begins a second chat below, as that one has another id.
  expect(hers.about('staff_update').every(({ sessionId }) => sessionId === id)).toBe(true)

  const rate = () => can.send('POST', '/support/chat/rate', { sessionId: id, rating: 4, comment: '' })
  expect((await rate()).data.session.canRate).toBe(false)
  expect((await rate()).error).toBe('ALREADY_RATED')
  // The closed chat is gone from his view, and the one unread answer belongs to an earlier chat
  // that has ended.
  expect((await can.send('GET', '/support/chat')).data).toMatchObject({ messages: [], unread: 1 })
  // Writing after the end opens a new chat, which goes straight to the queue without the
  // assistant.
  expect((await write(can, 'Noch etwas')).data.session).toMatchObject({ stage: 'queue' })
  // What happens to the old chat doesn't touch the new one.
  expect(await act(emre, 'topic', { topic: 'room' })).toBe('ok')
  await write(can, 'Ende')
  // Waiting for this last message first gives news of the old chat time to arrive; only then does
  // the pair of queue stages show that none came between.
  await expect.poll(() => his.about('message').at(-1)?.text).toBe('Ende')
  await expect.poll(() => his.about('session').slice(-2)).toMatchObject([{ stage: 'queue' }, { stage: 'queue' }])
  his.close()
  hers.close()
})

test('a message arrives once however often it is sent, and not more than five in ten seconds', async () => {
  const first = await write(can, 'Hallo')
  // Six repeats at the same time get the very messages of the first, and they don't count towards
  // the limit. 'Hallo' and the texts 1 to 4 make five, so '5' is the sixth and is refused.
  const repeated = await Promise.all(Array.from({ length: 6 }, () => write(can, 'Hallo')))
  expect(repeated.map(({ data }) => data.messages)).toEqual(Array(6).fill(first.data.messages))
  for (const text of ['1', '2', '3', '4']) expect((await write(can, text)).error).toBeUndefined()
  expect((await write(can, '5')).error).toBe('TOO_MANY')
  expect((await write(ayse, 'a'.repeat(1001))).error).toBe('TOO_LONG')
  const form = new FormData()
  // The name ends in png but the bytes begin like a GIF, and the upload is refused.
  form.append('image', new Blob(['GIF89a and so on']), 'photo.png')
  expect((await ayse.send('POST', '/support/chat/messages', form)).error).toBe('BAD_IMAGE')
  // Neither the long text nor the bad image has left a chat behind.
  expect((await ayse.send('GET', '/support/chat')).data.session).toBeNull()
  // The newest comes first. 'Hallo' stands once despite seven sends, and the refused '5' is
  // absent.
  expect(codesOf((await can.send('GET', '/support/chat')).data.messages)).toEqual([
    '4',
    '3',
    '2',
    '1',
    'queued',
    'Hallo',
  ])
})

test('read is what the other side has opened, and only by whoever answers', async () => {
  const his = await listen(can)
  const unread = async () => (await can.send('GET', '/support/chat/unread')).data.unread
  const { session } = (await write(can, 'Hallo')).data
  const act = asStaff(session._id)
  await act(elif, 'messages', { text: 'Merhaba' })
  // Emre may look but doesn't hold the chat, so Can hears nothing of it. Elif does, and her
  // opening is the one that counts.
  await act(emre, 'read')
  expect(his.about('read')).toEqual([])
  await act(elif, 'read')
  await expect.poll(() => his.about('read')).toHaveLength(1)

  // One more lies in an ended chat.
  expect(await unread()).toBe(2)
  await can.send('POST', '/support/chat/read', { sessionId: session._id })
  // Reading names one session, so only 'Merhaba' is taken off: 2 becomes 1.
  expect(await unread()).toBe(1)
  const { messages } = await seenBy(elif, session._id)
  expect(messages.find(({ from }: SupportMessage) => from === 'staff').readByUser).toBe(true)

  // His last line came as the chat ended.
  await write(can, 'Danke')
  // Closing doesn't mark anything as read. 'Danke' stays unread through Emre's visit and is
  // cleared when Elif, who held the chat, opens it.
  await act(elif, 'close')
  const waiting = async () => (await seenBy(elif, session._id)).session.unread
  await act(emre, 'read')
  expect(await waiting()).toBe(1)
  await act(elif, 'read')
  expect(await waiting()).toBe(0)
  his.close()
})

test('the staff see why a payment failed, and admins what the books say', async () => {
  const stand = { deviceId: 'ayse', productId: 'coins_1000', accountId: ayse.id, isPaid: true }
  const { orderId, productId } = (await ayse.send('POST', '/stand-ins/store/buy', stand)).data
  // Sent along with the message, this shows up in the chat as 'context_attached', after the text
  // and the queue notice.
  const context = { kind: 'payment', code: 'VERIFY_FAILED', platform: 'google_play', orderId, productId }
  const sent = await ayse.send('POST', '/support/chat/messages', { text: 'Coinlerim nerede?', tempId: 't_1', context })
  expect(codesOf(sent.data.messages)).toEqual(['Coinlerim nerede?', 'queued', 'context_attached'])

  // Both open the same chat, so every difference below comes from who is looking: Emre sees the
  // order, the purchase and the wallet, Elif the error code.
  const [hers, his] = await Promise.all([elif, emre].map((who) => seenBy(who, sent.data.session._id)))
  expect(his.session.context).toMatchObject({ orderId, package: { coins: 1100 }, purchase: { status: 'failed' } })
  expect(his.user).toMatchObject({ wallet: { yuvoCoins: 1000 }, purchases: [{ orderId, coins: 1100 }] })
  expect(hers.session.context.code).toBe('VERIFY_FAILED')
  // Searches the whole answer as text, so the order or the wallet would be noticed in any field,
  // however deep.
  expect(JSON.stringify(hers)).not.toMatch(`${orderId}|wallet|yuvoCoins`)
})

test('places in the queue move up, and who comes outside office hours learns when somebody is there', async () => {
  const his = await listen(can)
  await write(can, 'Hallo')
  // Can is the last of four. Elif claims the first of the queue, which is somebody else's chat,
  // and his place moves from 4 to 3 without his doing.
  await server.control.press('Set waiting chats', { count: 4 })
  const { sessions } = (await elif.send('GET', '/admin/support-chat/sessions?tab=queue&page=1')).data
  await asStaff(sessions[0]._id)(elif, 'claim')
  await expect.poll(() => his.about('session').at(-1)?.queuePosition).toBe(3)

  // Opening lies five minutes ahead and the clock is later moved by six, so the hours open without
  // the test having to wait.
  await server.control.press('Office hours', { areKept: true, areOpen: false, opensInMinutes: 5 })
  const { messages } = (await write(ayse, 'Merhaba')).data
  const { hours } = (await ayse.send('GET', '/support/chat')).data
  // The notice carries the opening time as its text, the same value that the chat reports in its
  // hours.
  expect(messages[1]).toMatchObject({ code: 'queued_offline', text: hours.nextOpenAt })
  await server.control.press('Move the clock', { minutes: 6 })
  expect((await ayse.send('GET', '/support/chat')).data.hours.open).toBe(true)
  his.close()
})
