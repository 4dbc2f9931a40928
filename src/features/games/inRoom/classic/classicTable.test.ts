import type { ClassicTable } from '@protocol/games'
import { expect, test } from 'vitest'
import { i18n } from '@/i18n/i18n'
import { liveHint, refusalText, type Standing, standingAt, summaryOf, type TableViewer } from './classicTable'
import { markOf, playsIn } from './ludoPlays'

const table: ClassicTable = { roomId: 'r', tableId: 't', status: 'live', mode: 0, playerCount: 4, hostPlayerId: '7' }
const seats = [{ playerId: 42 }, null]

test.each<[string, Partial<ClassicTable>, TableViewer, ownId: string | number | undefined, Partial<Standing>]>([
  ['numbers and texts are the same', { seats }, undefined, '42', { playerId: '42', isSeated: true, isPlaying: true }],
  ['the server knows best', { seats }, { playerId: 7 }, '42', { isSeated: false, isHost: true }],
  [
    'whoever has left only watches',
    { seats, leftPlayerIds: ['42'] },
    undefined,
    42,
    { hasLeft: true, isPlaying: false },
  ],
  ['an open table has no players', { seats, status: 'open' }, undefined, 42, { isSeated: true, isPlaying: false }],
  [
    'without a number the server says it',
    {},
    { seated: true, left: true },
    undefined,
    { isSeated: true, hasLeft: true },
  ],
  ['without seats', {}, undefined, 42, { isSeated: false, isHost: false, isLive: true }],
  ['nulls for empty lists', { seats: null, leftPlayerIds: null }, undefined, 42, { isSeated: false, hasLeft: false }],
])('standing: %s', (_name, change, me, ownId, expected) => {
  expect(standingAt({ ...table, ...change }, me, ownId)).toMatchObject(expected)
})

test.each<[Partial<ClassicTable>, string]>([
  [{ betCoins: 100 }, 'Classic · 4 players · 100 coins'],
  [{ mode: 2, magicMode: 2, betCoins: 0 }, 'Escape · 4 players · Magic · Free'],
  [{ mode: 9 }, '4 players · Free'],
])('summary %#', (change, expected) => expect(summaryOf(i18n.bind('liveRoom'), { ...table, ...change })).toBe(expected))

test('whoever has left is told so first', () => {
  const left = standingAt({ ...table, seats, leftPlayerIds: [42] }, undefined, 42)
  expect(liveHint(left)).toBe('classicLudo.live.left')
})

test.each([
  [{ error: 'INSUFFICIENT_BALANCE', name: 'Hidden User 48213' }, "Hidden User 48213 doesn't have enough coins"],
  [{ error: 'INSUFFICIENT_BALANCE' }, 'Not enough coins'],
  [{ error: 'ack_timeout', code: 'TIMEOUT' }, 'Connection error'],
  [{ error: 'SEAT_TAKEN' }, i18n.t('screens:ludo106.err.seatTaken')],
  [{}, 'Error'],
])('refusal %#', (answer, expected) => expect(refusalText(i18n.bind('screens'), answer)).toBe(expected))

test('results come in any order, and with gaps', () => {
  const plays = [
    { id: 1, rank: 2 },
    { id: 2, name: 'Can', coin: '500', win: 1 },
    { id: 3, rank: 0 },
    { id: 4, rank: 1 },
    5,
  ]
  expect(playsIn({ plays }).map(({ id, name, place }) => `${markOf(place)} ${name ?? id}`)).toEqual([
    '🥇 3',
    '🥈 4',
    '🥉 1',
    '4️⃣ Can',
  ])
  expect([playsIn({}), playsIn(null), markOf(4)]).toEqual([[], [], '5.'])
})
