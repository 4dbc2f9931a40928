/*
 * Sends gifts to a running server as one of two visitors and checks the answers, the wallets and
 * what the room is told. The tests share that server and its balances and must run in order: the
 * first leaves the giver 990 coins, and the second counts on exactly that.
 */
import type { NewGift } from '@protocol/gifts'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { enterRoom, startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
/**
 * Both are undefined until `beforeAll` fills them; the cast only satisfies the type checker.
 * Nothing may read them while the tests are being collected.
 */
let [ayse, can] = [] as unknown as [Visitor, Visitor]
let roomId = ''

beforeAll(async () => {
  ;({ server, ayse, can } = await startForTwo())
  const details = { roomName: 'Kahve', roomTag: 'music', isPublic: true, maxSeats: 8 }
  roomId = (await ayse.send('POST', '/voice/rooms', details)).data.room._id
  await can.join(roomId)
})
afterAll(() => server.stop())

/**
 * `more` is spread last, so a case replaces single fields of a gift that is otherwise complete.
 */
const send = (who: Visitor, gift: string, more: Partial<NewGift> & { idempotencyKey?: string } = {}) =>
  who.send('POST', '/mall/gifts/send', {
    ...{ giftId: idOf(`gift ${gift}`), recipientId: ayse.id, quantity: 1, context: 'room', roomId },
    ...more,
  })
const walletOf = async (who: Visitor) => (await who.send('GET', '/economy/wallet')).data.wallet

test('a request that comes twice is paid and shown once', async () => {
  const { socket, about } = await enterRoom(ayse, roomId)
  const idempotencyKey = 'first'
  // The items are awaited in turn, so the second request leaves after the first is answered: a
  // repeat, not two at once.
  const [one, again] = [await send(can, 'Rose', { idempotencyKey }), await send(can, 'Rose', { idempotencyKey })]
  expect(again).toEqual(one)
  expect(one.data).toMatchObject({ newBalance: 990, recipients: [{ recipientName: 'Ayşe', diamondsEarned: 5 }] })
  expect(await walletOf(can)).toMatchObject({ yuvoCoins: 990 })
  expect(await walletOf(ayse)).toMatchObject({ diamonds: 5 })
  expect(about('gift_sent_room')).toHaveLength(1)
  socket.disconnect()
})

test('all receivers get it, or nobody does and it costs nothing', async () => {
  const both = [ayse.id, can.id]
  expect(await send(can, 'Teddy', { recipientId: both, quantity: 7 })).toMatchObject({
    error: 'INSUFFICIENT_COINS',
    data: { available: 990 },
  })
  // One receiver in the room is not enough. The refusal comes before coins move, so the balance
  // below is still 990.
  expect(await send(can, 'Rose', { recipientId: [ayse.id, idOf('deniz')] })).toMatchObject({
    error: 'USER_NOT_IN_ROOM',
  })
  expect(await walletOf(can)).toMatchObject({ yuvoCoins: 990 })
})

// The last case has to pass the bond check first and fail at the payment.
test.each([
  ['half a gift', 'Rose', { quantity: 0.5 }, 'INVALID_QUANTITY'],
  ['fewer than none, which would bring coins', 'Rose', { quantity: -7 }, 'INVALID_QUANTITY'],
  ['nobody', 'Rose', { recipientId: [] }, 'NO_RECIPIENT'],
  ['a couple of too low a level', 'Kiss', {}, 'CP_LEVEL_REQUIRED'],
  ['no guardian', 'Shield', {}, 'GUARD_LEVEL_REQUIRED'],
  ['the right level, but too few coins', 'Ring', {}, 'INSUFFICIENT_COINS'],
])('refuses: %s', async (_name, gift, more, error) => expect(await send(can, gift, more)).toMatchObject({ error }))
