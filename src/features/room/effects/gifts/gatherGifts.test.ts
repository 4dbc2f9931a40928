/*
 * Feeds timed gifts through toTrayMessage and gatherGifts under a fake clock and compares the
 * messages handed on with the expected ones, in order. Each case lists when a gift comes and what
 * must be told; afterwards the same gatherer is cleared to see that it falls silent.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { RoomEffects } from '@/features/visit/roomEffects'
import { gatherGifts, toTrayMessage } from './gatherGifts'
import type { TrayMessage } from './giftShow'

type Gift = RoomEffects['seatGift']
const seat = { x: 10, y: 20 }
/**
 * The name serves as the recipient's id too, so giving to the same name twice means a repeat for
 * one person.
 */
const give = (recipientName: string, more: Partial<Gift> = {}) =>
  ({
    senderId: 'can',
    senderName: 'Can',
    giftId: 'rose',
    giftImageUrl: '',
    recipientId: recipientName,
    recipientName,
    recipientPosition: seat,
    quantity: 7,
    giftCoinPrice: 10,
    ...more,
  }) as Gift

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => vi.useRealTimers())

// Three gifts of 7 at 10 coins, all within 150 ms of the first, make one message of 3 × 70 = 210
// coins. At 200 ms the first send is already over.
test.each<[string, gifts: [at: number, Gift][], Partial<TrayMessage>[]]>([
  [
    'to three at once, one of them on no seat in sight',
    [
      [0, give('Ayşe')],
      [60, give('Elif', { recipientPosition: undefined })],
      [140, give('Mert')],
    ],
    [{ recipientName: 'Ayşe', recipientCount: 3, count: 7, coin: 210, targets: [seat, null, seat], isMine: true }],
  ],
  [
    'one after the other',
    [
      [0, give('Ayşe')],
      [200, give('Elif')],
    ],
    [{ recipientCount: 1, coin: 70 }, { recipientCount: 1 }],
  ],
  [
    'a combo whose sends come all at once',
    [
      [0, give('Ayşe')],
      [10, give('Ayşe')],
      [20, give('Ayşe')],
    ],
    [
      { recipientCount: 1, coin: 70 },
      { recipientCount: 1, coin: 70 },
      { recipientCount: 1, coin: 70 },
    ],
  ],
  [
    'other gifts, other numbers, other givers',
    [
      [0, give('Ayşe')],
      [0, give('Ayşe', { giftId: 'cake' })],
      [0, give('Ayşe', { quantity: 1 })],
      [0, give('Ayşe', { senderId: 'elif' })],
    ],
    [{ giftId: 'rose' }, { giftId: 'cake' }, { coin: 10 }, { isMine: false }],
  ],
])('%s', async (_name, gifts, expected) => {
  const told: TrayMessage[] = []
  const { add, clear } = gatherGifts((message) => told.push(message))
  for (const [at, gift] of gifts) setTimeout(() => add(toTrayMessage(gift, 'can'), gift.recipientId), at)
  await vi.advanceTimersByTimeAsync(1000)
  expect(told).toMatchObject(expected)
  expect(told).toHaveLength(expected.length)

  // This opens a new send whose timer is still pending, so clear has something to cancel.
  add(toTrayMessage(give('Ayşe'), 'can'))
  clear()
  await vi.advanceTimersByTimeAsync(1000)
  expect(told, 'nothing comes after the end').toHaveLength(expected.length)
})
