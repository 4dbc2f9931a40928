/*
 * Runs the party service from the outside, against a running server. Two signed-in visitors send
 * requests, while the server's control panel stands in for staff and moves the clock. Each test
 * announces through sendParty, presses what should happen next, then checks wallets, list tabs,
 * error codes or what a guest in the room has received. Much depends on order: parties stay on the
 * host's account within a test, so later starts and balances follow from earlier steps.
 */
import type { Party } from '@protocol/parties'
import { beforeEach, expect, test, vi } from 'vitest'
import { enterRoom, signIn, startWithRoom, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'
import { sendParty } from './sendParty'

const HOUR_MS = 3_600_000
const DAY_MS = 24 * HOUR_MS

let server: RunningServer
/**
 * Empty until beforeEach fills them. Tests assign new visitors to them after moving the clock.
 */
let [ayse, can] = [] as unknown as [Visitor, Visitor]
let roomId = ''

beforeEach(async () => {
  ;({ server, ayse, can, roomId } = await startWithRoom('Çatı', 8))
  // Vitest runs a returned function after each test, so the next one gets a new server and a full
  // purse.
  return () => server.stop()
})

const press = (label: string, values: object = {}) => server.control.press(label, { ...values })
const coins = async ({ send }: Visitor) => (await send('GET', '/economy/wallet')).data.wallet.yuvoCoins
const inTab = async (who: Visitor, tab: string): Promise<Party[]> =>
  (await who.send('GET', `/party-square/list?tab=${tab}&page=1`)).data.items

test('a fee is paid once, and comes back once when the party does not take place', async () => {
  // Whole days keep clear of the first party, which takes hours 26 to 28 from now: day(2) is hour
  // 48.
  const day = (days: number) => Date.now() + days * DAY_MS
  const { data } = await sendParty(ayse, 'Yaz gecesi')
  // The fee goes when the party is sent, before anybody approves it: 1000 - 500 = 500.
  expect(data).toMatchObject({ balance: 500, party: { status: 'pending', isMine: true, fee: 500 } })
  // Nobody has two at the same time.
  expect((await sendParty(ayse, 'Yaz gecesi')).error).toBe('BAD_START')
  expect([await coins(ayse), (await inTab(ayse, 'mine')).length]).toEqual([500, 1])

  await sendParty(ayse, 'Kış masalı', { startAt: day(2) })
  expect(await coins(ayse)).toBe(0)
  expect((await sendParty(ayse, 'Bahar', { startAt: day(3) })).error).toBe('INSUFFICIENT_BALANCE')

  await press('Reject a party', { party: 'Kış masalı', reason: 'Blurred' })
  // The newest comes first. The empty object matches whatever the older party holds, but the list
  // must have exactly two.
  expect(await inTab(ayse, 'mine')).toMatchObject([{ status: 'rejected', refunded: true, rejectReason: 'Blurred' }, {}])
  expect(await coins(ayse)).toBe(500)
  // The reason is the topic too, so the panel finds the party by it. Both rounds can ask for day
  // 3, because a cancelled party no longer holds its time.
  for (const reason of ['admin', 'quota']) {
    await sendParty(ayse, reason, { startAt: day(3) })
    await press('Cancel a party', { party: reason, reason })
    // The second press has to fail, and the balance below shows that it paid nothing back.
    await expect(press('Cancel a party', { party: reason, reason })).rejects.toThrow(reason)
    expect(await coins(ayse)).toBe(500)
  }

  // Three weeks later: nobody has looked at one, and too few wanted to come to the other.
  await sendParty(ayse, 'Bahar', { startAt: day(4) })
  await press('Approve a party', { party: 'Bahar' })
  // One short of the ten in sampleRules.
  await press('Subscribers for a party', { party: 'Bahar', subscribers: 9 })
  expect(await coins(ayse)).toBe(0)
  await press('Move the clock', { minutes: 21 * 24 * 60 })
  ayse = await signIn(server.address, 'ayse')
  // Polled, as the refunds may arrive after the press has returned: 0 + 500 for each of the two
  // parties.
  await vi.waitFor(async () => expect(await coins(ayse)).toBe(1000))
  // Newest first. The undefined one is the rejected party, which has a rejectReason instead.
  expect((await inTab(ayse, 'mine')).map(({ cancelReason }) => cancelReason)).toEqual([
    'low_subscribers',
    'quota',
    'admin',
    undefined,
    'not_reviewed',
  ])
})

test('subscribers and the host are called when it begins, in their language, and the room hears of it', async () => {
  const { id } = (await sendParty(ayse, 'Yaz gecesi')).data.party
  const subscribe = (who: Visitor, method = 'POST') => who.send(method, `/party-square/events/${id}/subscribe`)
  expect((await subscribe(can)).error).toBe('NOT_OPEN')
  await press('Approve a party', { party: 'Yaz gecesi' })
  expect((await subscribe(ayse)).error).toBe('OWN_PARTY')
  // Subscribing twice gives the same answer and, as the next check shows, counts once.
  expect([(await subscribe(can)).data, (await subscribe(can)).data]).toEqual([
    { subscribed: true },
    { subscribed: true },
  ])
  expect(await inTab(can, 'subscribed')).toMatchObject([{ id, subscribed: true, subscriberCount: 1 }])

  // The guest has to be in the room before the party begins, or there would be no socket to
  // receive the events below.
  const guest = await enterRoom(can, roomId)
  await press('Subscribers for a party', { party: 'Yaz gecesi', subscribers: 9 })
  const call = (language: string) =>
    fetch(`${server.address}api/v1/party-square/config`, {
      headers: { Authorization: `Bearer ${can.token}`, 'Accept-Language': language },
    })
  // The notification is worded when the party begins, so the language has to be known by then.
  await call('tr')
  await press('Begin a party', { party: 'Yaz gecesi' })
  await vi.waitFor(() => expect(guest.about('party:live')).toEqual([{ roomId }]))
  const actionData = { action: 'join_room', roomId, partyId: id }
  // An array here must match in length as well, so a second notification would fail the test.
  expect(guest.about('notification_new')).toMatchObject([
    { type: 'party_started', title: 'Parti başladı! 🎉', actionData },
  ])
  expect((await can.send('GET', `/party-square/room/${roomId}`)).data).toMatchObject({ live: { id }, next: null })

  // One minute more than the two hours that sendParty asks for.
  await press('Move the clock', { minutes: 121 })
  await vi.waitFor(() => expect(guest.about('party:ended')).toHaveLength(1))
  can = await signIn(server.address, 'can')
  expect((await subscribe(can, 'DELETE')).error).toBe('NOT_OPEN')
  guest.socket.disconnect()
})

test('a party opens its room, and ends with it', async () => {
  const open = (isActive: boolean) => ayse.send('PUT', `/voice/rooms/${roomId}`, { isActive })
  const live = async () => (await can.send('GET', `/party-square/room/${roomId}`)).data.live?.topic
  await sendParty(ayse, 'Yaz gecesi')
  await press('Approve a party', { party: 'Yaz gecesi' })
  await press('Subscribers for a party', { party: 'Yaz gecesi', subscribers: 10 })
  // Closed beforehand, so that an open room can only be the party's doing.
  await open(false)
  await press('Begin a party', { party: 'Yaz gecesi' })
  expect(await live()).toBe('Yaz gecesi')
  const guest = await enterRoom(can, roomId)

  // This time the party is live, and closing the room ends it.
  await open(false)
  expect(await live()).toBeUndefined()
  guest.socket.disconnect()
})

test('the first thing that is wrong is named, with its figures beside the code', async () => {
  await sendParty(ayse, 'Yaz gecesi')
  // All are sent at once, and Promise.all keeps the answers in the order of the wishes. That works
  // only while each is refused: an accepted one would take a fee and a time.
  const refusals = (...wishes: Parameters<typeof sendParty>[2][]) =>
    Promise.all(wishes.map(async (wish) => (await sendParty(ayse, 'Another', wish)).error))
  // Used twice: with a bad duration, which is named first, and alone. The description sent with
  // the former has 50 + 1 + 49 = 100 characters, though a form carries its line break as two.
  const soon = { startAt: Date.now() + HOUR_MS }
  expect(
    await refusals(
      { type: 'wild', topic: ' ' },
      { topic: ' ', durationHours: 9 },
      { topic: 'x'.repeat(81) },
      { description: 'x'.repeat(101) },
      // As long as it may be, a line break included.
      { description: `${'x'.repeat(50)}\n${'x'.repeat(49)}`, durationHours: 9, ...soon },
      { startAt: 'soon' },
      soon,
      { startAt: Date.now() + 8 * DAY_MS, poster: null },
      { startAt: Date.now() + 27 * HOUR_MS },
      { startAt: Date.now() + 2 * DAY_MS, poster: null },
      { startAt: Date.now() + 2 * DAY_MS, poster: new TextEncoder().encode('no picture') },
    ),
  ).toEqual([
    'BAD_TYPE',
    'BAD_TOPIC',
    'BAD_TOPIC',
    'BAD_DESCRIPTION',
    'BAD_DURATION',
    'BAD_START',
    'START_TOO_SOON',
    'START_TOO_LATE',
    'BAD_START',
    'NO_POSTER',
    'NO_POSTER',
  ])
  expect((await sendParty(can, 'Ohne Geld', { type: 'anniversary' })).error).toBe('INSUFFICIENT_BALANCE')

  await press('Party Square', { isOpen: false })
  // This start would clash with the party above, yet the closed square is named first.
  expect((await sendParty(ayse, 'Yaz gecesi')).error).toBe('DISABLED')
  expect(await coins(ayse)).toBe(500)
})
