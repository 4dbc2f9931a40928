/*
 * Feeds gift news through a fake socket into the handlers and looks at both ends: totals and films
 * in the room's state, seat gifts and banners in `roomEffects`. Totals can be read right after a
 * gift. Effects start a little later, from the bucket, so tests call `settled` before they look at
 * them. Timers are fake throughout, which lets a test step over the time for repeats or the gap
 * between films.
 */
import type { GiftEvent, GiftSendResult, GiftServerEvents } from '@protocol/gifts'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { getUser } from '@/core/session'
import { hiddenLabel, MASK_AVATAR } from '@/features/people/hiddenNames'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { buildMember, buildParticipant } from '@/features/visit/people/roomPeople'
import { roomEffects } from '@/features/visit/roomEffects'
import { roomSettings } from '@/features/visit/roomSettings'
import type { RoomMember } from '@/features/visit/roomTypes'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { endFullScreenGift } from '../effects/gifts/giftQueues'
import { onGiftSent } from '../effects/gifts/onGiftSent'
import { topOf } from '../page/topSenders'
import './giftEvents.room'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
// Only `getUser` is replaced; the rest of the session module stays as it is.
vi.mock('@/core/session', async (load) => ({ ...(await load<object>()), getUser: vi.fn() }))

type Sent = GiftServerEvents['gift_sent_room']

const server = fakeRoomSocket()

const me = { id: 'ayse', isInvisible: false }
const rose = { id: 'rose', name: 'Rose', cost: 10, coinPrice: 10, price: 10 }
let total = 0
/**
 * The total grows with each gift, which gives each a key of its own. A test that wants a repeat
 * passes the same `roomTotalDiamonds` twice. `more` is spread last, so it wins over the defaults.
 */
const give = (senderId: string, more: Partial<Sent> = {}) =>
  server.tell('gift_sent_room', {
    senderId,
    senderName: senderId,
    senderProfilePicture: `${senderId}.webp`,
    recipientId: 'can',
    recipientName: 'can',
    roomTotalDiamonds: ++total,
    gift: rose,
    ...more,
  } satisfies Sent)

/**
 * Moves the clock by nothing, but lets waiting promises run, and the bucket starts its tasks in
 * one.
 */
const settled = () => vi.advanceTimersByTimeAsync(0)
/**
 * Listens only for a moment: what has been posted is collected, and calling what `take` gives back
 * ends it.
 */
const seatGifts = () => {
  const gifts: GiftEvent[] = []
  roomEffects.take('seatGift', (gift) => gifts.push(gift))()
  return gifts
}
/**
 * Order and sums in one, as in 'ana 70'.
 */
const top = () => topOf(useRoom.getState().senders).map(({ senderId, total }) => `${senderId} ${total}`)

beforeEach(() => {
  vi.useFakeTimers()
  server.beginVisit()
  total = 0
  useRoomVisit.setState({ activeRoomId: 'here' })
  // One person for each case: can is seen by all, leyla hides on a seat, and arda can't be found
  // and has no seat. We ourselves are in neither list.
  const can = buildParticipant({ _id: 'can', username: 'can', userProfilePicture: 'can.webp' }, {}, null, me)
  const leyla = buildParticipant({ _id: 'leyla', username: 'leyla', isInvisible: true, hiddenId: 48213 }, {}, null, me)
  const arda = buildMember({ _id: 'arda', username: 'arda', disableFindMe: true }, 'listener', me) as RoomMember
  useRoom.setState({ me, seats: [can, leyla], members: [arda] })
})
// The real timers come back last, so the visit still ends under the fake ones.
afterEach(() => {
  server.endVisit()
  vi.useRealTimers()
})

test('a repeated gift counts once, and again when it comes after five seconds', () => {
  // At 10 a rose, ana gives 70 and ben 100. The third gift has the giver, gift and total of the
  // first, so it is a repeat although another came between, and the total must not fall back from
  // 170 to 70.
  give('ana', { gift: { ...rose, quantity: 7 }, roomTotalDiamonds: 70 })
  give('ben', { gift: { ...rose, quantity: 10 }, roomTotalDiamonds: 170 })
  give('ana', { gift: { ...rose, quantity: 7 }, roomTotalDiamonds: 70 })
  expect(top()).toEqual(['ben 100', 'ana 70'])
  expect(useRoom.getState().diamonds).toBe(170)
  // Six seconds are longer than a key is remembered, so the same gift counts anew: 70 + 70 = 140.
  vi.advanceTimersByTime(6000)
  give('ana', { gift: { ...rose, quantity: 7 }, roomTotalDiamonds: 70 })
  expect(top()).toEqual(['ana 140', 'ben 100'])
})

test('of 25 gifts in one go the totals show all, the effects twenty', async () => {
  // All 25 arrive before any task has ended. Four are running and sixteen waiting when the bucket
  // is full, so the last five are refused, while the totals still get 25 times 10.
  for (let i = 0; i < 25; i++) give('ana')
  await settled()
  expect(top()).toEqual(['ana 250'])
  expect(useRoom.getState()).toMatchObject({ diamonds: 25, fullScreenGifts: { length: 3 } })
  expect(seatGifts()).toHaveLength(20)
})

test.each<[string, Partial<Sent>, [name: string, picture?: string]]>([
  ['as their seat shows them', { senderId: 'can', senderName: 'old name' }, ['can', 'can.webp']],
  ['who hides on a seat', { senderId: 'leyla' }, [hiddenLabel(), MASK_AVATAR]],
  ['who hides, unknown to the room', { senderId: 'x', senderName: 'Hidden User 48213' }, [hiddenLabel(), MASK_AVATAR]],
  ['unknown to the room', { senderId: 'x', senderName: 'x' }, ['x', 'real.webp']],
])('the giver: %s', async (_name, payload, [name, picture]) => {
  // Each row brings its own giver. 'real.webp' is the picture the server tells, and only the last
  // row may show it: the first has one from the seat, the two between are masked.
  give('', { senderProfilePicture: 'real.webp', ...payload })
  await settled()
  expect(seatGifts()).toMatchObject([{ senderName: name, senderAvatar: picture }])
  expect(useRoom.getState().senders).toMatchObject([{ senderName: name, senderAvatar: picture }])
})

test('whoever can not be found gives without a name; hidden receivers show none either', async () => {
  give('arda')
  give('ana', { recipientId: 'leyla', recipientName: 'leyla' })
  // From here on we hide too. The next gift is for us, and the mask can only come from `me`.
  useRoom.setState({ me: { ...me, isInvisible: true } })
  give('ana', { recipientId: 'ayse', recipientName: 'ayse' })
  await settled()
  expect(seatGifts().map(({ senderName, recipientName }) => [senderName, recipientName])).toEqual([
    [hiddenLabel(), 'can'],
    ['ana', hiddenLabel()],
    ['ana', hiddenLabel()],
  ])
})

test('a gift to three plays its film once, and the next one plays too', async () => {
  const dragon = { ...rose, id: 'dragon', name: 'Dragon', animationUrl: '/dragon.mp4' }
  // Three receivers, but one giver and one gift, so it is a single send. Each still has a seat
  // effect: three roses and a dragon make four.
  for (const recipientId of ['ayse', 'can', 'leyla']) give('ana', { recipientId })
  give('ben', { gift: dragon })
  await settled()
  const { fullScreenGifts } = useRoom.getState()
  expect(fullScreenGifts.map(({ giftName }) => giftName)).toEqual(['Rose', 'Dragon'])
  expect(seatGifts()).toHaveLength(4)
})

test('bad gifts stop nothing, and bring nothing that no widget can draw', async () => {
  const record = { text: 'x' }
  const texts = { name: record, animationUrl: record, imageUrl: record }
  // Every field is of the wrong kind. The quantity has to end as 1, the price as 0 and the side as
  // 'right'.
  const broken = { ...texts, quantity: 'many', coinPrice: 'dear', alphaSide: 7 } as unknown as Sent['gift']
  // No data, no fields, and a gift that is no record: none may throw or post an effect.
  for (const data of [undefined, {}, { senderId: 'ana', gift: 'rose' }]) server.tell('gift_sent_room', data)
  const people = { senderName: record, senderProfilePicture: record, recipientId: 'x', recipientName: record }
  give('ana', { ...(people as object), gift: broken, roomTotalDiamonds: 'much' as never })
  await settled()
  expect(useRoom.getState().diamonds).toBeNull()
  const [gift] = seatGifts()
  expect(gift).toMatchObject({ quantity: 1, giftCoinPrice: 0, alphaSide: 'right', giftName: 'Gift' })
  // `toContain` compares by identity, so it finds this very record in whichever field it might
  // have slipped through.
  expect(Object.values(gift ?? {})).not.toContain(record)
})

test('news from other rooms show what they are meant to', async () => {
  const told: string[] = []
  const tell = (senderId: string, more: Partial<GiftServerEvents['gift_world_notice']>) =>
    server.tell('gift_world_notice', { senderId, senderName: senderId, roomId: 'there', gift: rose, ...more })
  // A banner, a film, and neither. The last two ask for both but must show nothing: one is our
  // own, the other comes from this room.
  tell('ana', { showBanner: true })
  tell('ben', { forceAnimation: true })
  tell('cem', {})
  tell('ayse', { showBanner: true, forceAnimation: true })
  tell('dora', { showBanner: true, forceAnimation: true, roomId: 'here' })
  await settled()
  roomEffects.take('worldGift', ({ senderName }) => told.push(senderName))()
  expect(told).toEqual(['ana'])
  expect(useRoom.getState().fullScreenGifts.map(({ senderName }) => senderName)).toEqual(['ben'])
})

test('gifts that fill the screen wait for each other; without animations only forced ones come', async () => {
  // None of the four has an animation, and the fourth finds three in the list already.
  for (const name of ['a', 'b', 'c', 'd']) give('ana', { gift: { ...rose, name } })
  await settled()
  const names = () => useRoom.getState().fullScreenGifts.map(({ giftName }) => giftName)
  expect(names()).toEqual(['a', 'b', 'c'])
  // Nobody's effect waits behind roses, and none of them has to go for it.
  give('ben', { gift: { ...rose, name: 'Crown', animationUrl: '/crown.mp4' } })
  await settled()
  // Crown has an animation, so it goes right behind the film that is on, ahead of the plain ones.
  // The list grows to four instead of losing one.
  expect(names()).toEqual(['a', 'Crown', 'b', 'c'])
  const [first] = useRoom.getState().fullScreenGifts
  // The ended film stays in the list during the gap of 300 ms: at 299 it is still first, one more
  // and Crown follows.
  if (first) endFullScreenGift(first)
  vi.advanceTimersByTime(299)
  expect(useRoom.getState()).toMatchObject({ isGiftGap: true, fullScreenGifts: [first, {}, {}, {}] })
  vi.advanceTimersByTime(1)
  expect(names()).toEqual(['Crown', 'b', 'c'])

  // With animations off, 'plain' and 'late' both stay out. 'forced' has an animation as well as
  // the flag, and again goes right behind the first.
  vi.spyOn(roomSettings.giftAnim, 'now').mockReturnValue(false)
  give('ana', { gift: { ...rose, name: 'plain' } })
  give('ana', { gift: { ...rose, name: 'late', forceGlobalAnimation: true } })
  await settled()
  expect(names()).toEqual(['Crown', 'b', 'c'])
  give('ben', { gift: { ...rose, name: 'forced', forceGlobalAnimation: true, animationUrl: '/crown.mp4' } })
  await settled()
  expect(names()).toEqual(['Crown', 'forced', 'b', 'c'])
})

test('an own gift to three shows at once, and its echo changes the total only', async () => {
  // `me` has no name in these tests, so 'Ayşe' in the film can only come from here.
  vi.mocked(getUser).mockResolvedValue({ _id: 'ayse', username: 'Ayşe', profilePicture: 'ayse.webp' })
  const recipients = ['can', 'ben', 'cem'].map((id) => ({ recipientId: id, recipientName: id, diamondsEarned: 10 }))
  const flags = { hasSoundEffect: false, forceGlobalAnimation: false, forcePlayEffects: true }
  const notices = { worldNotice: true, roomNotice: true, banner: null }
  const gift = { giftId: 'rose', giftName: 'Rose', giftImageUrl: '', alphaSide: 'right', quantity: 2 } as const
  const result: GiftSendResult = {
    ...{ ...gift, ...flags, ...notices, recipients, recipientId: 'can', recipientName: '3 Users' },
    newBalance: 940,
    giftCoinPrice: 10,
  }
  // This shows and counts the gift: 3 receivers times 2 roses at 10 make 60. The echo then sets
  // the total and stops at the check for our own id, otherwise the sum would rise again.
  await onGiftSent(result, visit.signal)
  give('ayse', { roomTotalDiamonds: 60 })
  await settled()
  expect(top()).toEqual(['ayse 60'])
  expect(useRoom.getState()).toMatchObject({
    diamonds: 60,
    fullScreenGifts: [{ senderName: 'Ayşe', recipientName: '3 Users' }],
  })
  // Each receiver has an effect of their own, but the notices go with the first only, so one gift
  // is not announced three times.
  expect(seatGifts()).toMatchObject([
    { recipientId: 'can', recipientAvatar: 'can.webp', worldNotice: true, roomNotice: true },
    { recipientId: 'ben', worldNotice: false, roomNotice: false },
    { recipientId: 'cem', worldNotice: false, roomNotice: false },
  ])
})
